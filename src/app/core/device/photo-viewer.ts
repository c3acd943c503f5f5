import PhotoSwipe from 'photoswipe';

import { loadStyles } from './lazy-styles';

/** The viewer lays a picture out by its own measures, which only the loaded picture knows. */
async function measure(url: string): Promise<{ src: string; width: number; height: number }> {
  const picture = new Image();
  picture.src = url;
  await picture.decode().catch(() => undefined);
  return {
    src: url,
    width: picture.naturalWidth || window.innerWidth,
    height: picture.naturalHeight || window.innerHeight,
  };
}

export async function openPhotoViewer(
  images: readonly { url: string; title: string }[],
  startFrom: number,
): Promise<void> {
  await loadStyles('photo-viewer');
  const pictures = await Promise.all(
    images.map(async ({ url, title }) => ({ ...(await measure(url)), alt: title })),
  );
  new PhotoSwipe({ dataSource: pictures, index: startFrom, showHideAnimationType: 'fade' }).init();
}
