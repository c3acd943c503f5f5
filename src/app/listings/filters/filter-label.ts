import { catchError, map, type Observable, of, startWith } from 'rxjs';

import { type DateValue, dayWord, formatDate } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import { type Filter, FilterSubType, FilterType } from './filter.model';
import { childrenOf, optionsOf } from './filter-selection';
import { listOf, textOf } from './filter-values';
import type { FiltersService } from './filters.service';

/** "Tomorrow (12 Jan)" or "Friday (16 Jan)" */
export function dayWithDate(date: DateValue): string {
  const day = workspaceTime(date);
  return `${dayWord(day, workspaceTime(), 'dddd')} (${formatDate(day, 'DD MMM')})`;
}

/** Returns the value of a filter in a few words. The names of places are loaded from the server. */
export function filterLabel(filter: Filter, filters: FiltersService): Observable<string> {
  const { selected, subType } = filter;
  if (subType === FilterSubType.CITY_UI && !optionsOf(filter).length) {
    const slug = textOf(selected);
    return filters.getDataForCityFilter().pipe(
      map((cities) => cities.find((city) => city.slug === slug)?.name ?? slug),
      catchError(() => of(slug)),
    );
  }
  if (subType === FilterSubType.LOCALITY_UI && listOf(selected).length === 1) {
    return filters.getDataForLocalitiesFilter().pipe(
      map((data) => data.selectedLocations[0]?.name ?? ''),
      catchError(() => of('')),
      startWith(''),
    );
  }
  return of(ownLabel(filter));
}

function ownLabel(filter: Filter): string {
  const { selected, subType, type } = filter;
  switch (type) {
    case FilterType.SINGLE_SELECT: {
      const options = optionsOf(filter);
      if (options.length) {
        return options.find(({ id }) => id === selected)?.title ?? '';
      }
      return subType === FilterSubType.DATE_UI && selected
        ? dayWithDate(textOf(selected))
        : textOf(selected);
    }
    case FilterType.MULTI_SELECT: {
      if (subType === FilterSubType.LOCALITY_UI && !listOf(selected).length) {
        return 'All Location';
      }
      return selected ? `${listOf(selected).length} selected` : '';
    }
    case FilterType.GROUP: {
      if (subType !== FilterSubType.DATE_DURATION_TIME) {
        return filter.label ?? '';
      }
      const [date, duration] = childrenOf(filter);
      return date?.selected && duration?.selected
        ? `${dayWithDate(textOf(date.selected))}, ${textOf(duration.selected)} hrs`
        : '';
    }
    default:
      return '';
  }
}
