import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject } from 'rxjs';

import { isToday } from '../catalogue/work-hours';
import { workspaceRecord } from '../catalogue/workspace.testing';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import type { SelectedLocation } from '../core/location/location.model';
import { SelectedLocationService } from '../core/location/selected-location.service';
import { UserService } from '../core/session/user.service';
import { DeskListing } from './desks/desk-listing';
import { FiltersService } from './filters/filters.service';
import { ListingQuery } from './filters/listing-query';
import { ListingProduct } from './listing-product';
import { WorkspaceListing } from './workspace-listing';
import { WorkspaceShortlistService } from './workspace-shortlist.service';

const pune: SelectedLocation = { _id: 'p', slug: 'pune', name: 'Pune' };
const baner: SelectedLocation = { _id: 'b', slug: 'baner', name: 'Baner', city: pune };
const delhi: SelectedLocation = { _id: 'd', slug: 'delhi', name: 'Delhi' };
const friday = '2099-06-12T00:00:00.000Z';
const saturday = '2099-06-13T00:00:00.000Z';
const inPune = { citySlug: 'pune', regionSlug: 'pune' };

@Component({
  template: '',
  providers: [
    FiltersService,
    ListingQuery,
    WorkspaceListing,
    { provide: ListingProduct, useClass: DeskListing },
  ],
})
class Host {
  readonly listing = inject(WorkspaceListing);
}

