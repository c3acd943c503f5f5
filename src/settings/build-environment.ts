/** The app's settings, which are compiled into each build. */
export interface BuildEnvironment {
  production: boolean;
  /** The API server, without a closing slash. */
  baseUrl: string;
  razorpayKey: string;
  version: string;
  /** Only the names "prod" and "dev" change what the app does. */
  env: string;
  /** For the pictures of maps. */
  GOOGLE_MAPS_API_KEY: string;
  /** For maps on an iPhone. Android has its own key, `OVRA_GOOGLE_MAPS_ANDROID_KEY`. */
  googleMapsIosKey: string;
  /** The server that draws the pictures of maps. */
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
  /** The app's ids at Google, for signing up with a Google account. Only phones need them. */
  googleClientIds: { web: string; ios: string };
  /** The app's number in Apple's App Store. Only iPhones need it. */
  appStoreId: string;
  /** The image CDN, ending in "image/upload/". */
  imageUrlBase: string;
  /** The public website, which holds the terms and the privacy policy. */
  websiteUrl: string;
}
