import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  from,
  map,
  type Observable,
  of,
  shareReplay,
  switchMap,
  tap,
  timeout,
} from 'rxjs';

import type {
  CollectionListRequest,
  CollectionPage,
} from '../../catalogue/workspace-replies.model';
import type { Workspace } from '../../catalogue/workspace.model';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { type ListPage, ListState, PagedList } from '../../core/api/paged-list';
import { Refusal } from '../../core/api/reply';
import { whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { ProductType } from '../../core/constants/product-type';
import { ButtonExpand, UiSize } from '../../core/constants/ui';
import { AppGeoLocationService } from '../../core/device/app-geo-location.service';
import { UserService } from '../../core/session/user.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { SafeHtmlPipe } from '../../ui/markup/safe-html.pipe';
import type { NullStateConfig } from '../../ui/null-state/null-state.component';
import { PageComponent } from '../../ui/page/page.component';
import { InGroupsPipe } from '../../ui/paged-list/in-groups.pipe';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { WorkspaceCardShimmerComponent } from '../components/workspace-card-shimmer.component';
import { WorkspaceCardComponent } from '../components/workspace-card.component';
import type { ListedProduct } from '../filters/filter.model';
import { CollectionErrorMessages } from '../listing-error-messages';
import { restartRefreshOnHeartChange } from '../workspace-shortlist.service';

const PAGE_LIMIT = 10;
/** In milliseconds. The list must not wait until the member has allowed the app to use the phone's position. */
const LONGEST_POSITION_WAIT = 500;

/** The button in an empty collection, and the page that it opens. */
const LISTINGS: Record<ListedProduct, { label: string; page: string }> = {
  [ProductType.INDIVIDUAL]: { label: 'Show all workspaces', page: '/tavlo/workspaces/list' },
  [ProductType.MEETING_ROOM]: { label: 'Show all meeting rooms', page: '/tabs/meeting-room' },
};

/** The query parameters of the page. */
interface CollectionQuery {
  collectionId?: string;
  citySlug?: string;
  regionSlug?: string;
  lat?: string;
  long?: string;
}

interface Entry {
  workspace: Workspace;
  isNearby: boolean;
}

type Place = Pick<CollectionListRequest, 'latitude' | 'longitude'>;

/** A list of workspaces that the server has put together under one title. */
@Component({
  selector: 'app-collection-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    InGroupsPipe,
    PageComponent,
    PagedListComponent,
    SafeHtmlPipe,
    WorkspaceCardComponent,
    WorkspaceCardShimmerComponent,
  ],
  templateUrl: './collection-workspaces.page.html',
  styleUrl: './collection-workspaces.page.css',
})
export default class CollectionWorkspacesComponent {
  private readonly workspaces = inject(WorkspaceService);
  private readonly geolocation = inject(AppGeoLocationService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly route = inject(ActivatedRoute);

  protected readonly product = this.route.snapshot.data['product'] as ListedProduct;
  private readonly query = toSignal<CollectionQuery, CollectionQuery>(this.route.queryParams, {
    initialValue: this.route.snapshot.queryParams,
  });
  /** The position in the requests. It must be the same for all pages of a list, because the server sorts by it. */
  private place: Observable<Place> = of({});

  protected readonly states = ListState;
  protected readonly list = new PagedList<Entry, [CollectionQuery]>((pageNo, query) =>
    this.getPage(pageNo, query),
  );
  protected readonly details = signal<CollectionPage['details']>({});
  protected readonly idOf = ({ workspace }: Entry) => workspace._id;
  protected readonly sections = computed(() => {
    const { primaryHeading, secondaryHeading } = this.details() ?? {};
    const [here, nearby] = [false, true].map((isNearby) =>
      this.list.items().filter((entry) => entry.isNearby === isNearby),
    );
    return [
      { heading: primaryHeading, entries: here ?? [] },
      { heading: secondaryHeading, entries: nearby ?? [] },
    ].filter(({ entries }) => entries.length);
  });
  protected readonly problem = CollectionErrorMessages.fetchWorkspaces;
  protected readonly noWorkspaces: NullStateConfig = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: "Sorry! But we're onboarding new spaces shortly.",
    description:
      'We are working hard to find new workspaces that meet all your preferences. Please try using different filters meanwhile.',
    buttonConfig: {
      ...inject(FormfieldsService).getBtnConfig(),
      label: LISTINGS[this.product].label,
      expand: ButtonExpand.BLOCK,
      size: UiSize.LARGE,
    },
  };

  constructor() {
    const { isAnonymous, defaultAccount } = inject(UserService);
    whenShown(
      this.query,
      (query) => {
        this.list.load(query);
      },
      {
        // After a sign-in or a change of account, hearts and prices can be different.
        changes: () => `${isAnonymous()} ${defaultAccount()}`,
      },
    );
    restartRefreshOnHeartChange(this.list);
  }

  ionViewWillEnter(): void {
    const { regionSlug, citySlug, collectionId } = this.query();
    this.analytics.track('LISTING_COLLECTION_PAGE_VIEWED', {
      areaSlug: regionSlug,
      citySlug,
      pageNo: 1,
      productType: this.product,
      collectionType: collectionId,
    });
  }

  protected showAll(): void {
    const { citySlug, regionSlug = citySlug } = this.query();
    void this.pages.navigateForward(LISTINGS[this.product].page, {
      queryParams: { regionSlug, citySlug },
    });
  }

  private getPage(pageNo: number, query: CollectionQuery): Observable<ListPage<Entry>> {
    const { collectionId = '', citySlug, regionSlug: areaSlug } = query;
    if (pageNo === 1) {
      this.place = this.readPlace(query).pipe(shareReplay(1));
    }
    return this.place.pipe(
      switchMap((place) =>
        this.workspaces.getCollectionWorkspaces({
          ...place,
          collectionId,
          citySlug,
          areaSlug,
          pageNo,
          pageLimit: PAGE_LIMIT,
        }),
      ),
      tap(({ details }) => {
        this.details.update((before) => details ?? before);
      }),
      map(({ workspaces = [], nearbyWorkspaces = [], paginationParam }) => {
        const next = !!paginationParam?.next;
        const found = workspaces.map((workspace) => ({ workspace, isNearby: false }));
        const nearby = nearbyWorkspaces.map((workspace) => ({ workspace, isNearby: true }));
        return { items: next ? found : [...found, ...nearby], next };
      }),
      catchError((failure: unknown) => {
        if (!(failure instanceof Refusal) || this.list.items().length) {
          throw failure;
        }
        // Show an empty list instead of "Retry", because the server would refuse again.
        void this.global.presentToast(failure.message || this.problem);
        return of({ items: [], next: null });
      }),
    );
  }

  /** Returns the phone's position. If it is not known in time, returns the position in the page's address, if any. */
  private readPlace({ lat, long }: CollectionQuery): Observable<Place> {
    const asked = lat && long ? { latitude: Number(lat), longitude: Number(long) } : {};
    return from(this.geolocation.getCurrentPosition()).pipe(
      map(({ coords: { latitude, longitude } }) =>
        latitude && longitude ? { latitude, longitude } : asked,
      ),
      timeout(LONGEST_POSITION_WAIT),
      catchError(() => of(asked)),
    );
  }
}
