import { FILLER_IMAGE } from './image-loader';

/** A picture that cannot be had is a calm grey box, not the browser's sign for it. */
export function replaceBrokenPictures(document: Document): void {
  document.addEventListener(
    'error',
    ({ target }) => {
      // A filler that is missing too must not ask for itself for ever.
      if (target instanceof HTMLImageElement && !target.src.endsWith(FILLER_IMAGE)) {
        target.src = FILLER_IMAGE;
      }
    },
    { capture: true },
  );
}
