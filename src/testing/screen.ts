/** Tests run without a layout, so this observer never reports that an element is visible. */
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
