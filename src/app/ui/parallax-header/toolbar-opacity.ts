/** See-through over the picture, solid once the picture has gone. */
export function toolbarOpacity(
  scrollTop: number,
  { headerHeight, pictureHeight }: { headerHeight: number; pictureHeight: number },
): number {
  const start = 2 * headerHeight;
  // At the very top also while the picture is still to come.
  if (scrollTop <= 0 || scrollTop < start) {
    return 0;
  }
  return scrollTop < pictureHeight ? (scrollTop - start) / (pictureHeight - start) : 1;
}
