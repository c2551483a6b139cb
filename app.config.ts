import type { ExpoConfig } from 'expo/config';

const NIGHT = '#0b0b0c';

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

const config: ExpoConfig = {
  name: 'ТАВО',
  slug: 'tavo',
  scheme: 'tavo',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  backgroundColor: NIGHT,
  icon: './assets/brand/icon.png',
  android: {
    package: 'app.tavo.park',
    versionCode: 1,
    permissions: ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'],
    adaptiveIcon: {
      foregroundImage: './assets/brand/adaptive-icon.png',
      monochromeImage: './assets/brand/monochrome-icon.png',
      backgroundColor: '#4ee2f5',
    },
  },
  web: { bundler: 'metro', output: 'single', lang: 'ru', favicon: './assets/brand/favicon.png' },
  plugins: [
    'expo-router',
    ['expo-font', { android: { fonts } }],
    [
      'expo-splash-screen',
      // As wide as fits into the circle that Android cuts out of it.
      { image: './assets/brand/splash.png', imageWidth: 160, backgroundColor: NIGHT },
    ],
    // Its strip takes the app's own background, in either look.
    ['expo-navigation-bar', { enforceContrast: false }],
    'expo-secure-store',
    'expo-location',
  ],
};

export default config;
