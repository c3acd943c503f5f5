import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { answerOrFailure } from '../core/api/answer';
import { isExpiredSession, isGoodReply } from '../core/api/reply';
import { DraftsService } from '../core/common/drafts.service';
import { GlobalService } from '../core/common/global.service';
import { ScreenHoldService } from '../core/common/screen-hold.service';
import { isCartGone } from '../checkout/cart-gone';
import { PaymentErrorMessages } from '../checkout/payment-error-messages';
import type { Cart, CartItemInput, PricePlan, PricePlanList } from '../checkout/payment.model';
import { PaymentService } from '../checkout/payment.service';

/** What the chosen credits cost, in rupees. */
export interface CreditsCart {
  credits: number;
  grossAmount: number;
  netAmount: number;
  couponCode?: string;
}

/**
 * The cart behind a page that sells credits. It holds one amount, and follows the member's choice: one change
 * travels at a time, and of what was tapped meanwhile only the last goes out. Until that has been answered
 * there is nothing to pay.
 */
@Injectable()
export class RechargeCart {
  private readonly payments = inject(PaymentService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly screen = inject(ScreenHoldService);
  private readonly drafts = inject(DraftsService);

  private entity?: Pick<PricePlanList, '_id' | 'entityType'>;
  private id?: string;
  /** What the server was last told. */
  private sentUnits = 0;
  private isForBooking = false;
  private isFollowing = false;
  private isOver = false;

  private readonly chosen = signal(0);
  private readonly answer = signal<CreditsCart | null>(null);
  private readonly offered = signal(false);

  /** In credits; 0 while nothing is chosen. */
  readonly addedCredits = this.chosen.asReadonly();
  /** Nothing while the price of the choice is still to come. */
  readonly cart = this.answer.asReadonly();
  /** A limited-period offer applies at checkout. */
  readonly hasOffer = this.offered.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.isOver = true;
    });
  }

  /**
   * Names what is sold, and sends a choice that was made before. With `forBooking`, a cart that could not be
   * created leaves alone what was chosen meanwhile.
   */
  sell({ _id, entityType }: PricePlanList, { forBooking = false } = {}): void {
    this.entity = { _id, entityType };
    this.isForBooking = forBooking;
    void this.follow();
  }

  choose(credits: number): void {
    this.chosen.set(credits);
    this.answer.set(null);
    this.offered.set(false);
    void this.follow();
  }

  choosePlan({ credits }: Pick<PricePlan, 'credits'>): void {
    // An amount that was typed and left would come back in its place.
    this.drafts.write('credits', '');
    if (credits !== this.chosen()) {
      this.choose(credits);
    }
  }

  /** The cart stays, for the next choice to change it. */
  forgetChoice(): void {
    this.chosen.set(0);
    this.sentUnits = 0;
    this.answer.set(null);
    this.offered.set(false);
  }

  /** Back from the order, which may have expired there: the same choice goes into a new one. */
  async renew(): Promise<void> {
    const { id } = this;
    const isGone = id && isCartGone(await answerOrFailure(this.payments.getCart(id)));
    // The call for a choice made meanwhile tells that the cart is gone, too.
    if (isGone && this.id === id && !this.isFollowing) {
      this.id = undefined;
      this.choose(this.chosen());
    }
  }

  /**
   * Another choice on the way to the payment would change the order behind the price that is read there. The
   * query names the booking that waits for the credits.
   */
  async checkOut(): Promise<void> {
    await this.screen.during(
      this.pages.navigateForward(['/checkout', this.id, 'summary'], {
        queryParamsHandling: 'preserve',
      }),
    );
  }

  private async follow(): Promise<void> {
    if (this.isFollowing) {
      return;
    }
    this.isFollowing = true;
    try {
      while (this.entity && this.chosen() > 0 && !this.answer() && !this.isOver) {
        await this.send(this.entity, this.chosen());
      }
    } finally {
      this.isFollowing = false;
    }
  }

  private async send(
    { _id, entityType }: Pick<PricePlanList, '_id' | 'entityType'>,
    units: number,
  ): Promise<void> {
    const item = (credits: number): CartItemInput => ({
      _id,
      entityType,
      units: credits,
      quantity: 1,
    });
    const call = this.id
      ? this.payments.updateCart(this.id, {
          item: { from: item(this.sentUnits), to: item(units) },
        })
      : this.payments.createCart({ items: [item(units)] });
    const reply = await answerOrFailure(call);
    if (isExpiredSession(reply)) {
      this.isOver = true;
    } else if (isGoodReply(reply)) {
      this.id = reply.data._id;
      this.sentUnits = units;
      await this.price(reply.data, units);
    } else if (this.id && isCartGone(reply)) {
      // The next try creates a new cart for the same choice.
      this.id = undefined;
    } else {
      const isWaiting = !this.id && this.chosen() !== units;
      if (!isWaiting || !this.isForBooking) {
        this.forgetChoice();
      }
      void this.global.presentToast(reply.reason || PaymentErrorMessages.paymentFail);
    }
  }

  /** With the best coupon that the server finds; without one the cart's own price stands. */
  private async price({ _id, cartConfig }: Cart, units: number): Promise<void> {
    if (this.chosen() !== units) {
      return;
    }
    const { items, summary } = cartConfig;
    const best = await answerOrFailure(this.payments.getBestCouponInfo(_id));
    if (this.chosen() !== units) {
      return;
    }
    const { grossAmount, netAmount = grossAmount } = summary;
    const cart = { credits: items[0]?.credits ?? units, grossAmount, netAmount };
    if (isGoodReply(best)) {
      const couponCode = best.data.couponPromo?.couponConfig.code;
      this.answer.set({ ...cart, netAmount: best.data.discountedPrice, couponCode });
      this.offered.set(true);
    } else {
      this.answer.set(cart);
    }
  }
}
