import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.ovra.app',
  appName: 'Ovra',
  webDir: 'dist',
  // The oldest web view that the app supports. An older one shows the page at `errorPath`, not a blank screen.
  android: { minWebViewVersion: 120 },
  // The marketing service's kit handles push messages instead of Capacitor.
  ios: { handleApplicationNotifications: false },
  server: { errorPath: 'assets/update-web-view.html' },
  plugins: {
    // Sends API calls through native code, because the web view would add preflight requests.
    CapacitorHttp: { enabled: true },
    // `false` leaves a provider's kit out of the build.
    SocialLogin: { providers: { google: true, facebook: false, apple: false, twitter: false } },
    // The app hides the splash screen itself. It must not fade out, because Android 12 can then crash on a member who
    // leaves the app during the start and comes back.
    SplashScreen: { launchAutoHide: false, launchFadeOutDuration: 0, backgroundColor: '#1e22aa' },
    // Light symbols, because the area behind the status bar is dark blue.
    SystemBars: { style: 'DARK', insetsHandling: 'native' },
  },
};

export default config;
