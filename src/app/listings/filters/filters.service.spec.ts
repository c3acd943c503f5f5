import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';

import { ListingProduct } from '../listing-product';
import type { Filter, SelectedFilters } from './filter.model';
import { FiltersService } from './filters.service';
import { ListingQuery } from './listing-query';

const PRIMARY = { platform: { mobile: { filterClass: 'PRIMARY' } } } as const;
const city: Filter = {
  id: 'CITY',
  type: 'SINGLE_SELECT',
  title: 'City',
  selected: 'pune',
  config: PRIMARY,
};
const localities: Filter = {
  id: 'LOCALITIES',
  type: 'MULTI_SELECT',
  title: 'Location',
  selected: ['baner', 'aundh'],
  config: PRIMARY,
};
const sort: Filter = { id: 'SORT_BY', type: 'SINGLE_SELECT', title: 'Sort by', selected: 'PRICE' };

describe('FiltersService', () => {
  let filters: FiltersService;
  const setFilters = vi.fn();

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NavController, useValue: {} },
        { provide: ListingProduct, useValue: { product: 'INDIVIDUAL' } },
        { provide: ListingQuery, useValue: { setFilters, today: () => 0 } },
        FiltersService,
      ],
    });
    filters = TestBed.inject(FiltersService);
  });

  it('selection() returns the selected values by filter group, for example { WHEN: { DURATION: 2 } }', () => {
    const child = (id: string, selected: unknown): Filter => ({
      id,
      type: 'NUMBER',
      title: id,
      selected,
    });
    const group = (id: string, ...data: Filter[]): Filter => ({
      id,
      type: 'GROUP',
      title: id,
      data,
    });
    filters.setFiltersConfig([
      group('WHEN', child('DURATION', 2), child('SLOTS', []), child('NONE', 0)),
      group('NOTHING', child('UNSET', undefined)),
    ]);
    expect(filters.selection()).toEqual({ WHEN: { DURATION: 2, SLOTS: [] } });
  });

  it("removes the selected localities when the member selects a city, and uses the server's selection when the filters load again", () => {
    filters.setFiltersConfig([city, localities]);
    filters.updatePrimaryFiltersState('CITY', 'pune');
    expect(filters.selection()).toEqual({ CITY: 'pune', LOCALITIES: [] });

    filters.setFiltersConfig([city, localities]);
    expect(filters.selection()).toEqual({ CITY: 'pune', LOCALITIES: ['baner', 'aundh'] });
  });

  it('apply() starts a search only if the member has changed a filter', () => {
    filters.setFiltersConfig([city, localities, sort]);
    expect(filters.apply({ ...filters.selection(), LOCALITIES: ['aundh', 'baner'] })).toBe(false);
    expect(setFilters).not.toHaveBeenCalled();

    filters.updatePrimaryFiltersState('CITY', 'delhi');
    expect(filters.apply(filters.selection(), true)).toBe(true);
    const all = { CITY: 'delhi', LOCALITIES: [], SORT_BY: 'PRICE' };
    expect(setFilters).toHaveBeenCalledWith(all, true);
  });

  it('loads the localities of a newly selected city even if the member has not applied the filters yet', () => {
    filters.setFiltersConfig([city, localities, sort]);
    filters.updatePrimaryFiltersState('CITY', 'delhi');
    filters.getDataForLocalitiesFilter().subscribe();
    const { request } = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.endsWith('/workspace/app/v2/filters/localities'),
    );
    expect(request.body).toEqual({ selectedFilters: { CITY: 'delhi', LOCALITIES: [] } });
  });

  it.each<[SelectedFilters, SelectedFilters, boolean, string]>([
    [
      { LOCALITIES: ['b', 'a'], CITY: 'pune' },
      { CITY: 'pune', LOCALITIES: ['a', 'b'] },
      false,
      'only the order of the values changes',
    ],
    [{ SORT_BY: '' }, {}, false, 'a filter with an empty text is removed'],
    [{ LOCALITIES: [] }, {}, true, 'a filter with an empty list is removed'],
    [{ WHEN: { SLOTS: undefined } }, {}, false, 'a filter group without values is removed'],
    [
      { WHEN: { BOOKING_DATE: 'today' } },
      { WHEN: { BOOKING_DATE: 'tomorrow' } },
      true,
      'the booking date changes',
    ],
  ])('isFilterStateChanged returns $2 when $3', (before, after, isChanged) => {
    expect(filters.isFilterStateChanged(before, after)).toBe(isChanged);
  });
});
