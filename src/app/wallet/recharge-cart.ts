import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { answerOrFailure } from '../core/api/answer';
import { isExpiredSession, isGoodReply } from '../core/api/reply';
import { DraftsService } from '../core/session/drafts.service';
import { GlobalService } from '../core/common/global.service';
import { ScreenBlockService } from '../core/overlays/screen-block.service';
import { isCartGone } from '../checkout/cart-gone';
import { PaymentErrorMessages } from '../checkout/payment-error-messages';
import type { Cart, CartItemInput, PricePlan, PricePlanList } from '../checkout/payment.model';
import { PaymentService } from '../checkout/payment.service';

/** The price of the chosen credits, in rupees. */
export interface CreditsCart {
  credits: number;
  grossAmount: number;
  netAmount: number;
  couponCode?: string;
}

/**
 * The cart of a page that sells credits. If the member changes the amount several times while a request is running,
 * only the last choice is sent afterwards.
 */
@Injectable()
export class RechargeCart {
  private readonly payments = inject(PaymentService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly screen = inject(ScreenBlockService);
  private readonly drafts = inject(DraftsService);

  private entity?: Pick<PricePlanList, '_id' | 'entityType'>;
  private id?: string;
  /** The amount that the server has last accepted, or 0 after `forgetChoice`. */
  private sentUnits = 0;
  private isForBooking = false;
  private isFollowing = false;
  private isOver = false;

  private readonly chosen = signal(0);
  private readonly answer = signal<CreditsCart | null>(null);
  private readonly offered = signal(false);

  /** The chosen amount, or 0 while nothing is chosen. */
  readonly addedCredits = this.chosen.asReadonly();
  /** The price of the chosen credits. Null until the server has answered. */
  readonly cart = this.answer.asReadonly();
  /** Whether to show the note about an offer. True once `getBestCouponInfo` has succeeded, even without a coupon. */
  readonly hasOffer = this.offered.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.isOver = true;
    });
  }

  /**
   * Sends the chosen amount, if there is one. If no cart can be created, clears the choice. But with `forBooking`, an
   * amount that was chosen while the request was running stays, and is sent next.
   */
  setPricePlans({ _id, entityType }: PricePlanList, { forBooking = false } = {}): void {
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
    // Delete the draft of a typed amount: otherwise the credits sheet would show it instead of the plan's amount.
    this.drafts.write('credits', '');
    if (credits !== this.chosen()) {
      this.choose(credits);
    }
  }

  /** Clears the choice but keeps the cart, which the next choice will change. */
  forgetChoice(): void {
    this.chosen.set(0);
    this.sentUnits = 0;
    this.answer.set(null);
    this.offered.set(false);
  }

  /** If the cart has expired or was paid for while another page was open, creates a new one with the same choice. */
  async replaceIfGone(): Promise<void> {
    const { id } = this;
    const isGone = id && isCartGone(await answerOrFailure(this.payments.getCart(id)));
    // Do nothing while a choice is being sent: that call also finds out that the cart is gone.
    if (isGone && this.id === id && !this.isFollowing) {
      this.id = undefined;
      this.choose(this.chosen());
    }
  }

  /**
   * Opens the order summary. Until it is open, taps are ignored, because another choice would change the order. The
   * query parameters are kept: they name the booking that waits for the credits.
   */
  async checkOut(): Promise<void> {
    await this.screen.blockDuring(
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
      // The next try creates a new cart.
      this.id = undefined;
    } else {
      const isWaiting = !this.id && this.chosen() !== units;
      if (!isWaiting || !this.isForBooking) {
        this.forgetChoice();
      }
      void this.global.presentToast(reply.reason || PaymentErrorMessages.paymentFail);
    }
  }

  /** Sets the price with the best coupon that the server finds, or else the cart's own price. */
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
