import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';

export interface BookingCouponDetailsCardConfig {
  couponsCount: number;
  appliedCouponCode?: string;
  discountInCredits?: number;
}

/** The offers for a booking: how many there are, or which one is applied. */
@Component({
  selector: 'app-booking-coupon-details-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (config().appliedCouponCode; as code) {
      <section class="raised card">
        <h2>Workspace Offers</h2>
        <p class="applied">
          <app-icon [src]="icons.OFFER_ICON" aria-hidden="true" />
          <strong>{{ code }} offer applied</strong>
          <button
            type="button"
            aria-label="Remove the offer"
            (click)="removeAppliedCoupon.emit(code)"
          >
            <app-icon [src]="icons.CLOSE_BUTTON" aria-hidden="true" />
          </button>
        </p>
        <p>
          Congrats! {{ (config().discountInCredits ?? 0).toLocaleString('en-US') }} credits saved
          with this offer
        </p>
      </section>
    } @else {
      <button type="button" class="raised card" (click)="viewOffers.emit()">
        <span class="heading">
          <strong>Workspace Offers</strong>
          <app-icon [src]="icons.ARROW_FORWARD" aria-hidden="true" />
        </span>
        @if (count(); as count) {
          <span class="applied">
            <app-icon [src]="icons.OFFER_ICON" aria-hidden="true" /> {{ count }}
          </span>
        }
      </button>
    }
  `,
  styles: `
    .card {
      display: block;
      width: 100%;
      padding: var(--app-space-4);
      font: var(--app-type-body);
      text-align: start;
      color: var(--app-ink);
    }
    h2,
    .heading strong {
      margin: 0;
      font: var(--app-type-name);
    }
    .heading,
    .applied {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
    }
    .heading {
      justify-content: space-between;
    }
    p {
      margin: var(--app-space-2) 0 0;
      font: var(--app-type-small);
    }
    .applied {
      margin-top: var(--app-space-2);
      font: var(--app-type-small-label);
      color: var(--app-ink-success);
    }
    .applied strong {
      flex: 1;
      font-weight: 600;
    }
    .applied button {
      display: grid;
      place-items: center;
      width: var(--app-touch);
      height: var(--app-touch);
      margin: -12px -12px -12px 0;
      border: 0;
      background: none;
      font-size: 1.25rem;
      color: var(--app-ink-3);
    }
  `,
})
export class BookingCouponDetailsCardComponent {
  readonly config = input.required<BookingCouponDetailsCardConfig>();
  readonly viewOffers = output();
  /** Emits the coupon's code. */
  readonly removeAppliedCoupon = output<string>();

  protected readonly icons = CommonIconsUrls;
  protected readonly count = computed(() => {
    const { couponsCount } = this.config();
    if (!couponsCount) {
      return '';
    }
    return couponsCount === 1 ? '1 offer available' : `${couponsCount} offers available`;
  });
}
