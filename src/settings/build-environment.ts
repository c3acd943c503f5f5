/** The one configuration of the app, compiled into each build. */
export interface BuildEnvironment {
  production: boolean;
  /** The API server, without a closing slash. */
  baseUrl: string;
  razorpayKey: string;
  version: string;
  /** "prod" and "dev" have a meaning of their own; any other name is a test environment. */
  env: string;
  /** For the pictures of maps. */
  GOOGLE_MAPS_API_KEY: string;
  /** For the map of an iPhone; that of Android has its key in the phone project. */
  googleMapsIosKey: string;
  /** Draws the pictures of maps. */
  staticMapsUrl: string;
  sentryDSN: string;
  mixPanelToken: string;
  /** Empty in a build without a live chat. */
  zohoSalesIQKeys: {
    androidAppKey: string;
    iosAppKey: string;
    androidAccessKey: string;
    iosAccessKey: string;
  };
  /** Who the app is to Google's sign-in; a phone needs them. */
  googleClientIds: { web: string; ios: string };
  /** The image CDN, ending in "image/upload/". */
  imageUrlBase: string;
  /** The public website, which holds the terms and the privacy policy. */
  websiteUrl: string;
}
