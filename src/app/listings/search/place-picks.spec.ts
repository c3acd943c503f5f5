/*
 * Checks where a picked place leads: to the listing with the right query, to the recent searches,
 * and to the place selected for the whole app. The services around the class are replaced by mocks
 * that know one city, Pune, while another one is selected. Opening a place starts the selection in
 * the background, so tests about navigation can await the call, but tests about the selection have
 * to poll.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { NEVER, of } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';

import { RecentSearchService } from '../../catalogue/recent-search.service';
import { ProductType } from '../../core/constants/product-type';
import { ProductService } from '../../core/location/product.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { type PickedPlace, PlacePicks } from './place-picks';

const pune = { _id: 'c-pune', slug: 'pune', name: 'Pune' };
/**
 * Has no city by itself, so each case adds just the clue that it is about.
 */
const baner = { _id: 'baner', slug: 'baner', name: 'Baner' };
const navigateForward = vi.fn(() => Promise.resolve(true));
const nearMeLocationUpdate = vi.fn();
const setSelectedLocationInStorageAndMemory = vi.fn();
const savePreferredCity = vi.fn();
const setRecentSearch = vi.fn(() => Promise.resolve());

beforeEach(() => {
  // The mocks live as long as the module, and the checks for exactly one call would otherwise
  // count those of earlier tests.
  vi.clearAllMocks();
  // The slug differs from "pune" on purpose: a query with "bengaluru" can only come from the
  // fallback to the selected city, and picking Pune counts as a change of city.
  const selected = { _id: 'l', slug: 'hsr', name: 'HSR', city: { ...pune, slug: 'bengaluru' } };
  TestBed.configureTestingModule({
    providers: [
      { provide: NavController, useValue: { navigateForward } },
      {
        provide: SelectedLocationService,
        useValue: {
          getSelectedLocation: () => of(selected),
          nearMeLocationUpdate,
          savePreferredCity,
          setSelectedLocationInStorageAndMemory,
        },
      },
      { provide: ProductService, useValue: { getCitiesSupportedByProduct: () => of([pune]) } },
      { provide: RecentSearchService, useValue: { setRecentSearch } },
    ],
  });
});

/**
 * The listing is not under the search here, so each call also starts the selection of the place.
 */
const open = (place: PickedPlace, isRemembered = false) =>
  TestBed.inject(PlacePicks).open(place, {
    product: ProductType.INDIVIDUAL,
    listingPath: '/tabs/tavlo',
    isListingUnderSearch: false,
    isRemembered,
  });

// The cases cover the ways to find the slug of the city: given directly, looked up by id, taken
// from the city object, taken from the place if it is a city, or else from the selected city. A
// place from the map service has no slug, so the region becomes the city and the place id goes
// into the filter.
it.each<[string, PickedPlace, object]>([
  [
    'for a picked place, even if the app knows only the slug of its city',
    { ...baner, citySlug: 'pune' },
    { citySlug: 'pune', regionSlug: 'baner' },
  ],
  [
    'for a picked place, even if the app knows only the id of its city',
    { ...baner, cityId: 'c-pune' },
    { citySlug: 'pune', regionSlug: 'baner' },
  ],
  [
    'for a picked place whose city is known',
    { ...baner, city: pune },
    { citySlug: 'pune', regionSlug: 'baner' },
  ],
  ['for a picked city', { ...pune, type: 'CITY' }, { citySlug: 'pune', regionSlug: 'pune' }],
  [
    'for a picked place, and uses the selected city if the city of the place is unknown',
    baner,
    { citySlug: 'bengaluru', regionSlug: 'baner' },
  ],
  [
    'with a filter for a picked place from the map service',
    { name: 'Baner', place_id: 'p1', citySlug: 'pune' },
    { citySlug: 'pune', regionSlug: 'pune', filters: '{"LOCALITIES":["p1"]}' },
  ],
])('opens the list of workspaces %s', async (_what, place, queryParams) => {
  await open(place);
  expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/tabs/tavlo', { queryParams });
});

it('adds a place to the recent searches together with its city', async () => {
  await open({ ...baner, cityId: 'c-pune' }, true);
  expect(setRecentSearch).toHaveBeenCalledWith(
    'recentSearchLocation',
    expect.objectContaining({ _id: 'baner', citySlug: 'pune' }),
  );
});

it('opens the list of workspaces without waiting for the list of cities if the slug of the city is known', async () => {
  // The list of cities never arrives, so the call below would hang if navigation depended on it.
  // Only the background selection stays pending.
  vi.spyOn(TestBed.inject(ProductService), 'getCitiesSupportedByProduct').mockReturnValue(NEVER);
  await open({ ...baner, citySlug: 'pune' });
  expect(navigateForward).toHaveBeenCalledOnce();
});

it("does not add the phone's position to the recent searches", async () => {
  const here = { ...baner, type: 'POINT' as const };
  // Remembering is switched on, which shows that the type of the place alone keeps it out of the
  // recent searches.
  await open(here, true);
  expect(nearMeLocationUpdate).toHaveBeenCalledWith(here, 'INDIVIDUAL');
  expect(navigateForward).not.toHaveBeenCalled();
  expect(setRecentSearch).not.toHaveBeenCalled();
});

it.each<[string, PickedPlace, object]>([
  ['a picked locality', { ...baner, citySlug: 'pune' }, { slug: 'baner', city: pune }],
  [
    'a picked place from the map service',
    { name: 'Baner', place_id: 'p1', citySlug: 'pune' },
    { googlePlaceId: 'p1', city: pune },
  ],
  ['a picked city', { ...pune, type: 'CITY' }, pune],
])('%s becomes the selected place in the whole app', async (...pick) => {
  // The first element only serves as the title of the test.
  const [, place, selected] = pick;
  await open(place);
  // The selection is not awaited by the call above, so it may finish later.
  await vi.waitFor(() => {
    expect(setSelectedLocationInStorageAndMemory).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining(selected),
    );
  });
  // The preferred city is saved before the place is stored, so this needs no polling of its own.
  expect(savePreferredCity).toHaveBeenCalledExactlyOnceWith('pune');
});
