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

/** The filters of a group; the entries of any other filter are its options. */
export function childrenOf({ type, data = [] }: Filter): Filter[] {
  return type === FilterType.GROUP ? (data as Filter[]) : [];
}

export function optionsOf({ type, data = [] }: Filter): FilterOption[] {
  return type === FilterType.GROUP ? [] : data;
}

/** Shown above the list; all others are changed on the page of filters. */
export function isPrimary({ config }: Filter): boolean {
  return config?.platform?.mobile?.filterClass === FilterClass.PRIMARY;
}

export function isOnFilterPage({ config }: Filter): boolean {
  return config?.platform?.mobile?.positions?.includes(FilterPosition.HIDDEN) ?? false;
}

/** What the server reports as selected. */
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

/** Each filter with its value in a selection; the children of a group have theirs in the group's. */
export function withValues(filters: readonly Filter[], selection: SelectedFilters): Filter[] {
  return filters.map((filter) => {
    const selected = selection[filter.id];
    return filter.type === FilterType.GROUP
      ? { ...filter, selected, data: withValues(childrenOf(filter), recordOf(selected)) }
      : { ...filter, selected };
  });
}

/** What the member asks for counts at once, before the reply to it is there; all else is as the server has it. */
export function withAsked(filters: readonly Filter[], asked: SelectedFilters): Filter[] {
  return withValues(filters, { ...selectionOf(withDefaults(filters)), ...asked });
}

function withDefaults(filters: readonly Filter[]): Filter[] {
  return filters.map((filter) => ({
    ...filter,
    selected: filter.defaultValue,
    ...(filter.type === FilterType.GROUP && { data: withDefaults(childrenOf(filter)) }),
  }));
}

/** Another city has other localities. */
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

/** Nothing, 0 or an empty list takes the filter out of the selection. */
export function withChange(
  selection: SelectedFilters,
  { key, value }: FilterValueChange,
): SelectedFilters {
  const isSet = Array.isArray(value) ? value.length > 0 : Boolean(value);
  return { ...selection, [key]: isSet ? value : undefined };
}

/** A day that has gone by counts as none: links grow old, and listings stay open overnight. */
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
