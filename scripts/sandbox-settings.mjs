/** Returns the settings for a build that uses the sandbox on `port` as its server. */
export function sandboxSettings(port) {
  const sandbox = `http://localhost:${port}`;
  return {
    OVRA_BASE_URL: sandbox,
    OVRA_IMAGE_URL_BASE: `${sandbox}/image/upload/`,
    OVRA_WEBSITE_URL: sandbox,
    OVRA_STATIC_MAPS_URL: sandbox,
    OVRA_RAZORPAY_KEY: 'sandbox',
    OVRA_GOOGLE_MAPS_API_KEY: 'sandbox',
    OVRA_SENTRY_DSN: 'sandbox',
    OVRA_MIXPANEL_TOKEN: 'sandbox',
    OVRA_CHAT_ANDROID_APP_KEY: 'sandbox',
    OVRA_CHAT_IOS_APP_KEY: 'sandbox',
    OVRA_CHAT_ANDROID_ACCESS_KEY: 'sandbox',
    OVRA_CHAT_IOS_ACCESS_KEY: 'sandbox',
  };
}
