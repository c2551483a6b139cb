import { type ConfigPlugin, withGradleProperties } from 'expo/config-plugins';

const SETTINGS = {
  // The template's memory ends many a first build in the release's lint.
  'org.gradle.jvmargs': '-Xmx4g -XX:MaxMetaspaceSize=1g',
  // Riders load the whole file over mobile data at each required update: no code for emulators, and
  // the rest compressed.
  reactNativeArchitectures: 'armeabi-v7a,arm64-v8a',
  'expo.useLegacyPackaging': 'true',
};

const withGradleSettings: ConfigPlugin = (config) =>
  withGradleProperties(config, (mod) => {
    const others = mod.modResults.filter(
      (line) => line.type !== 'property' || !(line.key in SETTINGS),
    );
    const ours = Object.entries(SETTINGS).map(([key, value]) => ({
      type: 'property' as const,
      key,
      value,
    }));
    mod.modResults = [...others, ...ours];
    return mod;
  });

export default withGradleSettings;
