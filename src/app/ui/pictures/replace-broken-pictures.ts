import { FILLER_IMAGE } from './image-loader';

/** Shows `FILLER_IMAGE` for each picture that fails to load, instead of the browser's icon for a broken picture. */
export function replaceBrokenPictures(document: Document): void {
  document.addEventListener(
    'error',
    ({ target }) => {
      // If the filler image is missing, too, it must not be requested again and again.
      if (target instanceof HTMLImageElement && !target.src.endsWith(FILLER_IMAGE)) {
        target.src = FILLER_IMAGE;
      }
    },
    { capture: true },
  );
}
