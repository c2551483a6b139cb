const { readFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

/** A phone has no page whose server it could ask, and a release sends nothing in the clear. */
function requireServer() {
  if (/^https:\/\/[^/\s]+/.test(process.env.EXPO_PUBLIC_API_URL ?? '')) return;
  throw new Error(
    "A release needs the park's server: set EXPO_PUBLIC_API_URL to its https address, like https://park.example/api.",
  );
}

const config = getDefaultConfig(__dirname);
// Russian letters as they are: escaped, each would take three times its size.
config.transformer.minifierConfig.output = {
  ...config.transformer.minifierConfig.output,
  ascii_only: false,
};
config.transformer.getTransformOptions = async (_entries, { dev, platform }) => {
  // Every bundle passes here, whether Gradle or `expo export` asks for it.
  if (platform === 'android' && !dev) requireServer();
  // A module runs when it's first needed, not when the app starts.
  return { transform: { inlineRequires: true } };
};
// The settings and the app's config are written into the code, and Metro's cache knows of neither.
config.cacheVersion = JSON.stringify([
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
  readFileSync(path.join(__dirname, 'app.config.ts'), 'utf8'),
]);
// The browser build says itself what comes with the first download, and how the rest follows.
const webLoading = new Map([
  ['expo-router/_ctx', path.join(__dirname, 'src/routes.web.ts')],
  [config.transformer.asyncRequireModulePath, path.join(__dirname, 'src/late-import.web.ts')],
]);
// All of three would come with any part of it.
const three = path.join(__dirname, 'src/platform/gl/three.ts');
config.resolver.resolveRequest = (context, name, platform) => {
  if (name === 'three') return { type: 'sourceFile', filePath: three };
  return platform === 'web' && !context.dev && webLoading.has(name)
    ? { type: 'sourceFile', filePath: webLoading.get(name) }
    : context.resolveRequest(context, name, platform);
};
config.resolver.assetExts.push('bin', 'glb');
module.exports = config;
