/*
 * Bundles the 3D code in memory, once with a phone's file extensions and once with a browser's,
 * and expects no complaint. The plugin swaps `three` for the app's own selection, so a name
 * missing there comes to light.
 */
import { build, type Plugin } from 'esbuild';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';

const OURS = fileURLToPath(new URL('./three.ts', import.meta.url));

/** Metro hands out `undefined` for a name that a module doesn't have; esbuild says so. */
const asInTheApp: Plugin = {
  name: 'as in the app',
  setup({ onResolve }) {
    // This must come first: the next rule would mark a bare `three` as external and leave its
    // names unchecked.
    onResolve({ filter: /^three$/ }, () => ({ path: OURS }));
    onResolve({ filter: /^[^.]/ }, ({ path, kind }) => {
      const isFollowed = kind === 'entry-point' || /^(three|@)\//.test(path);
      return isFollowed ? undefined : { path, external: true };
    });
  },
};

it.each([
  ['phone', ['.tsx', '.ts', '.js']],
  ['browser', ['.web.tsx', '.web.ts', '.tsx', '.ts', '.js']],
])('has all that the 3D code and its addons import, on a %s', async (_, resolveExtensions) => {
  const { errors, warnings } = await build({
    entryPoints: ['src/features/content/bike-3d/scene/late-code.ts'],
    bundle: true,
    write: false,
    format: 'esm',
    logLevel: 'silent',
    loader: { '.glb': 'empty', '.png': 'empty', '.webp': 'empty' },
    resolveExtensions,
    plugins: [asInTheApp],
  });
  // Warnings alone don't make the build fail, so they are compared too.
  expect([...errors, ...warnings]).toEqual([]);
});
