import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { LatestRequest } from '../../core/api/latest-request';
import { formatDate } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { BrowserService } from '../../core/device/browser.service';
import { IconComponent } from '../../ui/icon/icon.component';
import { PageComponent } from '../../ui/page/page.component';
import { breakupOf, totalOf, visitStatusOf } from '../transaction-breakup';
import { BOOKING_FAMILY, toTransactionDisplay } from '../transaction-display';
import type { WalletTransaction } from '../transaction.model';
import { sourceOf } from '../transaction-source';
import { TransactionsService } from '../transactions.service';

/** Shows the details of one wallet transaction. */
@Component({
  selector: 'app-transaction-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PageComponent],
  templateUrl: './transaction-details.page.html',
  styleUrl: './transaction-details.page.css',
})
export default class TransactionDetailsPage {
  private readonly global = inject(GlobalService);
  private readonly browser = inject(BrowserService);
  private readonly pages = inject(NavController);

  protected readonly icons = CommonIconsUrls;
  private readonly record = signal<WalletTransaction | null>(null);
  protected readonly show = signal(false);

  protected readonly details = computed(() => {
    const record = this.record();
    if (!record) {
      return null;
    }
    const display = toTransactionDisplay(record);
    return {
      ...display,
      total: totalOf(record),
      breakup: breakupOf(record),
      visitDate: formatDate(
        workspaceTime(record.reservation?.reservationDate ?? ''),
        'DD MMM YYYY',
      ),
      visitStatus: visitStatusOf(record),
      bookingId: record.reservation?.sequenceNum,
      isBooking: BOOKING_FAMILY.includes(display.type),
      source: sourceOf(display, record),
    };
  });

  constructor() {
    const leave = leaveOnce();
    const id = String(inject(ActivatedRoute).snapshot.paramMap.get('transactionId'));
    new LatestRequest().send(inject(TransactionsService).getTransactionById(id), {
      next: (record) => {
        this.record.set(record);
      },
      error: () => {
        void this.global.presentToast(
          'Error in loading Transaction Details. Please try again',
          true,
        );
        leave();
      },
    });
  }

  protected openWorkspacePage(slug: string): void {
    void this.pages.navigateForward(['/tavlo/workspaces/details', slug]);
  }

  protected downloadInvoicePdf(url: string): void {
    void this.browser.open({ url, windowName: '_system' });
  }
}
