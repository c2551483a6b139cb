const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// Russian letters as they are: escaped, each would take three times its size.
config.transformer.minifierConfig.output = {
  ...config.transformer.minifierConfig.output,
  ascii_only: false,
};
// A module runs when it's first needed, not when the app starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });
module.exports = config;
