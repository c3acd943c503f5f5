export interface PageRequest {
  pageNo?: number | string;
  pageLimit?: number | string;
}

export interface Page<T> {
  items: T[];
  paginationParam: { next: boolean; count: number };
}

/** Returns one page of a list. The first page has the number 1. */
export function page<T>(all: T[], { pageNo = 1, pageLimit = 10 }: PageRequest): Page<T> {
  const end = Number(pageNo) * Number(pageLimit);
  return {
    items: all.slice(end - Number(pageLimit), end),
    paginationParam: { next: end < all.length, count: all.length },
  };
}
