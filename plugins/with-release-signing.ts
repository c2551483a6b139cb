import { type ConfigPlugin, withAppBuildGradle } from 'expo/config-plugins';

const APPLY = 'apply from: "../../plugins/release-signing.gradle"';

/** Signs a release with the park's own key, and refuses to make one without. */
const withReleaseSigning: ConfigPlugin = (config) =>
  withAppBuildGradle(config, (mod) => {
    if (!mod.modResults.contents.includes(APPLY)) mod.modResults.contents += `\n${APPLY}\n`;
    return mod;
  });

export default withReleaseSigning;
