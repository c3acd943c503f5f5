import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { leavePage } from '../../core/navigation/leave-once';
import { handlePhoneBack } from '../../core/navigation/step-back';
import { AuthService } from '../../core/session/auth.service';
import type { LoginAction } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import { type AuthData, AuthPageView, readAuthData } from '../auth-page-view';
import { LoginFormComponent } from '../components/login-form.component';
import { CompleteSignupPageComponent } from '../components/complete-signup.component';
import { VerifyOtpPageComponent } from '../components/verify-otp.component';

/** The sign-in page. The query of its address says which step is shown. */
@Component({
  selector: 'app-auth',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CompleteSignupPageComponent, LoginFormComponent, VerifyOtpPageComponent],
  template: `
    <app-login-form
      [hidden]="step()"
      [verifiedPhone]="verifiedPhone()"
      (skipEvent)="skip()"
      (mobileSubmitEvent)="analytics.track('SUBMIT_PHONE', { phone: $event })"
      (mobileSubmitSuccessEvent)="goOn($event)"
    />
    @if (step(); as current) {
      @if (current.view === views.OTP) {
        <app-verify-otp
          [authData]="current.authData"
          [openSignup]="openSignup"
          (editNumberEvent)="show(null, null)"
        />
      }
    }
    @if (newMember(); as authData) {
      <app-complete-signup
        [hidden]="step()?.view !== views.SIGN_IN"
        [authData]="authData"
        (failed)="verifiedPhone.set(undefined)"
        (editNumberEvent)="show(null, null)"
      />
    }
  `,
  styles: `
    :host {
      background: var(--app-card);
    }
    [hidden] {
      display: none;
    }
  `,
})
export default class AuthPageComponent {
  private readonly pages = inject(NavController);
  protected readonly analytics = inject(AnalyticsService);
  private readonly auth = inject(AuthService);
  private readonly users = inject(UserService);
  private readonly route = inject(ActivatedRoute);
  private readonly query = toSignal(this.route.queryParamMap, {
    initialValue: this.route.snapshot.queryParamMap,
  });

  protected readonly views = AuthPageView;
  private readonly view = computed(() => this.query().get('pageView'));
  /** The number whose code was entered. Needed because a link can name any number in the address. */
  private readonly confirmedPhone = signal<string | null>(null);
  /** The step that is shown instead of the mobile number form. Null while that form is shown. */
  protected readonly step = computed(() => {
    const view = this.view();
    const authData = readAuthData(this.query().get('pageViewParams'));
    const isOpen =
      view === AuthPageView.OTP ||
      (view === AuthPageView.SIGN_IN && authData?.phone === this.confirmedPhone());
    return authData && isOpen ? { view, authData } : null;
  });

  /** The confirmed number of a new member. Kept when they go back, so that the last step keeps what they typed. */
  protected readonly newMember = linkedSignal<ReturnType<typeof this.step>, AuthData | null>({
    source: this.step,
    computation: (step, previous) => {
      if (step?.view === AuthPageView.SIGN_IN) {
        return step.authData;
      }
      const latest = previous?.value ?? null;
      return !step || step.authData.phone === latest?.phone ? latest : null;
    },
  });
  /** A number that can sign up without a new code. Undefined after a failed sign-up: it may have an account now. */
  protected readonly verifiedPhone = linkedSignal(() => this.newMember()?.phone);

  constructor() {
    handlePhoneBack(
      () => !this.step(),
      () => this.show(null, null),
    );
    // Do not wait for the effect below, because `LoginFormComponent` reads the action when it is created.
    this.takeOverLoginAction();
    effect(() => {
      this.takeOverLoginAction();
    });
    effect(() => {
      const view = this.view();
      if (view === AuthPageView.SIGN_IN) {
        this.analytics.track('SIGNUP_PAGE_VIEWED');
      } else if (view !== AuthPageView.OTP) {
        this.analytics.track('LOGIN_PAGE_VIEWED');
      }
    });
  }

  /** Leaves the page when the member has signed in elsewhere, for example after opening a notification. */
  ionViewDidEnter(): void {
    if (this.users.getUserValue()) {
      this.skip();
    }
  }

  /** Sets the action that the address names. Without one, the current action stays. */
  private takeOverLoginAction(): void {
    const loginAction = this.query().get('loginAction');
    if (loginAction) {
      this.auth.setLoginAction(loginAction as LoginAction);
    }
  }

  protected skip(): void {
    void leavePage(this.pages);
  }

  protected goOn(phone: string): Promise<boolean> {
    const view = phone === this.verifiedPhone() ? AuthPageView.SIGN_IN : AuthPageView.OTP;
    return this.show(view, { phone });
  }

  /** Shows a step without adding a page, so that going back after the sign-in leads to the page before the sign-in. */
  protected show(pageView: AuthPageView | null, authData: AuthData | null): Promise<boolean> {
    // Pass an array, because with a string the other query parameters would be lost.
    return this.pages.navigateForward(['/auth/login'], {
      queryParams: { pageView, pageViewParams: authData && JSON.stringify({ authData }) },
      queryParamsHandling: 'merge',
      replaceUrl: true,
    });
  }

  protected readonly openSignup = (authData: AuthData): Promise<boolean> => {
    this.confirmedPhone.set(authData.phone);
    return this.show(AuthPageView.SIGN_IN, authData);
  };
}
