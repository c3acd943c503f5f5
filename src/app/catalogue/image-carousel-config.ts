/** The options of a photo carousel. They are passed on to `app-carousel` unchanged. */
export interface ImageCarouselConfig {
  sliderOptions: {
    slidesPerView: number;
    centeredSlides: boolean;
    pagination: false | { type: 'fraction' | 'bullets' };
    allowTouchMove?: boolean;
    loop?: boolean;
  };
}

export function getImageCarouselBaseConfig(): ImageCarouselConfig {
  return { sliderOptions: { slidesPerView: 1, centeredSlides: true, pagination: false } };
}

/** For cards in a row that scrolls sideways itself: a swipe then moves the row and not the photos. */
export function getImageCarouselNoScrollConfig(): ImageCarouselConfig {
  return {
    sliderOptions: { ...getImageCarouselBaseConfig().sliderOptions, allowTouchMove: false },
  };
}
