import type { HttpErrorResponse } from '@angular/common/http';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, from, map, type Observable, switchMap, tap } from 'rxjs';

import { UserDetailService } from '../../core/profile/user-detail.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { type ListPage, ListState, PagedList } from '../../core/api/paged-list';
import { isExpiredSession } from '../../core/api/reply';
import { changesOf, whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { refreshErrorTextFor } from '../../core/constants/connection-error-texts';
import { AvatarShape, ButtonExpand, UiSize } from '../../core/constants/ui';
import { AppGeoLocationService } from '../../core/device/app-geo-location.service';
import { type Place, takePlaceAtStart } from '../../core/device/place-at-start';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { cityOf } from '../../core/location/city-of';
import type { SelectedLocation } from '../../core/location/location.model';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { ReservationService } from '../../reservations/reservation.service';
import { LoginAction, LoginOriginType } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import { FirstScreenService } from '../../core/common/first-screen.service';
import { WorkspaceCardShimmerComponent } from '../../listings/components/workspace-card-shimmer.component';
import {
  ShortlistUpdateSource,
  WorkspaceShortlistService,
} from '../../listings/workspace-shortlist.service';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { InputStaticComponent } from '../../ui/search-bar/input-static.component';
import { FeedHeaderComponent, type FeedHeaderConfig } from '../components/feed-header.component';
import { FeedItemComponent } from '../components/feed-item.component';
import { HomeFeedShimmerComponent } from '../components/home-feed-shimmer.component';
import { withReservations } from '../feed-changes';
import { drawnItems, FEED_RENDERERS } from '../feed-renderers';
import type { FeedItem } from '../feed.model';
import { feedRequest } from '../feed-request';
import { homeFeedRenderers } from '../home-feed-renderers';
import { HomeFeedService } from '../home-feed.service';

/** Who is indoors, or has not answered the question for the permission yet, sees the feed all the same. */
const LONGEST_POSITION_WAIT = 500;

/** No connection, or a failure of the server: worth another try. */
function retryStatusOf(failure: unknown): number | null {
  const { status } = (failure ?? {}) as Partial<HttpErrorResponse>;
  return status === 0 || status === 500 ? status : null;
}

/** The Home tab: what the server has put together for this member and place. */
@Component({
  selector: 'app-home-feed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FeedHeaderComponent,
    FeedItemComponent,
    HomeFeedShimmerComponent,
    InputStaticComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    PagedListComponent,
    WorkspaceCardShimmerComponent,
  ],
  providers: [{ provide: FEED_RENDERERS, useValue: homeFeedRenderers }],
  templateUrl: './home-feed.page.html',
  styleUrl: './home-feed.page.css',
})
export default class HomeFeedComponent {
  private readonly feeds = inject(HomeFeedService);
  private readonly users = inject(UserService);
  private readonly userDetails = inject(UserDetailService);
  private readonly geolocation = inject(AppGeoLocationService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly pages = inject(NavController);

  private readonly location = toSignal(inject(SelectedLocationService).getSelectedLocation(), {
    initialValue: null,
  });
  private readonly isAnonymous = toSignal(this.users.getIsAnonymous(), { requireSync: true });
  private readonly user = toSignal(this.users.getUser(), { requireSync: true });
  /** The next member may have the same kind of account. */
  private readonly signOuts = toSignal(
    this.users.getUser().pipe(
      filter((user) => !user),
      map((_none, count) => count),
    ),
  );
  private readonly isWalletActivated = toSignal(this.users.getIsIndividualWalletActivated());
  private readonly defaultAccount = toSignal(this.users.getDefaultAccount());
  private readonly hasPendingEmail = signal(false);
  private place: Promise<Place> = Promise.resolve(null);

  protected readonly feed = new PagedList<FeedItem, [SelectedLocation]>((pageNo, location) =>
    this.getPage(pageNo, location),
  );

  protected readonly states = ListState;
  protected readonly searchField = { placeholder: 'Search for workspaces' };
  protected readonly emptyFeed = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'Oops, looks like something went wrong',
    description:
      'Please try reloading the feed again. Contact our support team, in case problem persists.',
    buttonConfig: { label: 'Retry', expand: ButtonExpand.BLOCK },
  };
  protected readonly header = computed<FeedHeaderConfig>(() => {
    const user = this.user();
    return {
      avatar: {
        ...(this.isAnonymous()
          ? { url: CommonIconsUrls.USER_ICON, name: '' }
          : { url: user?.image?.url ?? '', name: user?.name ?? '' }),
        shape: AvatarShape.CIRCLE,
        size: UiSize.SMALL,
      },
      showNotificationDot: this.hasPendingEmail(),
    };
  });

