export interface HeaderMeasures {
  /** Twice the height of the page header. */
  offset: number;
  pictureHeight: number;
}

/** See-through over the picture, solid once the picture has gone. */
export function toolbarOpacity(scrollTop: number, { offset, pictureHeight }: HeaderMeasures): number {
  if (scrollTop < offset) {
    return 0;
  }
  return scrollTop < pictureHeight ? (scrollTop - offset) / (pictureHeight - offset) : 1;
}
