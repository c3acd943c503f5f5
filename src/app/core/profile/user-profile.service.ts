import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  filter,
  first,
  fromEvent,
  map,
  merge,
  type Observable,
  Subscription,
  switchMap,
  tap,
  timer,
} from 'rxjs';

import { AnalyticsService } from '../analytics/analytics.service';
import { SuperPropertyKey } from '../analytics/tracking.model';
import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { changesAccounts } from '../api/as-member';
import { refreshing, SideEffectType } from '../api/interceptor-http-params';
import { isSameText, OnceOnly, successIf } from '../api/once-only';
import { isGoodReply, withDefaults } from '../api/reply';
import type { ProductType } from '../constants/product-type';
import { ErrorService } from '../errors/error.service';
import type { AuthSession, DefaultAccountDetails, User } from '../session/session.model';
import { UserService } from '../session/user.service';
import { WalletService } from '../wallet/wallet.service';
import type {
  CompanyDetail,
  GstDetail,
  GstDetailRequest,
  GstListData,
  NotificationPreferences,
  NotificationReply,
  PhoneVerification,
  ProfileFields,
  SocialHandles,
  UserProfile,
} from './user-profile.model';

/** Reads and changes the member's profile, GST details, notifications and default account on the server. */
@Injectable({ providedIn: 'root' })
export class UserProfileService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly users = inject(UserService);
  private readonly wallet = inject(WalletService);
  private readonly analytics = inject(AnalyticsService);
  private readonly onceOnly = new OnceOnly();
  private lastRequestNumber = 0;
  private laterReading = Subscription.EMPTY;
  private readonly lastAnswered: Partial<Record<SideEffectType, number>> = {};

  /** Reads the profile, and updates all screens with it, unless the user was changed while the call was running. */
  getMyProfileDetail(): Observable<ApiResponse<UserProfile>> {
    return defer(() => {
      const asked = this.users.getUserValue();
      return this.http
        .get<ApiResponse<{ user?: UserProfile }>>(apiUrl`/users/app/v2/me-profile`)
        .pipe(
          map((reply) => ({ ...reply, data: reply.data?.user })),
          this.updateUserOnSuccess(({ data }, user) => {
            const { name, phone, image } = { ...user, ...(user === asked && data) };
            return { name, phone, image };
          }),
          catchError(this.errors.handleError),
        );
    });
  }

  updateUserProfile(fields: ProfileFields): Observable<ApiResponse> {
    return this.forMember((id) =>
      this.http.post<ApiResponse>(
        apiUrl`/signup/updateprofile?userid=${id}`,
        { data: fields },
        refreshing(SideEffectType.USER_OBJECT),
      ),
    ).pipe(this.updateUserOnSuccess(() => ({ name: fields.name })));
  }

  /** `form` contains the picture as "file". */
  uploadImage(form: FormData): Observable<ApiResponse<{ user?: Pick<UserProfile, 'image'> }>> {
    return this.http
      .post<ApiResponse<{ user?: Pick<UserProfile, 'image'> }>>(
        apiUrl`/users/app/v2/profile-image`,
        form,
        refreshing(SideEffectType.USER_OBJECT),
      )
      .pipe(
        this.updateUserOnSuccess(({ data }, { image }) => ({ image: data?.user?.image ?? image })),
        catchError(this.errors.handleError),
      );
  }

  updatePhoneAndSendOTP(phone: string): Observable<ApiResponse<{ hashedOtp: string }>> {
    return this.http
      .put<ApiResponse<{ hashedOtp: string }>>(apiUrl`/users/app/v2/phone`, { phone })
      .pipe(catchError(this.errors.handleError));
  }

  verifyUpdatePhoneOTP(verification: PhoneVerification): Observable<ApiResponse> {
    const verify = this.http.put<ApiResponse>(
      apiUrl`/users/app/v2/phone/verify`,
      verification,
      refreshing(SideEffectType.USER_OBJECT),
    );
    return this.onceOnly
      .send(`phone ${verification.phone}`, verify, () =>
        this.userObjectSideEffect().pipe(
          map(() => successIf(String(this.users.getUserValue()?.phone) === verification.phone)),
        ),
      )
      .pipe(
        this.updateUserOnSuccess(() => ({ phone: verification.phone })),
        catchError(this.errors.handleError),
      );
  }

  getNotification(): Observable<ApiResponse<Partial<NotificationPreferences>>> {
    return this.forMember((id) =>
      this.http.get<NotificationReply>(apiUrl`/users/getnotification/${id}`),
    ).pipe(
      // This is an old endpoint, which may leave out `success`.
      map((reply) => ({ success: true, ...reply, data: reply.notification })),
    );
  }

  saveNotification(preferences: NotificationPreferences): Observable<ApiResponse> {
    return this.forMember((id) =>
      this.http.post<ApiResponse>(apiUrl`/users/savenotification/${id}`, preferences),
    );
  }

  /** Replaces all stored handles, so `handles` must also contain the unchanged ones. */
  saveSocialMedia(handles: SocialHandles): Observable<ApiResponse> {
    return this.forMember((id) =>
      this.http.post<ApiResponse>(apiUrl`/users/savesocialprofiles/${id}`, handles),
    );
  }

  getGstList(): Observable<ApiResponse<GstListData>> {
    return this.readGstList().pipe(catchError(this.errors.handleError));
  }

  getUserGstDetailById(id: string): Observable<ApiResponse<{ gst?: GstDetail }>> {
    return this.http
      .get<ApiResponse<{ gst?: GstDetail }>>(apiUrl`/users/app/v2/gst/${id}`)
      .pipe(catchError(this.errors.handleError));
  }

  addUserGstDetail(request: GstDetailRequest): Observable<ApiResponse> {
    const { gst, company: { name = '' } = {} } = request;
    return this.changeGsts(
      `GST ${JSON.stringify(request)}`,
      this.http.post<ApiResponse>(apiUrl`/users/app/v2/gst`, request),
      ({ gsts, company }) =>
        (!name || isSameText(name, company?.name)) &&
        gsts.some((one) => one.gstNumber === gst.gstNumber && isSameText(gst.address, one.address)),
    );
  }

  updateUserGstDetail(id: string, request: GstDetailRequest): Observable<ApiResponse> {
    return this.http
      .put<ApiResponse>(apiUrl`/users/app/v2/gst/${id}`, request)
      .pipe(catchError(this.errors.handleError));
  }

  markUserGstDefault(entry: Pick<GstDetail, '_id'>): Observable<ApiResponse> {
    return this.changeGsts(
      `default GST ${entry._id}`,
      this.http.put<ApiResponse>(apiUrl`/users/app/v2/gst/default`, entry),
      ({ gsts }) => gsts.some(({ _id, isDefault }) => isDefault && _id === entry._id),
    );
  }

  deleteUserGstDetail(id: string): Observable<ApiResponse> {
    return this.changeGsts(
      `delete GST ${id}`,
      this.http.delete<ApiResponse>(apiUrl`/users/app/v2/gst/${id}`),
      ({ gsts }) => gsts.every(({ _id }) => _id !== id),
    );
  }

  getUserCompanyDetail(): Observable<ApiResponse<{ company?: CompanyDetail }>> {
    return this.http
      .get<ApiResponse<{ company?: CompanyDetail }>>(apiUrl`/users/app/v2/gst/company`)
      .pipe(catchError(this.errors.handleError));
  }

  updateGstCompanyDetails(request: { company: CompanyDetail }): Observable<ApiResponse> {
    return this.http
      .put<ApiResponse>(apiUrl`/users/app/v2/gst/company`, request)
      .pipe(catchError(this.errors.handleError));
  }

  /** Switches to another account. The app uses it as soon as the server answers, and reads its details afterwards. */
  updateDefaultAccount(account: ProductType): Observable<ApiResponse> {
    const change = this.http.post<ApiResponse>(
      apiUrl`/users/app/v2/default-account`,
      { defaultAccount: account },
      changesAccounts,
    );
    return this.onceOnly
      .send(`account ${account}`, change, () =>
        this.userAccountDetailsSideEffect().pipe(
          map(() => successIf(this.users.defaultAccount() === account)),
        ),
      )
      .pipe(
        tap(({ success }) => {
          if (success) {
            // Ignore late answers to earlier calls, because they contain the old account.
            this.lastAnswered[SideEffectType.USER_DEFAULT_ACCOUNT] = this.lastRequestNumber + 1;
            this.wallet.forget();
            this.users.setDefaultAccount(account);
          }
        }),
      );
  }

  private readGstList(): Observable<ApiResponse<GstListData>> {
    return this.http
      .get<ApiResponse<GstListData>>(apiUrl`/users/app/v2/gst/list`)
      .pipe(map((reply) => withDefaults(reply, { gsts: [] })));
  }

  private changeGsts(
    key: string,
    change: Observable<ApiResponse>,
    isDone: (list: GstListData & { gsts: GstDetail[] }) => boolean,
  ): Observable<ApiResponse> {
    const find = () =>
      this.readGstList().pipe(
        map(({ success, data }) =>
          successIf(success && isDone({ ...data, gsts: data?.gsts ?? [] })),
        ),
      );
    return this.onceOnly.send(key, change, find).pipe(catchError(this.errors.handleError));
  }

  /** Reads the member's data again. Shows no message if that fails, because the member has not asked for it. */
  userObjectSideEffect(): Observable<boolean> {
    const call = this.http.get<ApiResponse<AuthSession>>(apiUrl`/auth/app/v2/`);
    return this.readAgain(SideEffectType.USER_OBJECT, call, ({ user }) => {
      if (user) {
        this.users.setUser(user);
      }
      return !!user;
    });
  }

  userAccountDetailsSideEffect(): Observable<boolean> {
    const call = this.http.get<ApiResponse<DefaultAccountDetails>>(
      apiUrl`/users/app/v2/default-account`,
    );
    const reading = this.readAgain(SideEffectType.USER_DEFAULT_ACCOUNT, call, (details) => {
      this.handleDefaultAccountPostChanges(details);
      return true;
    });
    return reading.pipe(
      tap({
        error: (failure) => {
          this.readLater(reading, failure);
        },
      }),
    );
  }

  /** Sets the values one by one: for a moment, screens have the new default account and the old list of accounts. */
  handleDefaultAccountPostChanges(details: DefaultAccountDetails): void {
    this.analytics.setGenericProperties({
      [SuperPropertyKey.ACCOUNT_TYPE]: details.defaultAccount,
    });
    this.users.setDefaultAccount(details.defaultAccount);
    this.users.setActiveAccounts(details.activeAccounts);
    this.users.setIsIndividualWalletActivated(details.isIndividualWalletActivated);
  }

  /** Emits whether the server has sent the data. Ignores data that is out of date or belongs to a previous member. */
  private readAgain<T>(
    what: SideEffectType,
    call: Observable<ApiResponse<T>>,
    takeOver: (data: T) => boolean,
  ): Observable<boolean> {
    return defer(() => {
      const requestNumber = (this.lastRequestNumber += 1);
      const asker = this.users.getUserValue()?._id;
      return call.pipe(
        map((reply) => {
          if (!isGoodReply(reply)) {
            return false;
          }
          if (
            requestNumber < (this.lastAnswered[what] ?? 0) ||
            this.users.getUserValue()?._id !== asker
          ) {
            return true;
          }
          this.lastAnswered[what] = requestNumber;
          return takeOver(reply.data);
        }),
      );
    });
  }

  /**
   * Reads the accounts again later if the connection or the server has failed. Until then, the app may show the
   * bookings and the payer of another account.
   */
  private readLater(reading: Observable<boolean>, failure: unknown, seconds = 1): void {
    const { status } = failure as HttpErrorResponse;
    const asker = this.users.getUserValue()?._id;
    this.laterReading.unsubscribe();
    if (asker && (status === 0 || status >= 500)) {
      this.laterReading = merge(timer(seconds * 1000), fromEvent(window, 'online'))
        .pipe(
          first(),
          filter(() => this.users.getUserValue()?._id === asker),
          switchMap(() => reading),
        )
        .subscribe({
          error: (next) => {
            this.readLater(reading, next, Math.min(2 * seconds, 60));
          },
        });
    }
  }

  /** After a success, puts the new values into the current user, so that all screens show them at once. */
  private updateUserOnSuccess<Reply extends ApiResponse>(
    changeOf: (reply: Reply, user: User) => Partial<User>,
  ) {
    return tap<Reply>((reply) => {
      const user = this.users.getUserValue();
      if (reply.success && user) {
        this.users.setUser({ ...user, ...changeOf(reply, user) });
      }
    });
  }

  private forMember<T>(request: (id: string) => Observable<T>): Observable<T> {
    return this.users.getUser().pipe(
      first((user) => user !== null),
      switchMap((user) => request(user._id)),
    );
  }
}
