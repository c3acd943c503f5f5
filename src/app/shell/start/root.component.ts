import {
  ChangeDetectionStrategy,
  Component,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { PageOutletComponent } from '../../ui/page-outlet.component';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { firstValueFrom, fromEvent, race } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ZohoSalesIQService } from '../../core/chat/zoho-sales-iq.service';
import { AppEventsService } from '../../core/device/app-events.service';
import { StorageService } from '../../core/device/storage.service';
import { logError } from '../../core/errors/console';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { reportMistake } from '../../core/errors/report-mistake';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { PushNotificationService } from '../links/push-notification.service';
import { WebEngageService } from '../../core/analytics/web-engage.service';
import { AppStateService } from '../../core/session/app-state.service';
import { AuthService } from '../../core/session/auth.service';
import { DraftsService } from '../../core/session/drafts.service';
import { waitForNavigation } from '../../core/navigation/wait-for-navigation';
import { CommonPluginsService } from './common-plugins.service';
import { ignoreLateDoubleTaps } from './double-taps';
import { GenericStatusModalWrapperComponent } from './generic-status-modal-wrapper.component';
import { UserActionService } from '../../core/updates/user-action.service';

/** Milliseconds. Gives the app time to come to the front before it follows a link. */
const APP_LINK_DELAY = 1500;

/** Milliseconds. After this time, Back works again, even if the previous page has not opened yet. */
const LONGEST_WAY_BACK = 2000;

const after = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));

/** Starts the app and contains all its pages. */
@Component({
  selector: 'app-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonApp, PageOutletComponent, GenericStatusModalWrapperComponent],
  template: `
    <ion-app>
      @if (isLoading()) {
        <div class="loading" role="status">
          <span class="wheel"></span>
          Loading...
        </div>
      }
      <app-generic-status-modal-wrapper />
      <ion-router-outlet [animated]="false" [inert]="isLoading()" />
    </ion-app>
  `,
  styleUrl: './root.component.css',
})
export class RootComponent {
  private readonly platform = inject(Platform);
  private readonly injector = inject(Injector);
  private readonly storage = inject(StorageService);
  private readonly plugins = inject(CommonPluginsService);
  private readonly appEvents = inject(AppEventsService);
  private readonly userActions = inject(UserActionService);
  private readonly webEngage = inject(WebEngageService);
  private readonly analytics = inject(AnalyticsService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly chats = inject(ZohoSalesIQService);
  private readonly pushNotifications = inject(PushNotificationService);
  private readonly auth = inject(AuthService);
  private readonly locations = inject(SelectedLocationService);
  private readonly drafts = inject(DraftsService);

  private readonly router = inject(Router);
  private readonly pages = inject(NavController);
  private readonly appState = inject(AppStateService);

  private readonly outlet = viewChild.required(PageOutletComponent);
  protected readonly isLoading = signal(false);
  private errorModal?: Promise<void>;
  private waysBack = Promise.resolve();

  constructor() {
    ignoreLateDoubleTaps(this.router);
    void this.platform.ready().then(() => {
      this.initializeApp();
    });
  }

  /** Starts both parts of start-up at the same time. */
  private initializeApp(): void {
    void this.primaryCallOfRegistration();
    this.secondaryCallOfRegistration();
  }

  private async primaryCallOfRegistration(): Promise<void> {
    try {
      // Do this before `storage.init()`: if that fails, "Retry" does not repeat these steps.
      this.backButtonEvent();
      this.subscribeDeeplinks();
      void this.plugins.initializeStatusBar();
      await this.storage.init();
    } catch (cause) {
      this.fail({ status: 412 }, cause);
    }
  }

  /** Also runs after "Retry", so each step must work more than once. */
  private secondaryCallOfRegistration(): void {
    try {
      void this.userActions.checkAndShowForceUpdatePopup();
      this.webEngage.init();
      this.analytics.init();
      this.errorTracking.init();
      this.chats.init();
      this.pushNotifications.registerDevice();
      void this.checkIfUserAuthenticated();
    } catch (cause) {
      this.fail({ status: 428 }, cause);
    }
  }

  private async checkIfUserAuthenticated(): Promise<void> {
    this.isLoading.set(true);
    try {
      await this.storage.init();
      this.drafts.restore().catch(logError);
      void this.openHomeEarly();
      if (!(await this.auth.isValidUser())) {
        await this.auth.guestLogin();
      }
      this.finishLoading();
    } catch (failure) {
      reportMistake(failure);
      this.fail(failure);
    }
  }

  /** Opens Home while the server still checks the session, if a place was chosen before: most starts lead there. */
  private async openHomeEarly(): Promise<void> {
    if (await firstValueFrom(this.locations.getLocationFromStorage())) {
      await this.pages.navigateRoot('/tabs/feed');
    }
  }

  private backButtonEvent(): void {
    this.platform.backButton.subscribeWithPriority(0, () => {
      // Handle one press of Back after the other: a second one must not start from the page that is still closing.
      this.waysBack = this.waysBack
        .then(() => Promise.race([this.goBack(), after(LONGEST_WAY_BACK)]))
        .catch(logError);
    });
  }

  private async goBack(): Promise<void> {
    const signIn = await firstValueFrom(
      race(fromEvent(document, 'ionModalDidPresent'), waitForNavigation(this.injector)),
    );
    if (signIn) {
      // A page for members was opening and has just asked a guest to sign in. Back closes that sign-in.
      await (signIn.target as HTMLIonModalElement).dismiss();
      return;
    }
    const outlet = this.outlet();
    const hasHome = await firstValueFrom(this.appState.getIsAppSessionInitialized());
    const { url } = this.router;
    // On a tab, Back opens Home. On Home, it leaves the app. It never returns to an earlier page, such as a booking.
    if (outlet.canGoBack() && !url.startsWith('/tabs/')) {
      await outlet.pop();
    } else if (hasHome && !url.startsWith('/tabs/feed')) {
      await this.pages.navigateRoot('/tabs/feed');
    } else {
      await this.appEvents.minimizeApp();
    }
  }

  private subscribeDeeplinks(): void {
    this.appEvents.onUrlOpen((url) => {
      void this.followLink(url);
    });
  }

  private async followLink(url: string | undefined): Promise<void> {
    await after(APP_LINK_DELAY);
    const { NotificationService } = await import('../links/notification.service');
    this.injector.get(NotificationService).setDeeplinkingDataAndRedirect(url);
  }

  /** Shows only one error, even if both parts of start-up fail for the same reason. */
  private fail(failure: unknown, cause?: unknown): void {
    if (cause) {
      this.errorTracking.debugError('The app could not start', { cause });
    }
    this.finishLoading();
    this.errorModal ??= this.openErrorModal(failure);
  }

  private finishLoading(): void {
    this.isLoading.set(false);
    // Send the event of a closed overlay, so that screen readers and keyboards continue at the start of the page.
    document.dispatchEvent(new Event('ionLoadingDidDismiss'));
    void this.plugins.hideSplashScreen();
  }

  /** Shows the error. When its modal is closed, start-up tries again. */
  private async openErrorModal(failure: unknown): Promise<void> {
    const { showConnectionError } = await import('./no-internet-error.modal');
    await showConnectionError(this.injector, failure);
    this.errorModal = undefined;
    this.secondaryCallOfRegistration();
  }
}
