const preset = require('jest-expo/android/jest-preset');

/** @type {import('jest').Config} */
module.exports = {
  preset: 'jest-expo/android',
  rootDir: '..',
  roots: ['<rootDir>/phone'],
  testMatch: ['**/*.phone.ts'],
  testEnvironment: '<rootDir>/phone/harness/environment.ts',
  resolver: '<rootDir>/phone/harness/resolver.js',
  setupFilesAfterEnv: ['<rootDir>/phone/stand-ins.ts', '<rootDir>/phone/harness/set-up.ts'],
  // As in metro.config.js.
  moduleNameMapper: { '^three$': '<rootDir>/src/platform/gl/three.ts' },
  transform: {
    '/node_modules/three/.*\\.js$|\\.(bin|glb)$': '<rootDir>/phone/harness/transform-3d.js',
    '\\.[jt]sx?$': [
      'babel-jest',
      {
        caller: { name: 'metro', bundler: 'metro', platform: 'android' },
        // Without it a sheet behind `import()` never comes, and nothing says so.
        plugins: ['dynamic-import-node'],
      },
    ],
  },
  // Libraries that are published for Metro only.
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('.pnpm|', '.pnpm|@gorhom|@shopify|@maplibre|react-freeze|three|'),
  ),
  cacheDirectory: '<rootDir>/.cache/jest',
  maxWorkers: 2,
  testTimeout: 180_000,
  watchPlugins: [],
};
