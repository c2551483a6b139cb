const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The libraries are those of the app that it is measured against.
config.watchFolders = [path.resolve(__dirname, '../../..')];
module.exports = config;
