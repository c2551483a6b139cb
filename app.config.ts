import type { ExpoConfig } from 'expo/config';

const NIGHT = '#0b0b0c';
const ACCENT = '#4ee2f5';

/** Built in, each under the name that the texts use: loaded later, Android draws bold by itself. */
const OUTFIT = { 300: 'Light', 400: 'Regular', 500: 'Medium', 600: 'SemiBold', 700: 'Bold' };
const fonts = Object.entries(OUTFIT).map(([weight, name]) => {
  const face = `${weight}${name}`;
  const path = `./node_modules/@expo-google-fonts/outfit/${face}/Outfit_${face}.ttf`;
  return {
    fontFamily: `Outfit_${face}`,
    fontDefinitions: [{ path, weight: Number(weight) }],
  };
});

/** A setting of the build; docs/release.md lists them. */
function setting(name: string, form: RegExp, inDevelopment: string): string {
  const value = process.env[name] || inDevelopment;
  if (!form.test(value))
    throw new Error(`${name} must look like ${inDevelopment}, not "${value}".`);
  return value;
}

const config: ExpoConfig = {
  name: 'ТАВО',
  slug: 'tavo',
  scheme: 'tavo',
  version: setting('TAVO_VERSION_NAME', /^\d{1,3}(\.\d{1,4}){1,3}$/, '1.0.0'),
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  backgroundColor: NIGHT,
  icon: './assets/brand/icon.png',
  android: {
    package: 'app.tavo.park',
    versionCode: Number(setting('TAVO_VERSION_CODE', /^[1-9]\d{0,8}$/, '1')),
    allowBackup: false,
    // Optional: without it the app runs, and has no Firebase token.
    googleServicesFile: process.env.TAVO_GOOGLE_SERVICES_FILE || undefined,
    permissions: ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'],
    // The template and libraries ask for these. Photos come and go through the system's pickers,
    // and it is the system that vibrates for a key or a push.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.WRITE_EXTERNAL_STORAGE',
      'android.permission.VIBRATE',
    ],
    adaptiveIcon: {
      foregroundImage: './assets/brand/adaptive-icon.png',
      monochromeImage: './assets/brand/monochrome-icon.png',
      backgroundColor: ACCENT,
    },
  },
  web: { bundler: 'metro', output: 'single', lang: 'ru', favicon: './assets/brand/favicon.png' },
  plugins: [
    ['expo-router', { sitemap: false }],
    ['expo-font', { android: { fonts } }],
    [
      'expo-splash-screen',
      // As wide as fits into the circle that Android cuts out of it.
      { image: './assets/brand/splash.png', imageWidth: 160, backgroundColor: NIGHT },
    ],
    // Its strip takes the app's own background, in either look.
    ['expo-navigation-bar', { enforceContrast: false }],
    ['expo-secure-store', { configureAndroidBackup: false }],
    'expo-location',
    ['expo-image-picker', { cameraPermission: false, microphonePermission: false }],
    [
      'expo-notifications',
      { icon: './assets/brand/notification-icon.png', color: ACCENT, defaultChannel: 'tavo' },
    ],
    'expo-background-task',
    '@maplibre/maplibre-react-native',
    './plugins/with-gradle-settings.ts',
    './plugins/with-http-client.ts',
    './plugins/with-https-only.ts',
    './plugins/with-lasting-window.ts',
    './plugins/with-left-to-right.ts',
    './plugins/with-no-backup.ts',
    './plugins/with-notices.ts',
    './plugins/with-release-signing.ts',
  ],
};

export default config;
