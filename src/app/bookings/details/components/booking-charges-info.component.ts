import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { getPaymentModeChip } from '../../../checkout/payment-mode-chip';
import { PaymentMode } from '../../../checkout/payment.model';
import { CommonIconsUrls } from '../../../core/constants/common-icons';
import { FontWeight, ThemeColor } from '../../../core/constants/ui';
import { CreditsLabelComponent } from '../../../ui/credits-label/credits-label.component';
import { RectangleChipComponent } from '../../../ui/chip/rectangle-chip.component';
import { LinkWithIconComponent } from '../../../ui/link-with-icon/link-with-icon.component';
import { OtherInfoComponent } from '../../../ui/info-card/other-info.component';
import { REFUND } from '../../booking-labels';
import type { BookingTransaction } from '../booking-details.model';

/** Shows what a booking cost, and what was refunded. */
@Component({
  selector: 'app-booking-charges-info',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CreditsLabelComponent,
    LinkWithIconComponent,
    OtherInfoComponent,
    RectangleChipComponent,
  ],
  template: `
    <h2>Booking charges</h2>
    @if (transaction()?.paidAmount; as paid) {
      <div>
        <app-credits-label [credits]="paid" />
        <app-rectangle-chip [chipConfig]="chip().config" [chipData]="chip().data" />
      </div>
    } @else {
      <p>Credits not charged</p>
    }
    @if (refunded(); as credits) {
      <div>
        <app-credits-label [credits]="credits" />
        <app-rectangle-chip [chipConfig]="refundedChip.config" [chipData]="refundedChip.data" />
        @if (isInRupees()) {
          <small>(in source account)</small>
        }
      </div>
    }
    @if (hasDetails()) {
      <app-link-with-icon [config]="link" (linkClick)="detailsClick.emit()" />
    }
    @if (isCancelled()) {
      <app-other-info [otherInfoConfig]="{}" [otherInfoData]="[refund]" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: flex-start;
      gap: var(--app-space-3);
    }
    h2 {
      margin: 0;
      font: var(--app-type-section);
      color: var(--ion-color-secondary);
    }
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--app-space-1) var(--app-space-3);
    }
    p {
      margin: 0;
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
    small {
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    app-other-info {
      align-self: stretch;
    }
  `,
})
export class BookingChargesInfoComponent {
  readonly transaction = input<BookingTransaction>();
  readonly isCancelled = input(false);
  readonly detailsClick = output();

  protected readonly chip = computed(() => getPaymentModeChip(this.transaction()?.paymentMode));
  protected readonly refundedChip = {
    config: { color: ThemeColor.SUCCESS, weight: FontWeight.BOLD },
    data: {
      text: 'Refunded after cancellation',
      icon: { src: CommonIconsUrls.PROMPT_SUGGESTION },
    },
  };
  protected readonly refund = REFUND;
  protected readonly isInRupees = computed(
    () => this.transaction()?.paymentMode === PaymentMode.INR_PAYMENT,
  );
  protected readonly refunded = computed(() =>
    (this.transaction()?.refundTransactionDetails ?? []).reduce(
      (sum, { amount = 0 }) => sum + amount,
      0,
    ),
  );
  protected readonly hasDetails = computed(() => {
    const { transactionDetails, refundTransactionDetails } = this.transaction() ?? {};
    return [transactionDetails, refundTransactionDetails].some((payments) => payments?.length);
  });
  protected readonly link = { data: { text: 'View booking details' } };
}
