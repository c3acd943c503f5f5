import { toolbarOpacity } from './toolbar-opacity';

it.each([
  // The columns: scrolled, header and picture (in pixels), then the expected opacity.
  [100, 56, 280, 0],
  [196, 56, 280, 0.5],
  [280, 56, 280, 1],
  // The header is too high for the picture, so the toolbar appears without fading.
  [299, 150, 280, 0],
  [300, 150, 280, 1],
  // The picture has not loaded yet.
  [0, 0, 0, 0],
])(
  'the toolbar appears only after two header heights: opacity $3 after scrolling $0 px (header: $1 px, picture: $2 px)',
  (scrolled, header, picture, opacity) => {
    const measure = () => ({ headerHeight: header, pictureHeight: picture });
    expect(toolbarOpacity(scrolled, measure)).toBe(opacity);
  },
);
