import type { CommonFilters } from '../../catalogue/discovery';
import type { ProductType } from '../../core/constants/product-type';

/** A product that has a listing. */
export type ListedProduct = Extract<ProductType, 'INDIVIDUAL' | 'MEETING_ROOM'>;

/** Decides how the member changes a filter, and which type its value has. */
export const FilterType = {
  SINGLE_SELECT: 'SINGLE_SELECT',
  MULTI_SELECT: 'MULTI_SELECT',
  BOOLEAN: 'BOOLEAN',
  NUMBER: 'NUMBER',
  GROUP: 'GROUP',
} as const;
export type FilterType = (typeof FilterType)[keyof typeof FilterType];

/** The sheet in which the member changes a primary filter. */
export const FilterSubType = {
  DATE_UI: 'DATE_UI',
  CITY_UI: 'CITY_UI',
  LOCALITY_UI: 'LOCALITY_UI',
  DATE_DURATION_TIME: 'DATE_DURATION_TIME',
  MR_CAPACITY_UI: 'MR_CAPACITY_UI',
} as const;
export type FilterSubType = (typeof FilterSubType)[keyof typeof FilterSubType];

export const FilterPosition = { FIXED: 'FIXED', HIDDEN: 'HIDDEN', SCROLL: 'SCROLL' } as const;
export type FilterPosition = (typeof FilterPosition)[keyof typeof FilterPosition];

export const FilterClass = { PRIMARY: 'PRIMARY', SECONDARY: 'SECONDARY' } as const;
export type FilterClass = (typeof FilterClass)[keyof typeof FilterClass];

export interface FilterOption {
  id: string;
  title: string;
  description?: string;
}

/** One filter of a listing, as the server describes it. */
export interface Filter {
  /** The key of the filter's value in `SelectedFilters`. */
  id: string;
  type: FilterType;
  subType?: FilterSubType;
  title: string;
  /** The options, or for a group its filters. */
  data?: (FilterOption | Filter)[];
  selected?: unknown;
  defaultValue?: unknown;
  label?: string;
  config?: {
    minLimit?: number;
    maxLimit?: number;
    platform?: { mobile?: { filterClass?: FilterClass; positions?: FilterPosition[] } };
  };
}

/** The values of filters by their ids. A value is a text, a number, a list of ids, or for a group an object. */
export type SelectedFilters = Partial<Record<CommonFilters, unknown>> & Record<string, unknown>;

/** The `config` of a primary filter's button and of its sheet. */
export interface FilterSheetConfig {
  /** The filter, with its current value in `selected`. */
  filterItem: Filter;
  product: ListedProduct;
}

/** A new value that the member has chosen for a filter. */
export interface FilterValueChange {
  key: string;
  value: unknown;
}
