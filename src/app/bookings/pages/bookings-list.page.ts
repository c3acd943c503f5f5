import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  type Signal,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import {
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  merge,
  type Observable,
  switchMap,
  tap,
} from 'rxjs';

import { UserDetailService } from '../../core/profile/user-detail.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { type ListPage, ListState, PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { countEvents, whenShown } from '../../core/api/when-shown';
import { watchLinksToThisPage } from '../../core/navigation/watch-links-to-this-page';
import { workspaceTime } from '../../core/time/workspace-time';
import { BookingListTab } from '../../reservations/booking-list-tab';
import { ProductType } from '../../core/constants/product-type';
import { BookingErrorMessages } from '../../reservations/reservation-error-messages';
import { ReservationService } from '../../reservations/reservation.service';
import { LoginAction, LoginOriginType } from '../../core/session/session.model';
import { SocketService } from '../../core/session/socket.service';
import { UserService } from '../../core/session/user.service';
import { IconComponent } from '../../ui/icon/icon.component';
import { NotLoggedInComponent } from '../../ui/not-logged-in/not-logged-in.component';
import type { NullStateConfig } from '../../ui/null-state/null-state.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { ProductTypeSelectionCheckboxComponent } from '../../ui/product-checkboxes/product-type-selection-checkbox.component';
import { TabHeaderComponent } from '../../ui/tab-header/tab-header.component';
import { type TabItem, TabsComponent } from '../../ui/tab-strip/tabs.component';
import type { BookingCardData } from '../booking-card.model';
import { withMonths } from '../booking-list';
import { BookingCardShimmerComponent } from '../components/booking-card-shimmer.component';
import { MeetingRoomBookingCardComponent } from '../components/meeting-room-booking-card.component';
import { TavloBookingCardComponent } from '../components/tavlo-booking-card.component';

type Products = readonly ProductType[];

const TABS = [
  { label: 'Upcoming', value: BookingListTab.UPCOMING },
  { label: 'Others', value: BookingListTab.OTHERS },
];
const ALL_PRODUCTS: Products = [ProductType.INDIVIDUAL, ProductType.MEETING_ROOM];

/** Whether the app has a card for this booking. A newer server may send other products. */
const hasCard = (entry: Partial<BookingCardData>): entry is BookingCardData =>
  ALL_PRODUCTS.some((product) => product === entry.reservation?.reservationType);

/** Lists the member's bookings, in the tabs "Upcoming" and "Others". */
@Component({
  selector: 'app-bookings-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookingCardShimmerComponent,
    IonContent,
    IonHeader,
    IconComponent,
    MeetingRoomBookingCardComponent,
    NotLoggedInComponent,
    PagedListComponent,
    ProductTypeSelectionCheckboxComponent,
    TabHeaderComponent,
    TabsComponent,
    TavloBookingCardComponent,
  ],
  templateUrl: './bookings-list.page.html',
  styleUrl: './bookings-list.page.css',
})
export default class BookingsListComponent {
  private readonly reservations = inject(ReservationService);
  private readonly userDetails = inject(UserDetailService);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly users = inject(UserService);
  private readonly socket = inject(SocketService);
  private readonly firstDeskCard = viewChild(TavloBookingCardComponent);

  protected readonly isAnonymous = this.users.isAnonymous;

  /** One list for each tab and each choice of products, so that each keeps its entries while another is shown. */
  private readonly lists = {
    UPCOMING: this.listsOf(BookingListTab.UPCOMING),
    OTHERS: this.listsOf(BookingListTab.OTHERS),
  };
  private readonly allLists = Object.values(this.lists).flatMap((tab) => Object.values(tab));
  /** Lists that load again when the member opens them. */
  private readonly outdated = new Set<PagedList<BookingCardData>>();
  protected readonly selectedTab = signal<BookingListTab>(BookingListTab.UPCOMING);
  protected readonly selectedProducts = signal(ALL_PRODUCTS);
  protected readonly list = computed(() => {
    const { all, desks, rooms } = this.lists[this.selectedTab()];
    if (this.selectedProducts().length > 1) {
      return all;
    }
    return this.selectedProducts().includes(ProductType.INDIVIDUAL) ? desks : rooms;
  });
  protected readonly entries = computed(() => withMonths(this.list().items()));
  protected readonly tabs = computed<TabItem<BookingListTab>[]>(() =>
    TABS.map((tab) => ({ ...tab, selected: tab.value === this.selectedTab() })),
  );
  protected readonly activeAccountInfo = toSignal(
    combineLatest([this.users.getDefaultAccount(), this.users.getActiveAccounts()]).pipe(
      switchMap(() => this.userDetails.getActiveAccountInfo()),
      map((info) => info.activeAccountInfo),
    ),
  );

