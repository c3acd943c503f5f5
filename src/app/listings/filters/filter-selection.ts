import { CommonFilters } from '../../catalogue/discovery';
import {
  type Filter,
  FilterClass,
  type FilterOption,
  FilterPosition,
  FilterType,
  type FilterValueChange,
  type SelectedFilters,
} from './filter.model';
import { recordOf, textOf } from './filter-values';

/** Returns the filters of a group. The `data` of any other filter contains options instead. */
export function childrenOf({ type, data = [] }: Filter): Filter[] {
  return type === FilterType.GROUP ? (data as Filter[]) : [];
}

export function optionsOf({ type, data = [] }: Filter): FilterOption[] {
  return type === FilterType.GROUP ? [] : data;
}

/** Whether the filter is one of the main filters. `PrimaryHeroFiltersComponent` shows them above the list. */
export function isPrimary({ config }: Filter): boolean {
  return config?.platform?.mobile?.filterClass === FilterClass.PRIMARY;
}

export function isOnFilterPage({ config }: Filter): boolean {
  return config?.platform?.mobile?.positions?.includes(FilterPosition.HIDDEN) ?? false;
}

/** Collects the selected values of the filters, by their ids. Filters without a value are left out. */
export function selectionOf(filters: readonly Filter[]): SelectedFilters {
  const selection: SelectedFilters = {};
  for (const filter of filters) {
    const children = selectionOf(childrenOf(filter));
    if (Object.keys(children).length) {
      selection[filter.id] = { ...recordOf(filter.selected), ...children };
    } else if (filter.selected) {
      selection[filter.id] = filter.selected;
    }
  }
  return selection;
}

/** Returns the filters with their values from `selection`. The value of a group contains the values of its filters. */
export function filtersWithValues(
  filters: readonly Filter[],
  selection: SelectedFilters,
): Filter[] {
  return filters.map((filter) => {
    const selected = selection[filter.id];
    return filter.type === FilterType.GROUP
      ? { ...filter, selected, data: filtersWithValues(childrenOf(filter), recordOf(selected)) }
      : { ...filter, selected };
  });
}

/** Returns the filters with the values in `asked`, or else their defaults, to show until the server has replied. */
export function filtersWithAsked(filters: readonly Filter[], asked: SelectedFilters): Filter[] {
  return filtersWithValues(filters, { ...selectionOf(filtersWithDefaults(filters)), ...asked });
}

function filtersWithDefaults(filters: readonly Filter[]): Filter[] {
  return filters.map((filter) => ({
    ...filter,
    selected: filter.defaultValue,
    ...(filter.type === FilterType.GROUP && { data: filtersWithDefaults(childrenOf(filter)) }),
  }));
}

/** Returns the selection with a new value. A new city also clears the localities, because every city has its own. */
export function withValue(
  selection: SelectedFilters,
  key: string,
  value: unknown,
): SelectedFilters {
  return {
    ...selection,
    ...(key === CommonFilters.CITY && { [CommonFilters.LOCALITIES]: [] }),
    [key]: value,
  };
}

/** Returns the selection with a filter changed. Undefined, 0, an empty text or an empty list turns the filter off. */
export function withChange(
  selection: SelectedFilters,
  { key, value }: FilterValueChange,
): SelectedFilters {
  const isSet = Array.isArray(value) ? value.length > 0 : Boolean(value);
  return { ...selection, [key]: isSet ? value : undefined };
}

/** Removes past and invalid dates, because a link can be old or wrong, and a listing can stay open overnight. */
export function withoutPastDays(selection: SelectedFilters, today: number): SelectedFilters {
  const isPast = (date: unknown) =>
    date !== undefined && !(new Date(textOf(date)).getTime() >= today);
  const { BOOKING_DATE: day, DATE_DURATION_TIME: group } = selection;
  const times = recordOf(group);
  return {
    ...selection,
    ...(isPast(day) && { BOOKING_DATE: undefined }),
    ...(isPast(times[CommonFilters.BOOKING_DATE]) && {
      DATE_DURATION_TIME: { ...times, BOOKING_DATE: undefined },
    }),
  };
}
