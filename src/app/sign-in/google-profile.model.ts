/** What Google tells the app about the member. */
export interface GoogleProfile {
  displayName?: string;
  email: string;
  userId: string;
  accessToken: string;
  imageUrl?: string;
}
