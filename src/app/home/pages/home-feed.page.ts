import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, from } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ListState } from '../../core/api/paged-list';
import { countEvents, whenShown } from '../../core/api/when-shown';
import { AvatarShape, ButtonExpand, UiSize } from '../../core/constants/ui';
import { cityOf } from '../../core/location/city-of';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { LoginAction, LoginOriginType } from '../../core/session/session.model';
import { SocketService } from '../../core/session/socket.service';
import { UserService } from '../../core/session/user.service';
import { FirstScreenService } from '../../core/speed/first-screen.service';
import { workspaceTime } from '../../core/time/workspace-time';
import { WorkspaceCardShimmerComponent } from '../../listings/components/workspace-card-shimmer.component';
import {
  ShortlistUpdateSource,
  WorkspaceShortlistService,
} from '../../listings/workspace-shortlist.service';
import { ownAvatar } from '../../ui/avatar/own-avatar';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { InputStaticComponent } from '../../ui/search-bar/input-static.component';
import { BottomActionPanelComponent } from '../bottom-action-panel/bottom-action-panel.component';
import { FeedHeaderComponent, type FeedHeaderConfig } from '../components/feed-header.component';
import { FeedItemComponent } from '../components/feed-item.component';
import { HomeFeedShimmerComponent } from '../components/home-feed-shimmer.component';
import { FeedPages } from '../feed-pages';
import { FEED_LIST, FEED_RENDERERS } from '../feed-renderers';
import { homeFeedRenderers, loadReservationCard } from '../home-feed-renderers';

/** The Home tab. The server chooses its content for the member and the place. */
@Component({
  selector: 'app-home-feed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BottomActionPanelComponent,
    FeedHeaderComponent,
    FeedItemComponent,
    HomeFeedShimmerComponent,
    InputStaticComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    PagedListComponent,
    WorkspaceCardShimmerComponent,
  ],
  providers: [
    FeedPages,
    { provide: FEED_LIST, useFactory: () => inject(FeedPages).list },
    { provide: FEED_RENDERERS, useValue: homeFeedRenderers },
  ],
  templateUrl: './home-feed.page.html',
  styleUrl: './home-feed.page.css',
})
export default class HomeFeedComponent {
  private readonly users = inject(UserService);
  private readonly injector = inject(Injector);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);

  /** The selected place. Null until the session is known, because the feed must not load before that. */
  protected readonly location = inject(SelectedLocationService).selected;
  private readonly isAnonymous = this.users.isAnonymous;
  private readonly isWalletActivated = this.users.isIndividualWalletActivated;
  private readonly defaultAccount = this.users.defaultAccount;
  private readonly hasPendingEmail = signal(false);

  protected readonly feed = inject(FeedPages).list;
  protected readonly states = ListState;
  protected readonly searchField = { placeholder: 'Search for workspaces' };
  protected readonly emptyFeed = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'Oops, looks like something went wrong',
    description:
      'Please try reloading the feed again. Contact our support team, in case problem persists.',
    buttonConfig: { label: 'Retry', expand: ButtonExpand.BLOCK },
  };
  private readonly avatar = ownAvatar({ shape: AvatarShape.CIRCLE, size: UiSize.SMALL });
  protected readonly header = computed<FeedHeaderConfig>(() => ({
    avatar: this.avatar(),
    showNotificationDot: this.hasPendingEmail(),
  }));

  constructor() {
    const heartsElsewhere = inject(WorkspaceShortlistService)
      .getWorkspaceShortlistStatusUpdateSub()
      .pipe(filter((update) => update !== null && update.source !== ShortlistUpdateSource.FEED));
    const changes = countEvents(heartsElsewhere);
    const socket = inject(SocketService);
    whenShown(
      () =>
        this.location() && [
          this.location(),
          this.users.otherMemberId(),
          this.isAnonymous(),
          this.isWalletActivated(),
          this.defaultAccount(),
        ],
      () => {
        this.trackPageViewAnalytics();
        this.load();
      },
      {
        // On a new day, refresh the feed without emptying it. Visit codes then stay visible without a connection.
        changes: () => `${changes()} ${workspaceTime().toDateString()}`,
        refresh: () => {
          this.trackPageViewAnalytics();
          this.feed.refresh();
        },
        // Load again when the live channel was broken, because the app may have missed new bookings.
        reloadsOnReturn: () =>
          socket.wasBrokenSinceLastCheck() || this.feed.state() === ListState.EMPTY,
      },
    );
    const firstScreen = inject(FirstScreenService);
    const isFirstScreenShown = toSignal(from(firstScreen.shown.then(() => true)));
    whenShown(
      () => (isFirstScreenShown() ? this.users.user()?._id : null),
      () => {
        void this.checkEmail();
      },
      { reloadsOnReturn: () => true },
    );
    afterRenderEffect(() => {
      if (this.feed.state() !== ListState.LOADING) {
        // Wait a second, so that pictures load first: `reportShown` starts analytics and the live channel.
        setTimeout(() => {
          firstScreen.reportShown();
        }, 1000);
      }
    });
  }

  /** Opens the account when the member has signed in through the account button. */
  ionViewDidEnter(): void {
    const { currentNavigation, lastSuccessfulNavigation } = this.router;
    const before = lastSuccessfulNavigation()?.previousNavigation?.finalUrl?.queryParams;
    const isAsked = before?.['originType'] === LoginOriginType.AccountMenuPageLogin;
    // Let another page open first, for example that of a message which the member has tapped during the sign-in.
    if (isAsked && !this.isAnonymous() && !currentNavigation()) {
      this.openAccountPage();
    }
  }

  private async checkEmail(): Promise<void> {
    const { UserDetailService } = await import('../../core/profile/user-detail.service');
    const details = this.injector.get(UserDetailService);
    this.hasPendingEmail.set(await details.checkIfPendingEmailPresent());
  }

  protected refreshContent(event: RefresherCustomEvent): void {
    this.feed.refresh(event);
  }

  protected load(): void {
    const location = this.location();
    if (location) {
      if (!this.isAnonymous()) {
        // Load the code of the booking's card together with the feed, so that the visit code appears without a delay.
        void loadReservationCard();
      }
      this.feed.clear();
      this.feed.load(location);
    }
  }

  protected openWorkspaceSearchPage(): void {
    void this.pages.navigateForward('/tavlo/search/workspace');
  }

  protected openAccountPage(): void {
    if (this.isAnonymous()) {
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
}
