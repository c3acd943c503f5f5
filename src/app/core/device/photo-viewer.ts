import type { BackButtonEvent } from '@ionic/core';
import PhotoSwipe from 'photoswipe';

import { loadStyles } from './lazy-styles';

export interface ViewedPhoto {
  url: string;
  title: string;
  /** The address of a sharper picture, which is loaded only if the member enlarges the photo. */
  original?: string;
}

interface Size {
  width: number;
  height: number;
}

/** Higher than the priority of open modals, so that the phone's back button closes only the viewer. */
const BACK_BUTTON_PRIORITY = 200;

/** Milliseconds. If the viewer waited longer for a slow picture, the member could already be on another page. */
const LONGEST_WAIT = 300;

/** Ionic's class for an overlay that does not keep the focus inside. */
const NO_FOCUS_TRAP = 'ion-disable-focus-trap';

const screenSize = (): Size => ({ width: window.innerWidth, height: window.innerHeight });

/** Returns the picture's size, but at least the screen's width, because the viewer does not enlarge pictures itself. */
async function measure(url: string): Promise<Size> {
  const picture = new Image();
  picture.src = url;
  await picture.decode().catch(() => undefined);
  const { naturalWidth: width, naturalHeight: height } = picture;
  const scale = Math.max(1, window.innerWidth / width);
  return width && height ? { width: width * scale, height: height * scale } : screenSize();
}

/** Resolves when the viewer has closed, or without opening it if the member has already left the page `path`. */
export async function openPhotoViewer(
  images: readonly ViewedPhoto[],
  startFrom: number,
  path: string,
): Promise<void> {
  const patience = new Promise<Size>((resolve) => {
    setTimeout(() => {
      resolve(screenSize());
    }, LONGEST_WAIT);
  });
  const [size] = await Promise.all([
    Promise.race([measure(images[startFrom]?.url ?? ''), patience]),
    loadStyles('photo-viewer'),
  ]);
  if (window.location.pathname !== path) {
    return;
  }
  const screenPixels = Math.ceil(window.innerWidth * window.devicePixelRatio);
  // All pictures start with the same size, so that the viewer need not wait for each of them.
  const pictures = images.map(({ url, title, original }, index) => ({
    src: url,
    // These widths are not the real ones: the browser takes the original only for more than the width of the screen.
    srcset: original && `${url} ${screenPixels}w, ${original} ${4 * screenPixels}w`,
    alt: title || `Photo ${index + 1} of ${images.length}`,
    ...size,
  }));
  const viewer = new PhotoSwipe({
    dataSource: pictures,
    index: startFrom,
    showHideAnimationType: 'fade',
    // No fade, because the viewer cannot be closed while it fades in.
    showAnimationDuration: 0,
    // A short fade, so that the member sees at once that the viewer closes.
    hideAnimationDuration: 100,
    bgOpacity: 1,
  });
  viewer.on('contentLoadImage', ({ content: { index } }) => {
    const picture = pictures[index];
    if (picture) {
      void measure(picture.src).then((found) => {
        const isOther = found.width !== picture.width || found.height !== picture.height;
        if (isOther && !viewer.isDestroying) {
          Object.assign(picture, found);
          viewer.refreshSlideContent(index);
        }
      });
    }
  });
  keepKeysFromPage(viewer);
  const closed = new Promise<void>((resolve) => {
    viewer.on('destroy', () => {
      resolve();
    });
  });
  viewer.init();
  speak(viewer);
  await closed;
}

function speak({ element }: PhotoSwipe): void {
  element?.setAttribute('aria-label', 'Photos');
  element?.setAttribute('aria-modal', 'true');
  element?.querySelector('.pswp__counter')?.setAttribute('aria-live', 'polite');
}

/** Back, Escape and the focus must reach only the viewer, not the modal under it. */
function keepKeysFromPage(viewer: PhotoSwipe): void {
  const listening = new AbortController();
  viewer.on('destroy', () => {
    listening.abort();
  });
  const { signal } = listening;
  // If modal and viewer both kept the focus, they would take it from each other for ever.
  const releaseFocus = (modal: Element) => {
    modal.classList.add(NO_FOCUS_TRAP);
    signal.addEventListener('abort', () => {
      modal.classList.remove(NO_FOCUS_TRAP);
    });
  };
  // Release all modals, because the top one may already be closing.
  document.querySelectorAll('ion-modal:not(.overlay-hidden)').forEach(releaseFocus);
  // Also release modals that open later, for example the sign-in.
  document.addEventListener(
    'ionModalWillPresent',
    ({ target }) => {
      releaseFocus(target as Element);
    },
    { signal },
  );
  // Close the viewer when a push message, a link or the end of the session opens another page.
  document.addEventListener(
    'ionViewWillLeave',
    () => {
      viewer.close();
    },
    { signal, capture: true },
  );
  document.addEventListener(
    'ionBackButton',
    (event) => {
      (event as BackButtonEvent).detail.register(BACK_BUTTON_PRIORITY, () => {
        viewer.close();
      });
    },
    { signal },
  );
  window.addEventListener(
    'keydown',
    (event) => {
      if (event.key === 'Escape') {
        event.stopPropagation();
        viewer.close();
      }
    },
    { signal, capture: true },
  );
}
