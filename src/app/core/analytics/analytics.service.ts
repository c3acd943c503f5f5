import { inject, Injectable, Injector } from '@angular/core';

import type { User } from '../session/session.model';
import { type AnalyticsEvent, AnalyticsEvents, flagsOf } from './analytics-events';
import type { ReservationEventProps } from './analytics-transformer';
import type { BookingEventProps } from './booking-event-props.model';
import type { Dispatcher } from './dispatchers';
import type { BackendAnalyticsEvent, EventProperties, SuperProperties } from './tracking.model';

/** The services may wait until the first screen stands. */
const LOAD_DELAY = 3000;

/**
 * The one way to the analytics and marketing services. Each event has a method of its own, which fixes
 * its name and who receives it. What is sent before the services have loaded waits for them, in order.
 */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly injector = inject(Injector);
  private dispatcher?: Promise<Dispatcher>;

  init(): void {
    this.dispatcher ??= new Promise((resolve) => setTimeout(resolve, LOAD_DELAY))
      .then(() => import('./dispatchers'))
      .then(({ chooseDispatcher }) => {
        const dispatcher = chooseDispatcher(this.injector);
        dispatcher.init();
        return dispatcher;
      });
  }

  identifyUser(user: User): void {
    this.dispatch((dispatcher) => {
      dispatcher.identifyUser(user);
    });
  }

  setGenericProperties(properties: SuperProperties): void {
    this.dispatch((dispatcher) => {
      dispatcher.setGenericProperties(properties);
    });
  }

  trackLoginSuccess(user: User, properties: EventProperties): void {
    this.identifyUser(user);
    this.send('LOGIN_SUCCESS', properties);
  }

  trackAutoLoginSuccess(user: User, properties: EventProperties): void {
    this.identifyUser(user);
    this.send('AUTO_LOGIN_SUCCESS', properties);
  }

  trackSignupSuccess(user: User, properties: { source: string; isAnonymous: string }): void {
    this.dispatch((dispatcher) => {
      dispatcher.registerUser(user);
    });
    this.send('SIGNUP_SUCCESS', properties);
  }

  /** The last event still belongs to the member who leaves. */
  trackUserLogout(properties: { source: 'user' | 'auto' }): void {
    this.send('LOGOUT', properties);
    this.dispatch((dispatcher) => {
      dispatcher.reset();
    });
  }

  trackBookingSuccess(properties: BookingEventProps): void {
    this.send('BOOKING_SUCCESS', properties);
    if (properties.product === 'MEETING_ROOM') {
      this.trackMeetingRoomBookingSuccess(properties);
    }
  }

  trackBackendGeneratedEvent({ eventName, data }: BackendAnalyticsEvent): void {
    this.sendTo('MW', eventName, data);
  }

  trackLoginPageViewed(): void {
    this.send('LOGIN_PAGE_VIEWED');
  }

  trackSignUpPageViewed(): void {
    this.send('SIGNUP_PAGE_VIEWED');
  }

  trackSubmitPhone(properties: { phone: string }): void {
    this.send('SUBMIT_PHONE', properties);
  }

  trackSubmitOtp(properties: { success: boolean; mode: string }): void {
    this.send('VERIFY_OTP', properties);
  }

  trackOtpResend(): void {
    this.send('OTP_RESEND');
  }

  trackOtpModifyPhone(): void {
    this.send('OTP_MODIFY_PHONE');
  }

  trackAnonymousLoginSuccess(properties: { source: 'user' | 'auto' }): void {
    this.send('ANONYMOUS_LOGIN_SUCCESS', properties);
  }

  trackSignupFailed(properties: { reason: string }): void {
    this.send('SIGNUP_FAILED', properties);
  }

  trackReferralCodeInitiated(properties: { referralCode: string }): void {
    this.send('REFERRAL_INITIATED', properties);
  }

  trackReferralPopupViewed(properties: EventProperties): void {
    this.send('REFERRAL_POPUP_VIEWED', properties);
  }

  trackReferralCodeSubmit(properties: {
    referralCode: string;
    success: boolean;
    referredBy?: string;
    source?: string;
  }): void {
    this.send('MANUAL_REFERRAL_CODE_SUBMIT', properties);
  }

  trackReferralCodeApplied(properties: {
    referralCode: string;
    referredBy?: string;
    source?: string;
  }): void {
    this.send('REFERRAL_CODE_APPLIED', properties);
  }

  trackWorkspaceFeedViewed(properties: { citySlug: string; areaSlug: string }): void {
    this.send('WORKSPACE_FEED_VIEWED', properties);
  }

  trackListingPageViewed(properties: EventProperties): void {
    this.send('LISTING_PAGE_VIEWED', properties);
  }

  trackListingCollectionPageViewed(properties: EventProperties): void {
    this.send('LISTING_COLLECTION_PAGE_VIEWED', properties);
  }

  trackWorkspaceDetailPageViewed(properties: EventProperties): void {
    this.send('WORKSPACE_VIEWED', properties);
  }

  trackSearchSubmitEvent(properties: { type: string; input: string; product: string }): void {
    this.send('SEARCH_SUBMIT', properties);
  }

  trackWorkspaceShortlist(properties: EventProperties): void {
    this.send('WORKSPACE_SHORTLISTED', properties);
  }

  trackBookingPageViewed(properties: EventProperties): void {
    this.send('BOOKING_PAGE_VIEWED', properties);
  }

  trackBookingDatePageViewed(properties: EventProperties): void {
    this.send('BOOKING_DATE_PAGE_VIEWED', properties);
  }

  trackBookingMemberPageViewed(properties: EventProperties): void {
    this.send('BOOKING_MEMBER_PAGE_VIEWED', properties);
  }

  trackBookingInitiated(properties: EventProperties): void {
    this.send('BOOKING_INITIATED', properties);
  }

  trackBookingActionNeeded(properties: EventProperties): void {
    this.send('BOOKING_ACTION_NEEDED', properties);
  }

  trackBookingConfirmPageViewed(properties: EventProperties): void {
    this.send('BOOKING_CONFIRM_PAGE_VIEWED', properties);
  }

  trackBookingProceedClicked(properties: EventProperties): void {
    this.send('BOOKING_PROCEED_CLICKED', properties);
  }

  trackPaymentModeSelectionPageViewed(properties: EventProperties): void {
    this.send('PMODE_SELECTION_PAGE_VIEWED', properties);
  }

  trackPaymentModeSelected(properties: EventProperties): void {
    this.send('PMODE_SELECTED', properties);
  }

  trackMeetingRoomBookingSuccess(properties: BookingEventProps): void {
    this.send('BOOKING_SUCCESS_MR', properties);
  }

  trackUserActivatedBooking(properties: BookingEventProps): void {
    this.send('USER_ACTIVATED_BOOKED', properties);
  }

  trackBookingSuccessPageViewed(properties: EventProperties): void {
    this.send('BOOKING_SUCCESS_PAGE_VIEWED', properties);
  }

  trackBookingFailed(properties: EventProperties): void {
    this.send('BOOKING_FAILED', properties);
  }

  trackBookingCancelled(properties: EventProperties): void {
    this.send('BOOKING_CANCELLED', properties);
  }

  trackCartPageViewed(properties: EventProperties): void {
    this.send('ORDER_SUMMARY_PAGE_VIEWED', properties);
  }

  trackOvraPaymentInitiated(properties: EventProperties): void {
    this.send('OVRA_PAYMENT_INITIATED', properties);
  }

  trackOvraPaymentFailure(properties: EventProperties): void {
    this.send('OVRA_PAYMENT_FAILURE', properties);
  }

  trackGatewayPaymentSuccess(properties: EventProperties): void {
    this.send('GATEWAY_PAYMENT_SUCCESS', properties);
  }

  trackGatewayPaymentFailure(properties: EventProperties): void {
    this.send('GATEWAY_PAYMENT_FAILURE', properties);
  }

  trackOvraPaymentSuccess(properties: EventProperties): void {
    this.send('OVRA_PAYMENT_SUCCESS', properties);
  }

  trackAccountToggledEvent(properties: { accountUpdatedTo: string }): void {
    this.send('ACCOUNT_TOGGLED', properties);
  }

  trackProfileAccountPageViewed(): void {
    this.send('PROFILE_ACCOUNT_PAGE_VIEWED');
  }

  trackBookingListPageViewed(): void {
    this.send('BOOKING_LIST_PAGE_VIEWED');
  }

  trackBookingDetailPageViewed(properties: { product: string; bookingId: string }): void {
    this.send('BOOKING_DETAIL_PAGE_VIEWED', properties);
  }

  trackCommunityPageViewed(): void {
    this.send('COMMUNITY_PAGE_VIEWED');
  }

  trackWalletPageViewed(properties: EventProperties): void {
    this.send('TAVLO_WALLET_PAGE_VIEWED', properties);
  }

  trackWalletRechargePageViewed(properties: EventProperties): void {
    this.send('TAVLO_ADD_CREDITS_PAGE_VIEWED', properties);
  }

  trackLeaderboardPageViewed(): void {
    this.send('LEADERBOARD_PAGE_VIEWED');
  }

  trackLeaderboardPageExit(properties: { timeDurationInMs: number }): void {
    this.send('LEADERBOARD_PAGE_EXIT', properties);
  }

  trackMenuClickEvent(properties: { type: string }): void {
    this.send('MENU_CLICKED', properties);
  }

  trackToastMessageViewed(properties: { message: string }): void {
    this.send('ERROR_TOASTBAR_VIEWED', properties);
  }

  trackBookingRatingInputClicked(properties: ReservationEventProps): void {
    this.send('BOOKING_RATING_INPUT_CLICKED', properties);
  }

  trackBookingReviewDismissed(properties: ReservationEventProps): void {
    this.send('BOOKING_REVIEW_DISMISSED', properties);
  }

  trackBookingReviewPopupDismissed(properties: ReservationEventProps): void {
    this.send('BOOKING_REVIEW_POPUP_DISMISSED', properties);
  }

  trackBookingReviewSubmitted(properties: ReservationEventProps): void {
    this.send('BOOKING_REVIEW_SUBMITTED', properties);
  }

  private send(event: AnalyticsEvent, properties: object | null = null): void {
    this.sendTo(AnalyticsEvents[event], event, properties);
  }

  private sendTo(services: string, name: string, properties: object | null): void {
    const sentAt = Date.now();
    this.dispatch((dispatcher) => {
      dispatcher.trackEvent({ name, properties: { ...properties }, sentAt }, flagsOf(services));
    });
  }

  private dispatch(call: (dispatcher: Dispatcher) => void): void {
    void this.dispatcher?.then(call);
  }
}
