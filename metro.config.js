const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// Russian letters as they are: escaped, each would take three times its size.
config.transformer.minifierConfig.output = {
  ...config.transformer.minifierConfig.output,
  ascii_only: false,
};
// A module runs when it's first needed, not when the app starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });
// The browser build says itself what comes with the first download, and how the rest follows.
const webLoading = new Map([
  ['expo-router/_ctx', path.join(__dirname, 'src/routes.web.ts')],
  [config.transformer.asyncRequireModulePath, path.join(__dirname, 'src/late-import.web.ts')],
]);
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && !context.dev && webLoading.has(name)
    ? { type: 'sourceFile', filePath: webLoading.get(name) }
    : context.resolveRequest(context, name, platform);
module.exports = config;
