export const PhotoViewerMode = { SLIDER: 'slider', ONE: 'one' } as const;
export type PhotoViewerMode = (typeof PhotoViewerMode)[keyof typeof PhotoViewerMode];

/** To be spread, with the pictures laid over it. */
export const PhotoViewerDefaults = { images: [], options: { share: false } };
