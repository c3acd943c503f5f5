/** What a Google account tells of its owner. */
export interface GoogleProfile {
  displayName?: string;
  email: string;
  userId: string;
  accessToken: string;
  imageUrl?: string;
}
