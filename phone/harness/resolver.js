const resolve = require('react-native-worklets/jest/resolver.js');

/** As Metro does: a package's `react-native` entry before its `main`. */
function packageFilter(manifest) {
  if (manifest.name === 'react-native') return { ...manifest, exports: undefined };
  const entry = manifest['react-native'];
  return typeof entry === 'string' ? { ...manifest, main: entry } : manifest;
}

module.exports = (request, options) => resolve(request, { ...options, packageFilter });
