const HERMESC = {
  darwin: 'osx-bin/hermesc',
  linux: 'linux64-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
}[process.platform];

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: [['react-native-worklets/plugin', isWeb ? forBrowser() : forPhone()]],
  };
};

/** A browser runs worklets as plain functions; their source text would only weigh on it. */
const forBrowser = () => ({ omitNativeOnlyData: true });

/** Left as text, each worklet would be compiled at every start of a release, and cost half a MB. */
function forPhone() {
  // Resolved here: if only the plugin missed it, it would go back to text.
  const hermesc = require.resolve(`hermes-compiler/hermesc/${HERMESC}`);
  return { hermesBytecode: true, getHBCBinary: () => hermesc };
}
