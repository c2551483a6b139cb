const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// Russian letters as they are: escaped, each would take three times its size.
config.transformer.minifierConfig.output = {
  ...config.transformer.minifierConfig.output,
  ascii_only: false,
};
module.exports = config;