  protected readonly products = ProductType;
  protected readonly productLabels = { INDIVIDUAL: 'Desk', MEETING_ROOM: 'Meeting Room' };
  protected readonly header = { title: 'Bookings' };
  protected readonly guest = { type: LoginOriginType.BookingListLogin };
  protected readonly noBookings: NullStateConfig = {
    heading: 'No Bookings',
    description: 'You don’t have any bookings. Try booking a workspace near you.',
    buttonConfig: { label: 'Book a workspace near you', expand: 'block', size: 'large' },
  };

  constructor() {
    whenShown(
      // Load again after midnight, when "Tomorrow" becomes "Today".
      () => (this.isAnonymous() ? null : workspaceTime().toDateString()),
      () => {
        this.catchUp();
      },
      { changes: this.countChanges(), reloadsOnReturn: () => this.socket.isBroken },
    );
    effect(() => {
      void this.firstDeskCard()?.tryVisitOtpGuide();
    });
  }

  ionViewWillEnter(): void {
    this.analytics.track('BOOKING_LIST_PAGE_VIEWED');
  }

  protected onTabChange(tab: BookingListTab): void {
    this.selectedTab.set(tab);
    const state = this.list().state();
    const isMissing = state === ListState.EMPTY || state === ListState.FAILED;
    if (isMissing || this.outdated.has(this.list())) {
      this.read();
    }
  }

  protected handleBookingTypeChange(products: Products): void {
    this.selectedProducts.set(products);
    this.catchUp();
  }

  protected openTavloBookingDetailPage(id: string): void {
    void this.pages.navigateForward(['/bookings/details', id]);
  }

  protected goHome(): void {
    void this.pages.navigateRoot('/tabs/feed');
  }

  protected redirectToLogin(): void {
    void this.pages.navigateForward('/auth/login', {
      queryParams: {
        loginAction: LoginAction.UnauthorizedNavigation,
        originType: LoginOriginType.BookingListLogin,
      },
    });
  }

  protected openMeetingRoomBookingDetailPage(id: string): void {
    void this.pages.navigateForward(['/meeting-room/bookings/details', id]);
  }

  /** Counts the events after which the lists must load again, such as another account or a changed booking. */
  private countChanges(): Signal<number> {
    const resetTabs = () => {
      this.selectedTab.set(BookingListTab.UPCOMING);
      this.selectedProducts.set(ALL_PRODUCTS);
    };
    const signedIn = this.users.getUser().pipe(
      map((user) => user?._id),
      distinctUntilChanged(),
      filter(Boolean),
      tap(resetTabs),
    );
    // Ignore the same account: `getDefaultAccount` emits it again each time it is loaded.
    const account = this.users.getDefaultAccount().pipe(filter(Boolean), distinctUntilChanged());
    const others = merge(signedIn, account).pipe(
      tap(() => {
        for (const list of this.allLists) {
          list.clear();
        }
      }),
    );
    const changed = this.reservations.getBookingListUpdate().pipe(
      tap(() => {
        // Outside the pages about bookings, a change is often a new booking, so show the upcoming ones first. After a
        // cancellation, stay in the same list.
        if (!this.router.url.includes('/bookings')) {
          resetTabs();
        }
      }),
    );
    const { reservationCards, reconnected } = this.socket;
    return countEvents(others, changed, reservationCards, reconnected, watchLinksToThisPage());
  }

  private catchUp(): void {
    for (const list of this.allLists) {
      this.outdated.add(list);
    }
    this.read();
  }

  /** Loads the chosen list. Known bookings are shown at once, so that visit codes stay visible without a connection. */
  private read(): void {
    const list = this.list();
    this.outdated.delete(list);
    if (list.state() === ListState.CONTENT) {
      list.refresh();
      return;
    }
    list.load();
    const { all, desks, rooms } = this.lists[this.selectedTab()];
    const known = all.items().length ? all.items() : [...desks.items(), ...rooms.items()];
    list.update(() =>
      known.filter(({ reservation }) =>
        this.selectedProducts().some((type) => type === reservation.reservationType),
      ),
    );
  }

  private listsOf(tab: BookingListTab) {
    const listOf = (products: Products) =>
      new PagedList<BookingCardData>((pageNo) => this.getBookings(tab, pageNo, products), {
        keyOf: ({ reservation }) => reservation._id,
      });
    return {
      all: listOf(ALL_PRODUCTS),
      desks: listOf([ProductType.INDIVIDUAL]),
      rooms: listOf([ProductType.MEETING_ROOM]),
    };
  }

  private getBookings(
    tab: BookingListTab,
    pageNo: number,
    products: Products,
  ): Observable<ListPage<BookingCardData>> {
    return dataOf(
      this.reservations.getReservationsList<Partial<BookingCardData>>(products, tab, pageNo),
      BookingErrorMessages.fetch,
    ).pipe(
      map(({ bookings = [], paginationParam }) => ({
        items: bookings.filter(hasCard),
        next: paginationParam?.next,
      })),
    );
  }
}
