const { pathToFileURL } = require('node:url');
const { transformSync } = require('esbuild');

/** A model is its file's address; three, which Babel would chew on for a minute, goes by esbuild. */
exports.process = (source, path) =>
  path.endsWith('.js')
    ? transformSync(source, { format: 'cjs' })
    : { code: `module.exports = ${JSON.stringify(pathToFileURL(path).href)};` };
