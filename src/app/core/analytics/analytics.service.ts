import { inject, Injectable, Injector } from '@angular/core';

import { FirstScreenService } from '../common/first-screen.service';
import { ProductType } from '../constants/product-type';
import { logError } from '../errors/console';
import type { User } from '../session/session.model';
import type { AnalyticsEvent, flagsOf } from './analytics-events';
import type { Dispatcher } from './dispatcher.model';
import type { EventPropertiesOf } from './event-properties.model';
import type { BackendAnalyticsEvent, SuperProperties } from './tracking.model';

interface Services {
  dispatcher: Dispatcher;
  flagsOf: typeof flagsOf;
}

/**
 * The one way to the analytics and marketing services. Each event has a method of its own, which fixes
 * its name and who receives it. What is sent before the services have loaded waits for them, in order.
 */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly injector = inject(Injector);
  private services?: Promise<Services>;

  init(): void {
    this.services ??= this.loadServices();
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

  trackLoginSuccess(user: User, properties: EventPropertiesOf['LOGIN_SUCCESS']): void {
    this.identifyUser(user);
    this.send('LOGIN_SUCCESS', properties);
  }

  trackAutoLoginSuccess(user: User, properties: EventPropertiesOf['AUTO_LOGIN_SUCCESS']): void {
    this.identifyUser(user);
    this.send('AUTO_LOGIN_SUCCESS', properties);
  }

  trackSignupSuccess(user: User, properties: EventPropertiesOf['SIGNUP_SUCCESS']): void {
    this.dispatch((dispatcher) => {
      dispatcher.registerUser(user);
    });
    this.send('SIGNUP_SUCCESS', properties);
  }

  /** The last event still belongs to the member who leaves. */
  trackUserLogout(properties: EventPropertiesOf['LOGOUT']): void {
    this.send('LOGOUT', properties);
    this.dispatch((dispatcher) => {
      dispatcher.reset();
    });
  }

  trackBookingSuccess(properties: EventPropertiesOf['BOOKING_SUCCESS']): void {
    this.send('BOOKING_SUCCESS', properties);
    if (properties.product === ProductType.MEETING_ROOM) {
      this.trackMeetingRoomBookingSuccess(properties);
    }
  }

  trackBackendGeneratedEvent({ eventName, data }: BackendAnalyticsEvent): void {
    this.dispatchEvent(null, eventName, data);
  }

  trackLoginPageViewed(): void {
    this.send('LOGIN_PAGE_VIEWED', null);
  }

  trackSignUpPageViewed(): void {
    this.send('SIGNUP_PAGE_VIEWED', null);
  }

  trackSubmitPhone(properties: EventPropertiesOf['SUBMIT_PHONE']): void {
    this.send('SUBMIT_PHONE', properties);
  }

  trackSubmitOtp(properties: EventPropertiesOf['VERIFY_OTP']): void {
    this.send('VERIFY_OTP', properties);
  }

  trackOtpResend(): void {
    this.send('OTP_RESEND', null);
  }

  trackOtpModifyPhone(): void {
    this.send('OTP_MODIFY_PHONE', null);
  }

  trackAnonymousLoginSuccess(properties: EventPropertiesOf['ANONYMOUS_LOGIN_SUCCESS']): void {
    this.send('ANONYMOUS_LOGIN_SUCCESS', properties);
  }

  trackSignupFailed(properties: EventPropertiesOf['SIGNUP_FAILED']): void {
    this.send('SIGNUP_FAILED', properties);
  }

  trackReferralCodeInitiated(properties: EventPropertiesOf['REFERRAL_INITIATED']): void {
    this.send('REFERRAL_INITIATED', properties);
  }

  trackReferralPopupViewed(properties: EventPropertiesOf['REFERRAL_POPUP_VIEWED']): void {
    this.send('REFERRAL_POPUP_VIEWED', properties);
  }

  trackReferralCodeSubmit(properties: EventPropertiesOf['MANUAL_REFERRAL_CODE_SUBMIT']): void {
    this.send('MANUAL_REFERRAL_CODE_SUBMIT', properties);
  }

  trackReferralCodeApplied(properties: EventPropertiesOf['REFERRAL_CODE_APPLIED']): void {
    this.send('REFERRAL_CODE_APPLIED', properties);
  }

  trackWorkspaceFeedViewed(properties: EventPropertiesOf['WORKSPACE_FEED_VIEWED']): void {
    this.send('WORKSPACE_FEED_VIEWED', properties);
  }

  trackListingPageViewed(properties: EventPropertiesOf['LISTING_PAGE_VIEWED']): void {
    this.send('LISTING_PAGE_VIEWED', properties);
  }

  trackListingCollectionPageViewed(
    properties: EventPropertiesOf['LISTING_COLLECTION_PAGE_VIEWED'],
  ): void {
    this.send('LISTING_COLLECTION_PAGE_VIEWED', properties);
  }

  trackWorkspaceDetailPageViewed(properties: EventPropertiesOf['WORKSPACE_VIEWED']): void {
    this.send('WORKSPACE_VIEWED', properties);
  }

  trackSearchSubmitEvent(properties: EventPropertiesOf['SEARCH_SUBMIT']): void {
    this.send('SEARCH_SUBMIT', properties);
  }

  trackWorkspaceShortlist(properties: EventPropertiesOf['WORKSPACE_SHORTLISTED']): void {
    this.send('WORKSPACE_SHORTLISTED', properties);
  }

  trackBookingPageViewed(properties: EventPropertiesOf['BOOKING_PAGE_VIEWED']): void {
    this.send('BOOKING_PAGE_VIEWED', properties);
  }

  trackBookingDatePageViewed(properties: EventPropertiesOf['BOOKING_DATE_PAGE_VIEWED']): void {
    this.send('BOOKING_DATE_PAGE_VIEWED', properties);
  }

  trackBookingMemberPageViewed(properties: EventPropertiesOf['BOOKING_MEMBER_PAGE_VIEWED']): void {
    this.send('BOOKING_MEMBER_PAGE_VIEWED', properties);
  }

  trackBookingInitiated(properties: EventPropertiesOf['BOOKING_INITIATED']): void {
    this.send('BOOKING_INITIATED', properties);
  }

  trackBookingActionNeeded(properties: EventPropertiesOf['BOOKING_ACTION_NEEDED']): void {
    this.send('BOOKING_ACTION_NEEDED', properties);
  }

  trackBookingConfirmPageViewed(
    properties: EventPropertiesOf['BOOKING_CONFIRM_PAGE_VIEWED'],
  ): void {
    this.send('BOOKING_CONFIRM_PAGE_VIEWED', properties);
  }

  trackBookingProceedClicked(properties: EventPropertiesOf['BOOKING_PROCEED_CLICKED']): void {
    this.send('BOOKING_PROCEED_CLICKED', properties);
  }

  trackPaymentModeSelectionPageViewed(
    properties: EventPropertiesOf['PMODE_SELECTION_PAGE_VIEWED'],
  ): void {
    this.send('PMODE_SELECTION_PAGE_VIEWED', properties);
  }

  trackPaymentModeSelected(properties: EventPropertiesOf['PMODE_SELECTED']): void {
    this.send('PMODE_SELECTED', properties);
  }

  trackMeetingRoomBookingSuccess(properties: EventPropertiesOf['BOOKING_SUCCESS_MR']): void {
    this.send('BOOKING_SUCCESS_MR', properties);
  }

  trackUserActivatedBooking(properties: EventPropertiesOf['USER_ACTIVATED_BOOKED']): void {
    this.send('USER_ACTIVATED_BOOKED', properties);
  }

  trackBookingSuccessPageViewed(
    properties: EventPropertiesOf['BOOKING_SUCCESS_PAGE_VIEWED'],
  ): void {
    this.send('BOOKING_SUCCESS_PAGE_VIEWED', properties);
  }

  trackBookingFailed(properties: EventPropertiesOf['BOOKING_FAILED']): void {
    this.send('BOOKING_FAILED', properties);
  }

  trackBookingCancelled(properties: EventPropertiesOf['BOOKING_CANCELLED']): void {
    this.send('BOOKING_CANCELLED', properties);
  }

  trackCartPageViewed(properties: EventPropertiesOf['ORDER_SUMMARY_PAGE_VIEWED']): void {
    this.send('ORDER_SUMMARY_PAGE_VIEWED', properties);
  }

  trackOvraPaymentInitiated(properties: EventPropertiesOf['OVRA_PAYMENT_INITIATED']): void {
    this.send('OVRA_PAYMENT_INITIATED', properties);
  }

  trackOvraPaymentFailure(properties: EventPropertiesOf['OVRA_PAYMENT_FAILURE']): void {
    this.send('OVRA_PAYMENT_FAILURE', properties);
  }

  trackGatewayPaymentSuccess(properties: EventPropertiesOf['GATEWAY_PAYMENT_SUCCESS']): void {
    this.send('GATEWAY_PAYMENT_SUCCESS', properties);
  }

  trackGatewayPaymentFailure(properties: EventPropertiesOf['GATEWAY_PAYMENT_FAILURE']): void {
    this.send('GATEWAY_PAYMENT_FAILURE', properties);
  }

  trackOvraPaymentSuccess(properties: EventPropertiesOf['OVRA_PAYMENT_SUCCESS']): void {
    this.send('OVRA_PAYMENT_SUCCESS', properties);
  }

  trackAccountToggledEvent(properties: EventPropertiesOf['ACCOUNT_TOGGLED']): void {
    this.send('ACCOUNT_TOGGLED', properties);
  }

  trackProfileAccountPageViewed(): void {
    this.send('PROFILE_ACCOUNT_PAGE_VIEWED', null);
  }

  trackBookingListPageViewed(): void {
    this.send('BOOKING_LIST_PAGE_VIEWED', null);
  }

  trackBookingDetailPageViewed(properties: EventPropertiesOf['BOOKING_DETAIL_PAGE_VIEWED']): void {
    this.send('BOOKING_DETAIL_PAGE_VIEWED', properties);
  }

  trackCommunityPageViewed(): void {
    this.send('COMMUNITY_PAGE_VIEWED', null);
  }

  trackWalletPageViewed(properties: EventPropertiesOf['TAVLO_WALLET_PAGE_VIEWED']): void {
    this.send('TAVLO_WALLET_PAGE_VIEWED', properties);
  }

  trackWalletRechargePageViewed(
    properties: EventPropertiesOf['TAVLO_ADD_CREDITS_PAGE_VIEWED'],
  ): void {
    this.send('TAVLO_ADD_CREDITS_PAGE_VIEWED', properties);
  }

  trackLeaderboardPageViewed(): void {
    this.send('LEADERBOARD_PAGE_VIEWED', null);
  }

  trackLeaderboardPageExit(properties: EventPropertiesOf['LEADERBOARD_PAGE_EXIT']): void {
    this.send('LEADERBOARD_PAGE_EXIT', properties);
  }

  trackMenuClickEvent(properties: EventPropertiesOf['MENU_CLICKED']): void {
    this.send('MENU_CLICKED', properties);
  }

  trackToastMessageViewed(properties: EventPropertiesOf['ERROR_TOASTBAR_VIEWED']): void {
    this.send('ERROR_TOASTBAR_VIEWED', properties);
  }

  trackBookingRatingInputClicked(
    properties: EventPropertiesOf['BOOKING_RATING_INPUT_CLICKED'],
  ): void {
    this.send('BOOKING_RATING_INPUT_CLICKED', properties);
  }

  trackBookingReviewDismissed(properties: EventPropertiesOf['BOOKING_REVIEW_DISMISSED']): void {
    this.send('BOOKING_REVIEW_DISMISSED', properties);
  }

  trackBookingReviewPopupDismissed(
    properties: EventPropertiesOf['BOOKING_REVIEW_POPUP_DISMISSED'],
  ): void {
    this.send('BOOKING_REVIEW_POPUP_DISMISSED', properties);
  }

  trackBookingReviewSubmitted(properties: EventPropertiesOf['BOOKING_REVIEW_SUBMITTED']): void {
    this.send('BOOKING_REVIEW_SUBMITTED', properties);
  }

  private send<E extends AnalyticsEvent>(event: E, properties: EventPropertiesOf[E]): void {
    this.dispatchEvent(event, event, properties);
  }

  private dispatchEvent(
    event: AnalyticsEvent | null,
    name: string,
    properties: object | null,
  ): void {
    // The caller may go on with its record, and the clock does, before the services have loaded.
    const tracked = { name, properties: properties && { ...properties }, sentAt: Date.now() };
    this.dispatch((dispatcher, flagsOf) => {
      dispatcher.trackEvent(tracked, flagsOf(event));
    });
  }

  private dispatch(call: (dispatcher: Dispatcher, flags: typeof flagsOf) => void): void {
    this.services
      ?.then(({ dispatcher, flagsOf }) => {
        call(dispatcher, flagsOf);
      })
      .catch(logError);
  }

  private async loadServices(): Promise<Services> {
    await this.injector.get(FirstScreenService).isShown;
    const { chooseDispatcher, flagsOf } = await import('./dispatchers');
    const dispatcher = await chooseDispatcher(this.injector);
    dispatcher.init();
    return { dispatcher, flagsOf };
  }
}
