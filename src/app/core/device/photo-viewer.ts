import type { BackButtonEvent } from '@ionic/core';
import PhotoSwipe from 'photoswipe';

import { loadStyles } from './lazy-styles';

interface Size {
  width: number;
  height: number;
}

/** Above open modals: the phone's back button closes the viewer alone. */
const BACK_BUTTON_PRIORITY = 200;

/** In milliseconds. A viewer that waited for a slow picture would open over a page that the member went on to. */
const LONGEST_WAIT = 300;

/** The framework's mark of an overlay that lets the focus go. */
const NO_FOCUS_TRAP = 'ion-disable-focus-trap';

const screenSize = (): Size => ({ width: window.innerWidth, height: window.innerHeight });

/** At least as wide as the screen: the viewer never draws a picture larger than it is said to be. */
async function measure(url: string): Promise<Size> {
  const picture = new Image();
  picture.src = url;
  await picture.decode().catch(() => undefined);
  const { naturalWidth: width, naturalHeight: height } = picture;
  const scale = Math.max(1, window.innerWidth / width);
  return width && height ? { width: width * scale, height: height * scale } : screenSize();
}

/** Resolves when the member has closed it, or has left the page of that path before it could open. */
export async function openPhotoViewer(
  images: readonly { url: string; title: string }[],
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
  // The others pass for the same shape until they are there, or the tap would wait for all of them.
  const pictures = images.map(({ url, title }, index) => ({
    src: url,
    alt: title || `Photo ${index + 1} of ${images.length}`,
    ...size,
  }));
  const viewer = new PhotoSwipe({
    dataSource: pictures,
    index: startFrom,
    showHideAnimationType: 'fade',
    // While it fades in it cannot be closed.
    showAnimationDuration: 0,
    // Whoever goes back sees at once that it worked.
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

/** What closes the viewer must not also close the modal beneath it, which lets it have the focus. */
function keepKeysFromPage(viewer: PhotoSwipe): void {
  const listening = new AbortController();
  viewer.on('destroy', () => {
    listening.abort();
  });
  const { signal } = listening;
  // Two that hold the focus would hand it to each other for ever.
  const releaseFocus = (modal: Element) => {
    modal.classList.add(NO_FOCUS_TRAP);
    signal.addEventListener('abort', () => {
      modal.classList.remove(NO_FOCUS_TRAP);
    });
  };
  // The one on top may be closing already.
  document.querySelectorAll('ion-modal:not(.overlay-hidden)').forEach(releaseFocus);
  // A sign-in may open meanwhile.
  document.addEventListener(
    'ionModalWillPresent',
    ({ target }) => {
      releaseFocus(target as Element);
    },
    { signal },
  );
  // A message, or the end of the session, leads to another page.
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
