import { version } from '../../package.json';
import type { BuildEnvironment } from './build-environment';

/** From `angular.json`, or from `npm start` if another port was chosen. */
declare const SANDBOX_PORT: number;

const sandbox = `http://localhost:${SANDBOX_PORT}`;

/** For development. The sandbox replaces all services, so no real keys are needed. */
export const environment: BuildEnvironment = {
  production: false,
  baseUrl: sandbox,
  razorpayKey: 'sandbox',
  version,
  // Not "dev", because that name switches off the socket channel, which the sandbox has too.
  env: 'sandbox',
  GOOGLE_MAPS_API_KEY: 'sandbox',
  googleMapsIosKey: '',
  staticMapsUrl: sandbox,
  sentryDSN: '',
  mixPanelToken: '',
  zohoSalesIQKeys: { androidAppKey: '', iosAppKey: '', androidAccessKey: '', iosAccessKey: '' },
  googleClientIds: { web: '', ios: '' },
  appStoreId: '',
  imageUrlBase: `${sandbox}/image/upload/`,
  websiteUrl: sandbox,
};
