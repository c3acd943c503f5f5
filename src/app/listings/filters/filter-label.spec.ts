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

it.each<[Partial<Filter>, RegExp, string, string]>([
  [
    { type: 'SINGLE_SELECT', data: options, selected: '6' },
    /^6 Seater$/,
    '"6 Seater"',
    'the selected room size 6',
  ],
  [
    { type: 'SINGLE_SELECT', data: options, selected: '9' },
    /^$/,
    'an empty text',
    'a selected option that does not exist',
  ],
  [
    { type: 'SINGLE_SELECT', subType: 'DATE_UI', selected: at(1) },
    /^Tomorrow \(\d\d \w{3}\)$/,
    '"Tomorrow" and the date',
    'a booking tomorrow',
  ],
  [
    { type: 'SINGLE_SELECT', subType: 'DATE_UI', selected: at(3) },
    /^\w+day \(\d\d \w{3}\)$/,
    'the weekday and the date',
    'a booking after tomorrow',
  ],
  [
    when(at(0), 2),
    /^Today \(\d\d \w{3}\), 2 hrs$/,
    '"Today", the date and "2 hrs"',
    'a booking of two hours today',
  ],
  [when(), /^$/, 'an empty text', 'a time filter without a date'],
  [
    { type: 'MULTI_SELECT', data: options, selected: [] },
    /^0 selected$/,
    '"0 selected"',
    'a filter without selected options',
  ],
  [
    { ...place, selected: [] },
    /^All Location$/,
    '"All Location"',
    'a place filter without selected places',
  ],
  [{ ...place, selected: ['g'] }, /^Baner$/, '"Baner"', 'one selected place with the name Baner'],
  [{ ...place, selected: ['g', 'h'] }, /^2 selected$/, '"2 selected"', 'two selected places'],
  [{ ...city, selected: 'pune' }, /^Pune$/, '"Pune"', 'the city with the slug "pune"'],
  [{ ...city, selected: 'goa' }, /^goa$/, '"goa"', 'an unknown city with the slug "goa"'],
])('filterLabel returns $2 for $3', async (filter, label) => {
  expect(await labelOf(filter)).toMatch(label);
});

it('filterLabel returns the slug of a city and an empty text for a place if their names cannot be loaded', async () => {
  expect(await labelOf({ ...city, selected: 'pune' }, failing)).toBe('pune');
  expect(await labelOf({ ...place, selected: ['g'] }, failing)).toBe('');
});
