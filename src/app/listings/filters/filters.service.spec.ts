import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';

import type { Filter, SelectedFilters } from './filter.model';
import { FiltersService } from './filters.service';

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

describe('the filters of the listings', () => {
  let filters: FiltersService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NavController, useValue: {} },
      ],
    });
    filters = TestBed.inject(FiltersService);
  });

  const changed = async () =>
    (await firstValueFrom(filters.getPrimaryFiltersStateSub())).INDIVIDUAL.selectedFilters;

  it('keeps what each product has in force to itself', () => {
    filters.setFiltersConfig([city, sort], 'INDIVIDUAL');
    filters.setFiltersConfig([{ ...city, selected: 'delhi' }], 'MEETING_ROOM');
    expect(filters.getFiltersConfig('INDIVIDUAL').selectedFilters).toEqual({
      CITY: 'pune',
      SORT_BY: 'PRICE',
    });
    expect(filters.getFiltersConfig('MEETING_ROOM').selectedFilters).toEqual({ CITY: 'delhi' });
  });

  it('gathers the values of a group below its own id, and leaves out what is not set', () => {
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
    filters.setFiltersConfig(
      [
        group('WHEN', child('DURATION', 2), child('SLOTS', []), child('NONE', 0)),
        group('NOTHING', child('UNSET', undefined)),
      ],
      'MEETING_ROOM',
    );
    expect(filters.getFiltersConfig('MEETING_ROOM').selectedFilters).toEqual({
      WHEN: { DURATION: 2, SLOTS: [] },
    });
  });

  it('forgets the localities with the city, and changes not applied with the next reply', async () => {
    filters.setFiltersConfig([city, localities, sort], 'INDIVIDUAL');
    filters.updatePrimaryFiltersState('CITY', 'pune', 'INDIVIDUAL');
    expect(await changed()).toEqual({ CITY: 'pune', LOCALITIES: [] });

    filters.setFiltersConfig([city, localities], 'INDIVIDUAL');
    expect(await changed()).toEqual({ CITY: 'pune', LOCALITIES: ['baner', 'aundh'] });
  });

  it('asks for the places of the city that is chosen but not applied yet', () => {
    filters.setFiltersConfig([city], 'INDIVIDUAL');
    filters.updatePrimaryFiltersState('CITY', 'delhi', 'INDIVIDUAL');
    filters.getDataForLocalitiesFilter('INDIVIDUAL').subscribe();
    const { request } = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.endsWith('/workspace/app/v2/filters/localities'),
    );
    expect(request.body).toEqual({ selectedFilters: { CITY: 'delhi', LOCALITIES: [] } });
  });

  it.each<[SelectedFilters, SelectedFilters, boolean]>([
    [{ LOCALITIES: ['b', 'a'], CITY: 'pune' }, { CITY: 'pune', LOCALITIES: ['a', 'b'] }, false],
    [{ SORT_BY: '' }, {}, false],
    [{ LOCALITIES: [] }, {}, true],
    [{ WHEN: { SLOTS: undefined } }, {}, false],
    [{ WHEN: { BOOKING_DATE: 'today' } }, { WHEN: { BOOKING_DATE: 'tomorrow' } }, true],
  ])('from %o to %o is a change: %s', (before, after, isChanged) => {
    expect(filters.isFilterStateChanged(before, after)).toBe(isChanged);
  });
});
