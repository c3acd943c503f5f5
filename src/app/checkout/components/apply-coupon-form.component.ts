import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';

import type { CampaignPromoCoupon } from '../payment.model';
import { CouponCodeCardComponent } from './coupon-code-card.component';

export interface ApplyCouponFormConfig {
  coupons: readonly CampaignPromoCoupon[];
}

/** Lets the member type a coupon code, or choose one from the list. */
@Component({
  selector: 'app-apply-coupon-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CouponCodeCardComponent],
  template: `
    @if (loading()) {
      <div class="skeleton">
        <i style="height: 48px"></i>
        <i style="height: 20px; width: 30%"></i>
        @for (card of [1, 2, 3]; track card) {
          <i style="height: 80px"></i>
        }
      </div>
    } @else {
      <form (submit)="$event.preventDefault(); submit()">
        <input
          #code
          aria-label="Enter discount/referral code"
          placeholder="Enter discount/referral code"
          autocapitalize="characters"
          autocomplete="off"
          autocorrect="off"
          enterkeyhint="go"
        />
        <button type="submit">Apply</button>
      </form>
      @if (config().coupons.length) {
        <h2>All Offers</h2>
        @for (coupon of sorted(); track coupon.coupon.couponConfig.code) {
          <app-coupon-code-card [config]="coupon" (applyCodeEvent)="applyCoupon.emit($event)" />
        }
      } @else {
        <p>No offers available</p>
      }
    }
  `,
  styleUrl: './apply-coupon-form.component.css',
})
export class ApplyCouponFormComponent {
  readonly config = input.required<ApplyCouponFormConfig>();
  readonly loading = input(false);
  /** The code that was chosen or typed. A typed one may be empty. */
  readonly applyCoupon = output<string>();

  private readonly field = viewChild<ElementRef<HTMLInputElement>>('code');
  /** Coupons that the member can use come first. */
  protected readonly sorted = computed(() => {
    const { coupons } = this.config();
    return [
      ...coupons.filter(({ eligibility }) => eligibility.eligible),
      ...coupons.filter(({ eligibility }) => !eligibility.eligible),
    ];
  });

  constructor() {
    // Clear the typed code when the list changes.
    effect(() => {
      this.config();
      const field = this.field();
      if (field) {
        field.nativeElement.value = '';
      }
    });
  }

  protected submit(): void {
    const input = this.field()?.nativeElement;
    input?.blur();
    this.applyCoupon.emit(input?.value ?? '');
  }
}
