/** Returns 0 (transparent) over the picture. Rises to 1 (solid) while the picture scrolls away. */
export function toolbarOpacity(
  scrollTop: number,
  measure: () => { headerHeight: number; pictureHeight: number },
): number {
  // Do not measure at the top of the page, because that would slow down its opening.
  if (scrollTop <= 0) {
    return 0;
  }
  const { headerHeight, pictureHeight } = measure();
  const start = 2 * headerHeight;
  if (scrollTop < start) {
    return 0;
  }
  return scrollTop < pictureHeight ? (scrollTop - start) / (pictureHeight - start) : 1;
}
