import { resolve } from 'node:path';
import { run } from '../run';

export const EMPTY_APP = 'scripts/bench/empty-app';

/** A phone's bundle must name a server; a browser's asks the page that served it. */
const PLATFORMS = {
  web: { flags: [], settings: {} },
  // As Gradle builds a release: the debug tables go to the source map, not into the bytecode.
  android: {
    flags: ['--source-maps'],
    settings: { EXPO_PUBLIC_API_URL: 'https://park.example/api' },
  },
};

/** Answers with the folder of the export. */
export async function exportApp(folder: string, platform: keyof typeof PLATFORMS) {
  const out = resolve(folder === EMPTY_APP ? '.cache/bench/empty' : '.cache/bench/tavo', platform);
  const { flags, settings } = PLATFORMS[platform];
  const args = ['expo', 'export', '-p', platform, '--output-dir', out, ...flags];
  if ((await run('npx', args, settings, folder)) !== 0)
    throw new Error(`${folder} can't be exported`);
  return out;
}
