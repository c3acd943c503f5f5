import type { CommonFilters } from '../../catalogue/discovery';
import type { ProductType } from '../../core/constants/product-type';

/** A product whose workspaces are found in a listing. */
export type ListedProduct = Extract<ProductType, 'INDIVIDUAL' | 'MEETING_ROOM'>;

/** How a filter's value is edited, and what form it has. */
export const FilterType = {
  SINGLE_SELECT: 'SINGLE_SELECT',
  MULTI_SELECT: 'MULTI_SELECT',
  BOOLEAN: 'BOOLEAN',
  NUMBER: 'NUMBER',
  GROUP: 'GROUP',
} as const;
export type FilterType = (typeof FilterType)[keyof typeof FilterType];

/** Which sheet edits a primary filter. */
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
  /** Its key in a selection; the children of a group have ids of the server's choosing. */
  id: string;
  type: FilterType;
  subType?: FilterSubType;
  title: string;
  /** The options, or the children of a group. */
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

/** From a filter's id to its value: a text, a number, a list of ids, or a record for a group. */
export type SelectedFilters = Partial<Record<CommonFilters, unknown>> & Record<string, unknown>;

/** What opens the sheet of a primary filter. */
export interface FilterSheetConfig {
  /** With its present value in `selected`. */
  filterItem: Filter;
  product: ListedProduct;
}

/** The member's change of one filter. */
export interface FilterValueChange {
  key: string;
  value: unknown;
}
