import { dateText, dayOf, today } from '../time/days';
import type { SelectedFilters } from './selection';

interface Option {
  id: string;
  title: string;
  description?: string;
}

interface FilterRecord {
  id: string;
  type: string;
  subType?: string;
  title: string;
  data: (Option | FilterRecord)[];
  selected?: unknown;
  defaultValue?: unknown;
  config?: object;
}

/** For the main filters, at the top of the listing. */
const PRIMARY = { platform: { mobile: { filterClass: 'PRIMARY', positions: ['FIXED'] } } };
/** For all other filters. They are chips above the results, and also on the page of filters. */
const SECONDARY = { platform: { mobile: { filterClass: 'SECONDARY', positions: ['HIDDEN'] } } };

const SLOTS: Option[] = [
  { id: 'MORNING', title: 'Morning', description: '9 AM - 12 PM' },
  { id: 'AFTERNOON', title: 'Afternoon', description: '12 PM - 4 PM' },
  { id: 'EVENING', title: 'Evening', description: '4 PM - 8 PM' },
];

const SORTS: Option[] = [
  { id: 'POPULAR', title: 'Popularity' },
  { id: 'DISTANCE', title: 'Distance' },
  { id: 'PRICE_LOW', title: 'Price, low to high' },
  { id: 'PRICE_HIGH', title: 'Price, high to low' },
  { id: 'RATING', title: 'Rating' },
];

const AMENITIES = ['Car parking', 'Phone booths', 'Kitchen', 'Rooftop', 'Lockers'].map((name) => ({
  id: name,
  title: name,
}));

const PRICES = [300, 450, 600].map((credits) => ({
  id: String(credits),
  title: `Up to ${credits} credits`,
  description: 'For a day',
}));

const CAPACITIES = [4, 6, 8, 10, 12, 16, 20].map((seats) => ({
  id: String(seats),
  title: `${seats} Seater`,
  description: `Up to ${seats} people`,
}));

/** Lists the filters of a listing, each with its selected value. */
export function filtersFor(selected: SelectedFilters): FilterRecord[] {
  const isRooms = selected.PRODUCT === 'MEETING_ROOM';
  const city: FilterRecord = {
    id: 'CITY',
    type: 'SINGLE_SELECT',
    subType: 'CITY_UI',
    title: 'City',
    data: [],
    selected: selected.CITY,
    config: PRIMARY,
  };
  const localities: FilterRecord = {
    id: 'LOCALITIES',
    type: 'MULTI_SELECT',
    subType: 'LOCALITY_UI',
    title: 'Location',
    data: [],
    selected: selected.LOCALITIES ?? [],
    defaultValue: [],
    config: PRIMARY,
  };
  const sort: FilterRecord = {
    id: 'SORT_BY',
    type: 'SINGLE_SELECT',
    title: 'Sort by',
    data: SORTS,
    selected: selected.SORT_BY ?? 'POPULAR',
    defaultValue: 'POPULAR',
    config: SECONDARY,
  };
  const amenities: FilterRecord = {
    id: 'AMENITIES',
    type: 'MULTI_SELECT',
    title: 'Amenities',
    data: AMENITIES,
    selected: selected.AMENITIES ?? [],
    defaultValue: [],
    config: SECONDARY,
  };
  const premier = oneOption('PREMIER', 'Premier', 'Only premier spaces', selected.PREMIER);
  return isRooms
    ? [city, localities, dateAndDuration(selected), capacity(selected), sort, amenities, premier]
    : [
        city,
        localities,
        bookingDate(selected),
        sort,
        amenities,
        {
          id: 'PRICE',
          type: 'SINGLE_SELECT',
          title: 'Price',
          data: PRICES,
          selected: selected.PRICE,
          config: SECONDARY,
        },
        {
          id: 'TAVLO_SPACE_TYPE',
          type: 'MULTI_SELECT',
          title: 'Space type',
          data: [
            {
              id: 'coworking',
              title: 'Coworking space',
              description: 'Desks, booths and meeting rooms',
            },
            { id: 'workcafe', title: 'Work café', description: 'Good coffee and good Wi-Fi' },
          ],
          selected: selected.TAVLO_SPACE_TYPE ?? [],
          defaultValue: [],
          config: SECONDARY,
        },
        premier,
        oneOption(
          'FREE_TRIAL',
          'Free trial',
          'Only spaces with a free first day',
          selected.FREE_TRIAL,
        ),
      ];
}

function oneOption(id: string, title: string, label: string, selected?: string): FilterRecord {
  return { id, type: 'BOOLEAN', title, data: [{ id, title: label }], selected, config: SECONDARY };
}

function bookingDate(selected: SelectedFilters): FilterRecord {
  return {
    id: 'BOOKING_DATE',
    type: 'SINGLE_SELECT',
    subType: 'DATE_UI',
    title: 'Date',
    data: [],
    selected: selected.BOOKING_DATE ?? dateText(today()),
    defaultValue: dateText(today()),
    config: PRIMARY,
  };
}

function capacity(selected: SelectedFilters): FilterRecord {
  return {
    id: 'CAPACITY',
    type: 'SINGLE_SELECT',
    subType: 'MR_CAPACITY_UI',
    title: 'Capacity',
    data: CAPACITIES,
    selected: selected.CAPACITY ?? '4',
    defaultValue: '4',
    config: PRIMARY,
  };
}

/** The app expects the inner filters in this order: date, duration, time slots. */
function dateAndDuration({ DATE_DURATION_TIME: chosen = {} }: SelectedFilters): FilterRecord {
  const date = chosen.BOOKING_DATE ?? dateText(dayOf(Date.now()));
  return {
    id: 'DATE_DURATION_TIME',
    type: 'GROUP',
    subType: 'DATE_DURATION_TIME',
    title: 'Date & Duration',
    data: [
      {
        id: 'BOOKING_DATE',
        type: 'SINGLE_SELECT',
        subType: 'DATE_UI',
        title: 'Date',
        data: [],
        selected: date,
      },
      {
        id: 'DURATION',
        type: 'NUMBER',
        title: 'Duration',
        data: [],
        selected: chosen.DURATION ?? 1,
        defaultValue: 1,
        config: { minLimit: 1, maxLimit: 10 },
      },
      {
        id: 'TIME_SLOT',
        type: 'MULTI_SELECT',
        title: 'Time Slot',
        data: SLOTS,
        selected: chosen.TIME_SLOT ?? [],
        defaultValue: [],
      },
    ],
    config: PRIMARY,
  };
}
