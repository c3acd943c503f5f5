const WIDTH = 300;

/**
 * Gives the carousel in `page` a size and lets it scroll, because the browser of the unit tests has no layout. Returns
 * functions that find the visible slide and swipe to another one.
 */
export function layOutCarousel(page: HTMLElement) {
  const row = page.querySelector('app-carousel .row')!;
  const slides = [...row.children];
  slides.forEach((slide, index) => {
    Object.defineProperty(slide, 'offsetLeft', { value: index * WIDTH });
  });
  Object.defineProperties(row, {
    clientWidth: { value: WIDTH },
    scrollWidth: { value: slides.length * WIDTH },
    getBoundingClientRect: {
      value: () => ({ top: 0, bottom: 200, height: row.closest('.ion-page-hidden') ? 0 : 200 }),
    },
    scrollTo: {
      value: ({ left }: { left: number }) => {
        row.scrollLeft = left;
        row.dispatchEvent(new Event('scroll'));
      },
    },
  });
  return {
    visibleSlide: () => slides[row.scrollLeft / WIDTH],
    swipeTo: (index: number) => {
      row.dispatchEvent(new Event('pointerdown'));
      row.scrollTo({ left: index * WIDTH });
    },
  };
}
