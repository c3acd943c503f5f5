import { lastValueFrom, of, throwError } from 'rxjs';

import type { Filter } from './filter.model';
import { filterLabel } from './filter-label';
import type { FiltersService } from './filters.service';

const at = (days: number) => {
  const date = new Date();
  date.setDate(date.getDate() + days);
  return date.toISOString();
};
const when = (date?: string, hours?: number): Partial<Filter> => ({
  type: 'GROUP',
  subType: 'DATE_DURATION_TIME',
  data: [
    { id: 'BOOKING_DATE', type: 'SINGLE_SELECT', title: '', selected: date },
    { id: 'DURATION', type: 'NUMBER', title: '', selected: hours },
  ],
});
const place = { type: 'MULTI_SELECT', subType: 'LOCALITY_UI' } as const;
const city = { type: 'SINGLE_SELECT', subType: 'CITY_UI' } as const;
const options = [{ id: '6', title: '6 Seater' }];

const answering = {
  getDataForCityFilter: () => of([{ slug: 'pune', name: 'Pune' }]),
  getDataForLocalitiesFilter: () =>
    of({ selectedLocations: [{ googlePlaceId: 'g', name: 'Baner' }], popularLocations: [] }),
} as unknown as FiltersService;
const failing = {
  getDataForCityFilter: () => throwError(() => 'no connection'),
  getDataForLocalitiesFilter: () => throwError(() => 'no connection'),
} as unknown as FiltersService;

const labelOf = (filter: Partial<Filter>, filters = answering) =>
  lastValueFrom(filterLabel({ id: 'F', title: '', type: 'NUMBER', ...filter }, filters));

it.each<[Partial<Filter>, RegExp]>([
  [{ type: 'SINGLE_SELECT', data: options, selected: '6' }, /^6 Seater$/],
  [{ type: 'SINGLE_SELECT', data: options, selected: '9' }, /^$/],
  [{ type: 'SINGLE_SELECT', subType: 'DATE_UI', selected: at(1) }, /^Tomorrow \(\d\d \w{3}\)$/],
  [{ type: 'SINGLE_SELECT', subType: 'DATE_UI', selected: at(3) }, /^\w+day \(\d\d \w{3}\)$/],
  [when(at(0), 2), /^Today \(\d\d \w{3}\), 2 hrs$/],
  [when(), /^$/],
  [{ type: 'MULTI_SELECT', data: options, selected: [] }, /^0 selected$/],
  [{ ...place, selected: [] }, /^All Location$/],
  [{ ...place, selected: ['g'] }, /^Baner$/],
  [{ ...place, selected: ['g', 'h'] }, /^2 selected$/],
  [{ ...city, selected: 'pune' }, /^Pune$/],
  [{ ...city, selected: 'goa' }, /^goa$/],
])('%o reads %s', async (filter, label) => {
  expect(await labelOf(filter)).toMatch(label);
});

it('makes do with what it knows when the names of places cannot be had', async () => {
  expect(await labelOf({ ...city, selected: 'pune' }, failing)).toBe('pune');
  expect(await labelOf({ ...place, selected: ['g'] }, failing)).toBe('');
});
