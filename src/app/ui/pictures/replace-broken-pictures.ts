import { FILLER_IMAGE } from './image-loader';

/** Shows `FILLER_IMAGE` for each picture that fails to load, instead of the browser's icon for a broken picture. */
export function replaceBrokenPictures(document: Document): void {
  document.addEventListener(
    'error',
    (event) => {
      const { target } = event;
      if (!(target instanceof HTMLImageElement)) {
        return;
      }
      if (target.srcset) {
        // The sharper picture of an enlarged photo is missing, so show the small one again. The photo viewer must not
        // get this event, because it would replace the photo with an error message.
        target.removeAttribute('srcset');
        event.stopImmediatePropagation();
      } else if (!target.src.endsWith(FILLER_IMAGE)) {
        // If the filler image is missing, too, it must not be requested again and again.
        target.src = FILLER_IMAGE;
      }
    },
    { capture: true },
  );
}
