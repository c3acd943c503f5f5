import { version } from '../../package.json';
import type { BuildEnvironment } from './build-environment';

const sandbox = 'http://localhost:4300';

/** Development: everything is played by the sandbox, so no key is real. */
export const environment: BuildEnvironment = {
  production: false,
  baseUrl: sandbox,
  razorpayKey: 'sandbox',
  version,
  // Not "dev": that name switches off the socket channel and the static maps, which the sandbox plays.
  env: 'sandbox',
  GOOGLE_MAPS_API_KEY: 'sandbox',
  googleMapsIosKey: '',
  staticMapsUrl: sandbox,
  sentryDSN: '',
  mixPanelToken: '',
  zohoSalesIQKeys: { androidAppKey: '', iosAppKey: '', androidAccessKey: '', iosAccessKey: '' },
  googleClientIds: { web: '', ios: '' },
  imageUrlBase: `${sandbox}/image/upload/`,
  websiteUrl: sandbox,
};
