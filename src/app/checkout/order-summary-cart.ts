import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type Observable, tap } from 'rxjs';

import { answerOrNull } from '../core/api/answer';
import type { ApiResponse } from '../core/api/api-response.model';
import { LatestRequest } from '../core/api/latest-request';
import { dataOf, isGoodReply } from '../core/api/reply';
import { SaveService } from '../core/api/save.service';
import { GlobalService } from '../core/common/global.service';
import { leaveOnce } from '../core/navigation/leave-once';
import { GstErrorMessages } from '../core/profile/gst-error-messages';
import type { GstDetail } from '../core/profile/user-profile.model';
import { UserProfileService } from '../core/profile/user-profile.service';
import { isCartGone } from './cart-gone';
import { couponsIn } from './components/coupon-texts';
import { CouponErrorMessages, PaymentErrorMessages } from './payment-error-messages';
import type { Cart } from './payment.model';
import { PaymentService } from './payment.service';

/** Changes block the screen, so that the member pays the price that they see. */
@Injectable()
export class OrderSummaryCart {
  private readonly payments = inject(PaymentService);
  private readonly profile = inject(UserProfileService);
  private readonly global = inject(GlobalService);
  private readonly saver = inject(SaveService);
  private readonly leave = leaveOnce();
  private readonly request = new LatestRequest();

  readonly id = String(inject(ActivatedRoute).snapshot.paramMap.get('cartId'));
  readonly isLoading = this.request.isLoading;
  readonly value = signal<Cart | null>(null);
  /** Whether the server says that the cart no longer exists. */
  readonly isGone = signal(false);
  readonly changing = signal<'COUPON' | 'GST' | null>(null);
  readonly couponsCount = signal(0);
  /** Null until the list has loaded again, because the old list may lack an entry that was just added. */
  private readonly gsts = signal<readonly GstDetail[] | null>(null);
  readonly hasNoDefaultGst = computed(
    () => this.gsts()?.some(({ isDefault }) => isDefault) === false,
  );
  /** Compared with the new list later, to find the entry that the member has added. */
  private gstsBeforeAdding: readonly GstDetail[] | null = null;

  load(onLoad: (cart: Cart) => void): void {
    this.request.send(dataOf(this.payments.getCart(this.id)), {
      next: (cart) => {
        this.value.set(cart);
        onLoad(cart);
        void this.applyNewGst();
      },
      error: (failure: unknown) => {
        if (!this.checkIfGone(failure)) {
          // After a 403 the sign-in opens automatically, so no message is needed.
          if (this.request.failure()?.status !== 403) {
            const reason = this.request.failure()?.reason;
            void this.global.presentToast(reason || PaymentErrorMessages.fetchCheckoutDetailsError);
          }
          this.leave();
        }
      },
    });
    void this.loadExtras();
  }

  /** Call this before the member leaves to add a GST entry for this cart. */
  rememberGstEntries(): void {
    this.gstsBeforeAdding = this.gsts();
  }

  removeCoupon(): Promise<void> {
    return this.change(
      'COUPON',
      this.payments.removeCartCoupon(this.id),
      CouponErrorMessages.couponDeleteCheckout,
    );
  }

  removeGst(): Promise<void> {
    return this.change(
      'GST',
      this.payments.removeCartGst(this.id),
      GstErrorMessages.gstDeleteCheckout,
    );
  }

  private async change(
    part: 'COUPON' | 'GST',
    call: Observable<ApiResponse<Cart>>,
    refusalText: string,
  ): Promise<void> {
    this.changing.set(part);
    await this.saver.save(call, {
      saved: (reply) => {
        if (isGoodReply(reply)) {
          this.value.set(reply.data);
          return undefined;
        }
        return this.reload();
      },
      refused: (reply) => {
        if (reply) {
          void this.global.presentToast(refusalText);
        }
        return this.reload();
      },
    });
    this.changing.set(null);
  }

  /** Reads the cart again, because it may have changed on the server, for example after a lost answer. */
  async reload(): Promise<void> {
    const call = this.payments.getCart(this.id).pipe(
      tap({
        error: (failure) => {
          this.checkIfGone(failure);
        },
      }),
    );
    const reply = await answerOrNull(call);
    if (isGoodReply(reply)) {
      this.value.set(reply.data);
    }
  }

  private checkIfGone(failure: unknown): boolean {
    this.isGone.set(isCartGone(failure));
    return this.isGone();
  }

  private async applyNewGst(): Promise<void> {
    const earlier = this.gstsBeforeAdding;
    if (!earlier) {
      return;
    }
    this.gstsBeforeAdding = null;
    // Prevents the member from paying while the new details are being added to the bill.
    this.changing.set('GST');
    const list = await answerOrNull(this.profile.getGstList());
    const added = list?.data?.gsts?.find(({ _id }) => !earlier.some((one) => one._id === _id));
    if (added) {
      await this.change(
        'GST',
        this.payments.updateCartGst(this.id, added._id),
        GstErrorMessages.gstUpdateCheckout,
      );
    }
    this.changing.set(null);
  }

  private async loadExtras(): Promise<void> {
    this.gsts.set(null);
    const [coupons, gsts] = await Promise.all([
      answerOrNull(this.payments.getCheckoutCoupons(this.id)),
      answerOrNull(this.profile.getGstList()),
    ]);
    if (isGoodReply(coupons)) {
      const usable = couponsIn(coupons.data).filter(({ eligibility }) => eligibility.eligible);
      this.couponsCount.set(usable.length);
    }
    if (isGoodReply(gsts)) {
      this.gsts.set(gsts.data.gsts ?? []);
    }
  }
}
