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
  /** Undefined if the member has not taken or chosen a photo. */
  dataUrl?: string;
}
