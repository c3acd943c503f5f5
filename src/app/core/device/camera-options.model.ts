export const CameraSource = { PHOTOS: 'PHOTOS', CAMERA: 'CAMERA' } as const;
export type CameraSource = (typeof CameraSource)[keyof typeof CameraSource];

export interface CameraOptions {
  allowEditing: boolean;
  /** In percent. */
  quality: number;
  width: number;
  height: number;
  resultType: 'dataUrl';
  source: CameraSource;
}

export interface Photo {
  /** Nothing when the member took none. */
  dataUrl?: string;
}
