/** The tests' browser lays nothing out, so nothing ever comes into sight. */
globalThis.IntersectionObserver = class implements IntersectionObserver {
  readonly root = null;
  readonly rootMargin = '';
  readonly scrollMargin = '';
  readonly thresholds = [];
  observe(): void {
    /* Nothing to tell. */
  }
  unobserve(): void {
    /* Nothing to tell. */
  }
  disconnect(): void {
    /* Nothing to tell. */
  }
  takeRecords(): IntersectionObserverEntry[] {
    return [];
  }
};