  constructor() {
    const heartsElsewhere = inject(WorkspaceShortlistService)
      .getWorkspaceShortlistStatusUpdateSub()
      .pipe(filter((update) => update !== null && update.source !== ShortlistUpdateSource.FEED));
    whenShown(
      () =>
        this.location() && [
          this.location(),
          this.signOuts(),
          this.isAnonymous(),
          this.isWalletActivated(),
          this.defaultAccount(),
          new Date().toDateString(),
        ],
      () => {
        this.trackPageViewAnalytics();
        this.load();
      },
      {
        changes: changesOf(heartsElsewhere),
        refresh: () => {
          this.trackPageViewAnalytics();
          this.feed.refresh();
        },
        onReturn: () => this.feed.state() !== ListState.CONTENT,
      },
    );
    inject(ReservationService)
      .workspaceNewReservation.pipe(takeUntilDestroyed())
      .subscribe((carousel) => {
        const cards = this.drawn([carousel]);
        this.feed.update((items) => withReservations(items, cards));
      });
    const firstScreen = inject(FirstScreenService);
    afterRenderEffect(() => {
      if (this.feed.state() !== ListState.LOADING) {
        // The cards' pictures go before code that only listens.
        setTimeout(() => {
          firstScreen.reportShown();
        }, 1000);
      }
    });
  }

  async ionViewDidEnter(): Promise<void> {
    this.hasPendingEmail.set(
      !this.isAnonymous() && (await this.userDetails.checkIfPendingEmailPresent()),
    );
  }

  protected refreshContent(event: RefresherCustomEvent): void {
    this.feed.refresh(event);
  }

  protected load(): void {
    const location = this.location();
    if (location) {
      this.feed.load(location);
    }
  }

  protected openWorkspaceSearchPage(): void {
    void this.pages.navigateForward('/tavlo/search/workspace');
  }

  protected openAccountPage(): void {
    if (this.users.getIsAnonymousValue()) {
      void this.pages.navigateForward('/auth/login', {
        queryParams: {
          loginAction: LoginAction.UnauthorizedNavigation,
          originType: LoginOriginType.AccountMenuPageLogin,
        },
      });
    } else {
      void this.pages.navigateForward('/account');
    }
  }

  private trackPageViewAnalytics(): void {
    const location = this.location();
    if (location) {
      this.analytics.track('WORKSPACE_FEED_VIEWED', {
        citySlug: cityOf(location).slug,
        areaSlug: location.slug,
      });
    }
  }

  private getPage(
    pageNo: number,
    location: SelectedLocation,
  ): Observable<ListPage<FeedItem> | null> {
    // Pages sorted around different points would repeat workspaces.
    if (pageNo === 1) {
      this.place = this.readPlace();
    }
    return from(this.place).pipe(
      switchMap((place) => this.feeds.getHomeFeedData(feedRequest(location, place, pageNo))),
      tap({
        next: (reply) => {
          if (!reply.success && reply.reason && !isExpiredSession(reply)) {
            void this.global.presentToast(reply.reason);
          }
        },
        error: (failure: unknown) => {
          const status = retryStatusOf(failure);
          // What is on the screen stays there, so the failure needs words of its own.
          if (pageNo === 1 && this.feed.items().length && status !== null) {
            void this.global.presentToast(refreshErrorTextFor(status).description);
          }
        },
      }),
      map(({ success, data }) => {
        if (!success) {
          // What is on the screen stays; else the member reads that something went wrong.
          return this.feed.items().length ? null : { items: [], next: null };
        }
        const items = this.drawn(data?.feed ?? []).map((item, index) => ({
          ...item,
          key: `${pageNo}.${index}`,
        }));
        return { items, next: data?.paginationParam?.next };
      }),
    );
  }

  private drawn(items: readonly FeedItem[]): FeedItem[] {
    return drawnItems(items, homeFeedRenderers, (feedItem) => {
      this.errorTracking.debugError('Found unknown feed component type', { feedItem });
    });
  }

  private readPlace(): Promise<Place> {
    const place = this.geolocation.getCurrentPosition().then(
      ({ coords }) => (coords.latitude && coords.longitude ? coords : null),
      () => null,
    );
    return Promise.race([
      takePlaceAtStart() ?? place,
      new Promise<null>((resolve) => {
        setTimeout(resolve, LONGEST_POSITION_WAIT, null);
      }),
    ]);
  }
}
