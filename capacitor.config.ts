import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.ovra.app',
  appName: 'Ovra',
  webDir: 'dist',
  // The oldest that the web build supports; an older one shows the page below instead of a blank screen.
  android: { minWebViewVersion: 120 },
  // The marketing service's kit shows push messages and hears of taps on them.
  ios: { handleApplicationNotifications: false },
  server: { errorPath: 'assets/update-web-view.html' },
  plugins: {
    // A web view would ask the server for permission before every call that carries a token.
    CapacitorHttp: { enabled: true },
    // Leaves the kits of the others out of the builds.
    SocialLogin: { providers: { google: true, facebook: false, apple: false, twitter: false } },
    // Start-up hides it once the first page is on its way.
    SplashScreen: { launchAutoHide: false, backgroundColor: '#1e22aa' },
    // Light symbols on the coloured strip that the phone project draws behind the status bar.
    SystemBars: { style: 'DARK', insetsHandling: 'native' },
  },
};

export default config;
