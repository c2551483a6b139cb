import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

/** The texts are Russian whatever the phone's language; mirrored, the keypad would read 3 2 1. */
const withLeftToRight: ConfigPlugin = (config) =>
  withAndroidManifest(config, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    application.$['android:supportsRtl'] = 'false';
    // Else a library that says otherwise would fail the merge of the manifests.
    const replaced = new Set(application.$['tools:replace']?.split(',')).add('android:supportsRtl');
    application.$['tools:replace'] = [...replaced].join(',');
    return mod;
  });

export default withLeftToRight;
