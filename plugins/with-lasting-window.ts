import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

/** What the rider changes in the system's settings, besides the template's own list. */
const CHANGES = ['fontScale', 'density', 'locale', 'layoutDirection', 'fontWeightAdjustment'];

/**
 * React Native applies these in place. Else Android would make the window anew, and in a new one no
 * photo can be picked or saved until the app is closed.
 */
const withLastingWindow: ConfigPlugin = (config) =>
  withAndroidManifest(config, (mod) => {
    const { $: window } = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    const changes = new Set([...(window['android:configChanges']?.split('|') ?? []), ...CHANGES]);
    window['android:configChanges'] = [...changes].join('|');
    return mod;
  });

export default withLastingWindow;
