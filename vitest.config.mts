import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const src = fileURLToPath(new URL('./src', import.meta.url));

// Tests see the browser's half of each platform pair; native modules can't load in Node.
const extensions = [
  '.web.tsx',
  '.web.ts',
  '.web.js',
  '.tsx',
  '.ts',
  '.mjs',
  '.js',
  '.jsx',
  '.json',
];

export default defineConfig({
  resolve: { alias: { '@': src }, extensions },
  // The 3D models: a component's test that takes long enough begins to load them.
  assetsInclude: ['**/*.glb', '**/*.bin'],
  define: { __DEV__: 'false' },
  test: {
    // Forks, since a test may set process.env.TZ, which threads ignore.
    pool: 'forks',
    isolate: false,
    restoreMocks: true,
    // Only a failure waits so long; a busy machine needs it.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    projects: [
      {
        extends: true,
        test: {
          name: 'rules',
          environment: 'node',
          include: ['{packages,src,scripts}/**/*.test.ts'],
        },
      },
      {
        extends: true,
        resolve: { alias: { 'react-native': 'react-native-web' }, mainFields: ['module', 'main'] },
        test: {
          name: 'components',
          environment: 'happy-dom',
          // Each file puts stand-ins of its own in place of the libraries.
          isolate: true,
          include: ['src/**/*.test.tsx'],
          server: { deps: { inline: [/react-native/, /expo/, /@gorhom/] } },
        },
      },
    ],
  },
});
