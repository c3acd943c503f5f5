import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { forkJoin } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { GstErrorMessages } from '../../core/profile/gst-error-messages';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { PageComponent } from '../../ui/page/page.component';
import { GstListComponent } from '../components/gst-list.component';
import { GstSelectCardComponent } from '../components/gst-select-card.component';
import { type GstListConfig, parseGstListConfig } from '../gst-list';
import { PaymentService } from '../payment.service';

/** Lets the member choose the GST entry for a cart's invoice. */
@Component({
  selector: 'app-checkout-gst-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, GstListComponent, GstSelectCardComponent, PageComponent],
  templateUrl: './checkout-gst-list.page.html',
})
export default class CheckoutGstListComponent {
  private readonly profile = inject(UserProfileService);
  private readonly payments = inject(PaymentService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly leave = leaveOnce();
  private readonly cartId = String(inject(ActivatedRoute).snapshot.paramMap.get('cartId'));

  protected readonly request = new LatestRequest();
  protected readonly list = signal<GstListConfig | null>(null);
  /** The id of the GST entry that is on the cart. */
  private readonly checkoutGstId = signal<string | undefined>(undefined);
  protected readonly updatedGstId = signal<string | null | undefined>(undefined);
  private readonly isUnchanged = computed(
    () => (this.updatedGstId() ?? undefined) === this.checkoutGstId(),
  );

  protected readonly confirmButton = computed(() =>
    getFooterButtonConfig({
      label: 'Confirm',
      disabled: this.request.isLoading() || this.isUnchanged(),
    }),
  );

  /** Loads the list at each visit, because the member may have added a GST entry or changed the company's name. */
  ionViewWillEnter(): void {
    const gsts = dataOf(this.profile.getGstList());
    const cart = dataOf(this.payments.getCart(this.cartId));
    this.request.send(forkJoin([gsts, cart]), {
      next: ([list, { gstDetails }]) => {
        this.list.set(parseGstListConfig(list));
        this.checkoutGstId.set(gstDetails?._id);
        this.updatedGstId.set(gstDetails?._id);
      },
      error: () => {
        const reason = this.request.failure()?.reason;
        void this.global.presentToast(reason || GstErrorMessages.gstListCheckout);
        this.leave();
      },
    });
  }

  /** Chooses a GST entry. A second tap removes the choice again, but not if the entry is already on the cart. */
  protected choose(gstId: string): void {
    const isCurrent = gstId === this.checkoutGstId();
    this.updatedGstId.update((chosen) => (chosen === gstId && !isCurrent ? null : gstId));
  }

  protected readonly confirm = (): Promise<void> =>
    this.saver.save(this.payments.updateCartGst(this.cartId, this.updatedGstId()), {
      saved: () => {
        void this.global.presentToast('GST Details updated successfully');
        this.leave();
      },
      refused: GstErrorMessages.gstUpdateCheckout,
    });
}
