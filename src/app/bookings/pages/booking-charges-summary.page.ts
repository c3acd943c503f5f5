import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { LatestRequest } from '../../core/api/latest-request';
import { Refusal } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { BookingErrorMessages } from '../../reservations/reservation-error-messages';
import { BrowserService } from '../../core/device/browser.service';
import { AccordionGroupComponent } from '../../ui/accordion/accordion-group.component';
import { AccordionComponent } from '../../ui/accordion/accordion.component';
import { RectangleChipComponent } from '../../ui/chip/rectangle-chip.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { PageComponent } from '../../ui/page/page.component';
import { BOOKING_SOURCE } from '../details/booking-source';
import type { ChargesSummary } from '../details/charges-summary';

/** Shows what a booking cost, line by line, and what was refunded. */
@Component({
  selector: 'app-booking-charges-summary-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccordionComponent,
    AccordionGroupComponent,
    IconComponent,
    NgTemplateOutlet,
    PageComponent,
    RectangleChipComponent,
  ],
  templateUrl: './booking-charges-summary.page.html',
  styleUrl: './booking-charges-summary.page.css',
})
export default class BookingChargesSummaryPage {
  private readonly browser = inject(BrowserService);

  protected readonly help = inject(HelpSupportNavigationService);
  protected readonly icons = CommonIconsUrls;
  protected readonly summary = signal<ChargesSummary | null>(null);

  constructor() {
    const source = inject(BOOKING_SOURCE);
    const global = inject(GlobalService);
    const leave = leaveOnce();
    const id = inject(ActivatedRoute).snapshot.paramMap.get(source.idParam) ?? '';
    const giveUp = (message: string) => {
      void global.presentToast(message, true);
      leave();
    };
    new LatestRequest().send(source.getRecord(id), {
      next: (record) => {
        const summary = source.toCharges(record);
        if (summary) {
          this.summary.set(summary);
        } else {
          giveUp('An unexpected error occurred - Missing transaction details');
        }
      },
      error: (failure: unknown) => {
        if (failure instanceof Refusal) {
          giveUp(failure.message || BookingErrorMessages.detail);
        } else {
          leave();
        }
      },
    });
  }

  protected handleDownloadClick(url: string): void {
    void this.browser.open({ url, windowName: '_system' });
  }
}
