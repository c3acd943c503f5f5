/** The options of a photo carousel, handed to the carousel as they stand. */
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

/** For cards inside something that scrolls sideways itself. */
export function getImageCarouselNoScrollConfig(): ImageCarouselConfig {
  return {
    sliderOptions: { ...getImageCarouselBaseConfig().sliderOptions, allowTouchMove: false },
  };
}
