export const PhotoViewerMode = { SLIDER: 'slider', ONE: 'one' } as const;
export type PhotoViewerMode = (typeof PhotoViewerMode)[keyof typeof PhotoViewerMode];
