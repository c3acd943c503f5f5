import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { AnimationPath } from '../../ui/animated-image/animation-path';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColor } from '../../core/constants/ui';
import { AnimatedImageComponent } from '../../ui/animated-image/animated-image.component';
import {
  AddDetailActionCardComponent,
  type AddDetailActionCardConfig,
} from './add-detail-action-card.component';

export interface CheckoutCouponCardConfig {
  loading: boolean;
  couponCode?: string;
  /** In rupees. */
  discountAmount?: number;
  availableCouponsCount: number;
}

/** Shows the coupon on a cart, or how many coupons the member can choose from. */
@Component({
  selector: 'app-add-checkout-coupon-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddDetailActionCardComponent, AnimatedImageComponent],
  template: `
    @let coupon = config();
    @if (coupon.loading) {
      <i class="skeleton" style="height: 62px"></i>
    } @else {
      <app-add-detail-action-card
        [config]="card()"
        (clickEvent)="coupon.couponCode ? removeDetailsCallback.emit() : addDetailsCallback.emit()"
      >
        @if (coupon.couponCode) {
          <p class="saved">
            Congrats! ₹{{ coupon.discountAmount ?? 0 }} off received with this coupon
          </p>
        } @else if (coupon.availableCouponsCount) {
          <p class="saved">
            {{ coupon.availableCouponsCount }} coupons available
            <app-animated-image [config]="offerTag" />
          </p>
        }
      </app-add-detail-action-card>
    }
  `,
  styleUrl: './checkout-card.css',
})
export class AddCheckoutCouponCardComponent {
  readonly config = input.required<CheckoutCouponCardConfig>();
  readonly addDetailsCallback = output();
  readonly removeDetailsCallback = output();

  protected readonly offerTag = { path: AnimationPath.OFFER_TAG, loop: true };
  protected readonly card = computed<AddDetailActionCardConfig>(() => {
    const { couponCode } = this.config();
    return {
      icon: { src: CommonIconsUrls.ADDOFFER, color: ThemeColor.DARK },
      heading: couponCode ? `'${couponCode.toUpperCase()}' applied` : 'Apply Coupon/Referral Code',
      isDetailedView: Boolean(couponCode),
    };
  });
}