describe('the list of workspaces', () => {
  const address = new BehaviorSubject<Params>({});
  const location = signal<SelectedLocation | null>(null);
  const navigate = vi.fn().mockResolvedValue(true);
  const select = vi.fn((place: SelectedLocation) => {
    location.set(place);
  });
  const tellServer = vi.fn();
  const toast = vi.fn();
  const track = vi.fn();

  beforeEach(() => {
    for (const spy of [navigate, select, tellServer, toast, track]) spy.mockClear();
    address.next(inPune);
    location.set(pune);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        {
          provide: ActivatedRoute,
          useValue: { queryParams: address, snapshot: { queryParams: inPune } },
        },
        { provide: Router, useValue: { navigate } },
        { provide: NavController, useValue: {} },
        { provide: AnalyticsService, useValue: { track, setGenericProperties: vi.fn() } },
        { provide: GlobalService, useValue: { presentToast: toast, queueToast: toast } },
        {
          provide: SelectedLocationService,
          useValue: {
            selected: location,
            savePreferredCity: tellServer,
            setSelectedLocationInStorageAndMemory: select,
          },
        },
      ],
    });
  });

  async function show() {
    const fixture = TestBed.createComponent(Host);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const server = TestBed.inject(HttpTestingController);
    const { listing } = fixture.componentInstance;
    return {
      listing,
      query: fixture.debugElement.injector.get(ListingQuery),
      filters: fixture.debugElement.injector.get(FiltersService),
      settle: () => fixture.whenStable(),
      enter: () => element.dispatchEvent(new CustomEvent('ionViewWillEnter')),
      leave: () => element.dispatchEvent(new CustomEvent('ionViewWillLeave')),
      /** Returns the requests for the list since the last call of `asked`. */
      asked: () => server.match(({ url }) => url.endsWith('/tavlo/list-slug')),
      answerFilters: (...filters: object[]) => {
        const [call] = server.match(({ url }) => url.endsWith('/workspace/app/v2/filters'));
        call?.flush({ success: true, data: { filters } });
      },
      names: () => listing.results.items().map(({ data }) => data.workspace.name),
    };
  }

  const found = (name: string, ...locations: SelectedLocation[]) => ({
    success: true,
    data: { workspaces: [workspaceRecord({ name })], paginationParam: { next: false }, locations },
  });

  it('cancels the running search when the filters change', async () => {
    const { asked, names, settle } = await show();
    address.next({ ...inPune, filters: '{"PREMIER":"PREMIER"}' });
    await settle();
    address.next({ ...inPune, filters: '{"FREE_TRIAL":"FREE_TRIAL"}' });
    await settle();
    const requests = asked();
    expect(requests.map(({ cancelled }) => cancelled)).toEqual([true, true, false]);
    expect(requests[2]?.request.body).toEqual({
      selectedFilters: {
        PRODUCT: 'INDIVIDUAL',
        CITY: 'pune',
        LOCALITIES: [],
        FREE_TRIAL: 'FREE_TRIAL',
      },
      pageNo: 1,
      pageLimit: 10,
    });
    requests[2]?.flush(found('Lamplight'));
    expect(names()).toEqual(['Lamplight']);
  });

  it('resets the booking date to its default when the city changes, without waiting for the server', async () => {
    const { settle, filters, answerFilters } = await show();
    const config = { platform: { mobile: { filterClass: 'PRIMARY' } } };
    const city = { id: 'CITY', type: 'SINGLE_SELECT', title: 'City', selected: 'pune', config };
    const date = { ...city, id: 'BOOKING_DATE', selected: saturday, defaultValue: friday };
    answerFilters(city, date);
    await settle();
    address.next({ citySlug: 'delhi', regionSlug: 'delhi' });
    await settle();
    expect(filters.selection()).toEqual({ CITY: 'delhi', BOOKING_DATE: friday });
  });

  it('uses today as the booking date until the server or the member selects another date', async () => {
    const { asked, listing, settle, filters, answerFilters } = await show();
    asked().at(-1)?.flush(found('Lamplight'));
    const card = listing.results.items()[0]?.data;
    expect(isToday(card?.selectedDate ?? 0)).toBe(true);
    answerFilters({ id: 'BOOKING_DATE', selected: friday });
    await settle();
    expect(card?.selectedDate).toBe(friday);
    filters.updatePrimaryFiltersState('BOOKING_DATE', saturday);
    expect([card?.selectedDate, card?.listedDate]).toEqual([saturday, friday]);
  });

  it('when a link opens the list for a place, this place becomes the selected place in the whole app, and the list does not load again', async () => {
    address.next({ citySlug: 'pune', regionSlug: 'baner' });
    const { asked, settle } = await show();
    asked().at(-1)?.flush(found('Lamplight', baner));
    await settle();
    expect(select).toHaveBeenCalledWith(baner);
    expect(navigate).not.toHaveBeenCalled();
    expect(asked()).toHaveLength(0);
  });

  it('sends the selected city to the server once, and not again until the member has selected another city', async () => {
    TestBed.inject(UserService).setIsAnonymous(false);
    const { asked, settle } = await show();
    const find = async (regionSlug: string) => {
      address.next({ citySlug: 'pune', regionSlug });
      await settle();
      asked()
        .at(-1)
        ?.flush(found('Lamplight', { ...baner, slug: regionSlug }));
      await settle();
    };
    await find('baner');
    await find('kothrud');
    expect(tellServer).toHaveBeenCalledExactlyOnceWith('pune');
    location.set(delhi);
    await find('baner');
    expect(tellServer).toHaveBeenCalledTimes(2);
  });

  it('when the member opens the map of a city, this city becomes the selected place in the whole app', async () => {
    address.next({ ...inPune, viewMode: 'MAP' });
    const { asked, settle } = await show();
    expect(asked()).toHaveLength(0);
    address.next({ citySlug: 'delhi', regionSlug: 'delhi', viewMode: 'MAP' });
    await settle();
    asked().at(-1)?.flush(found('Lamplight', delhi));
    await settle();
    expect(select).toHaveBeenCalledWith(delhi);
    expect([navigate.mock.calls, asked()]).toEqual([[], []]);
  });

  it('does not replace a place that the member selects on another page while the list is loading', async () => {
    const { asked, settle, leave } = await show();
    leave();
    location.set(delhi);
    asked()[0]?.flush(found('Lamplight', pune));
    await settle();
    expect(select).not.toHaveBeenCalled();
  });

  it.each<[Params, Params, string]>([
    [{ filters: '{"PREMIER":"PREMIER"}' }, inPune, 'filters'],
    [{ regionSlug: 'baner' }, { citySlug: 'pune', regionSlug: 'baner' }, 'a locality'],
  ])('adds the selected city to the URL if the URL contains only $2', async (link, queryParams) => {
    address.next(link);
    const { asked } = await show();
    expect(asked()).toHaveLength(0);
    expect(navigate).toHaveBeenCalledExactlyOnceWith(
      [],
      expect.objectContaining({ queryParams, queryParamsHandling: 'merge' }),
    );
  });

  it("replaces the phone's position in the URL with the city that the member selects in the filters", async () => {
    const { query } = await show();
    query.setFilters({ CITY: 'delhi', PREMIER: 'PREMIER' });
    expect(navigate).toHaveBeenCalledExactlyOnceWith(
      [],
      expect.objectContaining({
        queryParams: expect.objectContaining({
          citySlug: 'delhi',
          regionSlug: 'delhi',
          lat: null,
          long: null,
        }) as Params,
      }),
    );
  });

  it('if the list loads while the member is on another page, changes the selected place of the app only when the member returns', async () => {
    address.next({ ...inPune, filters: '{"CITY":"delhi"}' });
    const { asked, enter, leave, settle } = await show();
    leave();
    asked().at(-1)?.flush(found('Lamplight', delhi));
    await settle();
    expect(select).not.toHaveBeenCalled();
    // A push message can select the same city again.
    location.set({ ...pune });
    enter();
    await settle();
    expect(select).toHaveBeenCalledOnce();
    expect([navigate.mock.calls, asked()]).toEqual([[], []]);
  });

  it('loads again when the member returns to the app on the next day', async () => {
    const { asked, settle } = await show();
    asked();
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
    document.dispatchEvent(new Event('visibilitychange'));
    await settle();
    vi.restoreAllMocks();
    expect(asked()).toHaveLength(1);
  });

  it('changes to the new city after the member has selected it on another page and returned to the list', async () => {
    address.next({ ...inPune, filters: '{"PREMIER":"PREMIER"}' });
    const { asked, enter, leave, settle } = await show();
    leave();
    location.set(delhi);
    await settle();
    expect(navigate).not.toHaveBeenCalled();
    enter();
    await settle();
    expect(navigate).toHaveBeenCalledOnce();
    expect(navigate).toHaveBeenCalledWith(
      [],
      expect.objectContaining({ queryParams: { citySlug: 'delhi', regionSlug: 'delhi' } }),
    );
    expect(asked()).toHaveLength(1);
  });

  it('changes to the new city also if the member returns to the list on the next day', async () => {
    const { enter, leave, settle } = await show();
    leave();
    location.set(delhi);
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
    enter();
    await settle();
    vi.restoreAllMocks();
    expect(navigate).toHaveBeenCalledOnce();
  });

  it('changes to the new city at the next visit if the member has left before the address could change', async () => {
    const { enter, leave, settle } = await show();
    navigate.mockResolvedValueOnce(false);
    leave();
    location.set(delhi);
    for (const visits of [1, 2, 2]) {
      enter();
      await settle();
      expect(navigate).toHaveBeenCalledTimes(visits);
      leave();
    }
  });

  it('loads again only once after a guest has signed in and switched to the team account on another page', async () => {
    const { asked, enter, leave, settle } = await show();
    asked();
    leave();
    TestBed.inject(UserService).setDefaultAccount('CORPORATE');
    TestBed.inject(UserService).setIsAnonymous(false);
    await settle();
    expect(asked()).toHaveLength(0);
    enter();
    await settle();
    expect(asked()).toHaveLength(1);
  });

  it('does not lose a newly selected date when a guest signs in', async () => {
    const { answerFilters, filters, listing, settle } = await show();
    const users = TestBed.inject(UserService);
    const date = { id: 'BOOKING_DATE', type: 'SINGLE_SELECT', selected: friday };
    const sort = { id: 'SORT_BY', type: 'SINGLE_SELECT', selected: 'PRICE' };
    answerFilters(date, sort);
    filters.updatePrimaryFiltersState('BOOKING_DATE', saturday);
    users.setIsAnonymous(false);
    users.setDefaultAccount('INDIVIDUAL');
    await settle();
    expect(filters.selection()).toMatchObject({ BOOKING_DATE: saturday });
    answerFilters(date, { ...sort, selected: 'NEAR' });
    expect(filters.selection()).toEqual({ BOOKING_DATE: saturday, SORT_BY: 'NEAR' });
    listing.refresh();
    answerFilters(date, sort);
    expect(filters.selection()).toEqual({ BOOKING_DATE: friday, SORT_BY: 'PRICE' });
  });

  it('does not report the second page again when a refresh loads it again', async () => {
    const { asked, listing } = await show();
    const answerPage = (pageNo: number) => {
      const { data } = found(`Page ${pageNo}`);
      const workspaces = [workspaceRecord({ _id: `w${pageNo}` })];
      asked()
        .at(-1)
        ?.flush({ success: true, data: { ...data, workspaces, paginationParam: { next: true } } });
    };
    answerPage(1);
    listing.results.loadMore();
    answerPage(2);
    listing.results.refresh();
    answerPage(1);
    answerPage(2);
    listing.results.loadMore();
    answerPage(3);
    const pages = track.mock.calls.map(([, { pageNo }]) => pageNo as number);
    expect(pages).toEqual([1, 2, 1, 3]);
  });

  it('shows desks nearby and unavailable ones only if the server says that this is the last page', async () => {
    const { asked, listing, names } = await show();
    const data = {
      workspaces: [],
      nearbyWorkspaces: [workspaceRecord({ name: 'Nearby' })],
      unavailableWorkspaces: [workspaceRecord({ name: 'Full' })],
    };
    asked().at(-1)?.flush({ success: true, data });
    expect(names()).toEqual([]);
    listing.results.refresh();
    asked()
      .at(-1)
      ?.flush({ success: true, data: { ...data, paginationParam: { next: false } } });
    expect(names()).toEqual(['Nearby', 'Full']);
  });

  it('does not remove its workspaces when a refresh fails, and shows a message', async () => {
    const { asked, listing, names } = await show();
    asked().at(-1)?.flush(found('Lamplight'));
    listing.results.refresh();
    asked()[0]?.error(new ProgressEvent('error'));
    expect(names()).toEqual(['Lamplight']);
    expect(toast).toHaveBeenCalledOnce();
  });

  it('if a workspace is removed from the shortlist during a refresh, cancels the refresh and starts a new one', async () => {
    const { asked, listing } = await show();
    asked().at(-1)?.flush(found('Lamplight'));
    const { hearts$ } = TestBed.inject(WorkspaceShortlistService);
    hearts$.next({ key: 'w1', isOn: true });
    expect(asked()).toHaveLength(0);
    listing.results.refresh();
    hearts$.next({ key: 'w1', isOn: false });
    expect(asked().map(({ cancelled }) => cancelled)).toEqual([true, false]);
  });

  it('ignores past dates in the filters of a link', async () => {
    const gone = '2020-01-01T00:00:00.000Z';
    const DATE_DURATION_TIME = { BOOKING_DATE: gone, DURATION: 2 };
    const filters = JSON.stringify({ BOOKING_DATE: gone, DATE_DURATION_TIME });
    address.next({ ...inPune, filters });
    const { asked } = await show();
    expect(asked().at(-1)?.request.body).toMatchObject({
      selectedFilters: { BOOKING_DATE: undefined, DATE_DURATION_TIME: { DURATION: 2 } },
    });
  });

  it.each([
    ['{broken', 'invalid JSON'],
    ['5', 'a number instead of an object'],
    ['["PREMIER"]', 'a list instead of an object'],
  ])('shows a message and all workspaces when the filters in a link are $1', async (filters) => {
    address.next({ ...inPune, filters });
    const { asked } = await show();
    expect(asked().at(-1)?.request.body).toMatchObject({
      selectedFilters: { PRODUCT: 'INDIVIDUAL', CITY: 'pune', LOCALITIES: [] },
    });
    expect(toast).toHaveBeenCalledOnce();
  });
});
