/** Tests run without a layout, so this observer never reports that an element is visible. */
globalThis.IntersectionObserver = class implements IntersectionObserver {
  readonly root = null;
  readonly rootMargin = '';
  readonly scrollMargin = '';
  readonly thresholds = [];
  observe(): void {
    /* Nothing to do. */
  }
  unobserve(): void {
    /* Nothing to do. */
  }
  disconnect(): void {
    /* Nothing to do. */
  }
  takeRecords(): IntersectionObserverEntry[] {
    return [];
  }
};

/** The function is missing in jsdom. Tests that expect a report replace it. */
globalThis.reportError = () => undefined;
