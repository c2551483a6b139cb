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
// In the browser build src/routes.web.ts says which routes come with the first download.
const webRoutes = path.join(__dirname, 'src/routes.web.ts');
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && !context.dev && name === 'expo-router/_ctx'
    ? { type: 'sourceFile', filePath: webRoutes }
    : context.resolveRequest(context, name, platform);
module.exports = config;
