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
const baner = { _id: 'baner', slug: 'baner', name: 'Baner' };
const navigateForward = vi.fn(() => Promise.resolve(true));
const nearMeLocationUpdate = vi.fn();
const setSelectedLocationInStorageAndMemory = vi.fn();
const rememberForMember = vi.fn();
const setRecentSearch = vi.fn(() => Promise.resolve());

beforeEach(() => {
  vi.clearAllMocks();
  const selected = { _id: 'l', slug: 'hsr', name: 'HSR', city: { ...pune, slug: 'bengaluru' } };
  TestBed.configureTestingModule({
    providers: [
      { provide: NavController, useValue: { navigateForward } },
      {
        provide: SelectedLocationService,
        useValue: {
          getSelectedLocation: () => of(selected),
          nearMeLocationUpdate,
          savePreferredCity: rememberForMember,
          setSelectedLocationInStorageAndMemory,
        },
      },
      { provide: ProductService, useValue: { getCitiesSupportedByProduct: () => of([pune]) } },
      { provide: RecentSearchService, useValue: { setRecentSearch } },
    ],
  });
});

const open = (place: PickedPlace, isRemembered = false) =>
  TestBed.inject(PlacePicks).open(place, {
    product: ProductType.INDIVIDUAL,
    listingPath: '/tabs/tavlo',
    isListingUnderSearch: false,
    isRemembered,
  });

it.each<[string, PickedPlace, object]>([
  ['its city', { ...baner, citySlug: 'pune' }, { citySlug: 'pune', regionSlug: 'baner' }],
  ['the id of its city', { ...baner, cityId: 'c-pune' }, { citySlug: 'pune', regionSlug: 'baner' }],
  ['its city record', { ...baner, city: pune }, { citySlug: 'pune', regionSlug: 'baner' }],
  ['a city', { ...pune, type: 'CITY' }, { citySlug: 'pune', regionSlug: 'pune' }],
  ['nothing more', baner, { citySlug: 'bengaluru', regionSlug: 'baner' }],
  [
    'a place of the map service',
    { name: 'Baner', place_id: 'p1', citySlug: 'pune' },
    { citySlug: 'pune', regionSlug: 'pune', filters: '{"LOCALITIES":["p1"]}' },
  ],
])('a place that names %s is searched in its own city', async (_what, place, queryParams) => {
  await open(place);
  expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/tabs/tavlo', { queryParams });
});

it('a place is kept with its city, so that it is found there again', async () => {
  await open({ ...baner, cityId: 'c-pune' }, true);
  expect(setRecentSearch).toHaveBeenCalledWith(
    'recentSearchLocation',
    expect.objectContaining({ _id: 'baner', citySlug: 'pune' }),
  );
});

it('the listing opens while the list of cities is still on its way', async () => {
  vi.spyOn(TestBed.inject(ProductService), 'getCitiesSupportedByProduct').mockReturnValue(NEVER);
  await open({ ...baner, citySlug: 'pune' });
  expect(navigateForward).toHaveBeenCalledOnce();
});

it('the place of the phone is a point on the map, and none to keep', async () => {
  const here = { ...baner, type: 'POINT' as const };
  await open(here, true);
  expect(nearMeLocationUpdate).toHaveBeenCalledWith(here, 'INDIVIDUAL');
  expect(navigateForward).not.toHaveBeenCalled();
  expect(setRecentSearch).not.toHaveBeenCalled();
});

it.each<[string, PickedPlace, object]>([
  ['baner', { ...baner, citySlug: 'pune' }, { slug: 'baner', city: pune }],
  ['p1', { name: 'Baner', place_id: 'p1', citySlug: 'pune' }, { googlePlaceId: 'p1', city: pune }],
  ['pune', { ...pune, type: 'CITY' }, pune],
])('a listing that shows %s already stays there, whatever was selected since', async (...pick) => {
  const [, place, selected] = pick;
  await open(place);
  await vi.waitFor(() => {
    expect(setSelectedLocationInStorageAndMemory).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining(selected),
    );
  });
  expect(rememberForMember).toHaveBeenCalledExactlyOnceWith('pune');
});
