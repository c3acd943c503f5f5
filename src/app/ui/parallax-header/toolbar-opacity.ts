/** See-through over the picture, solid once the picture has gone. */
export function toolbarOpacity(
  scrollTop: number,
  measure: () => { headerHeight: number; pictureHeight: number },
): number {
  // A page that only opens need not be laid out for it.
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
