import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { type ConfigPlugin, withDangerousMod } from 'expo/config-plugins';

const NOTICE = /^(licen[cs]e|copying|notice)/i;

interface PackageJson {
  name: string;
  version: string;
  license?: string;
  dependencies?: Record<string, string>;
}

const packageIn = (folder: string) =>
  JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8')) as PackageJson;

/** Looks where Node would: beside the package that needs it, then further up. */
function locate(name: string, from: string): string | null {
  const folder = join(from, 'node_modules', name);
  if (existsSync(join(folder, 'package.json'))) return folder;
  return dirname(from) === from ? null : locate(name, dirname(from));
}

/** With all that they need in turn, building tools too: more than ships, never less. */
function dependenciesOf(folder: string, found = new Set<string>()): Set<string> {
  for (const name of Object.keys(packageIn(folder).dependencies ?? {})) {
    const dependency = locate(name, folder);
    if (dependency === null || found.has(dependency)) continue;
    found.add(dependency);
    dependenciesOf(dependency, found);
  }
  return found;
}

function noticeIn(folder: string): string {
  const files = readdirSync(folder, { withFileTypes: true })
    .filter((entry) => entry.isFile() && NOTICE.test(entry.name))
    .map(({ name }) => readFileSync(join(folder, name), 'utf8').trim());
  return files.join('\n\n') || `Licence: ${packageIn(folder).license ?? 'not stated'}`;
}

/** The notices of all packages that the app at `projectRoot` is made of; equal ones stand once. */
export function noticesOf(projectRoot: string): string {
  const owners = new Map<string, Set<string>>();
  for (const folder of dependenciesOf(projectRoot)) {
    const { name, version } = packageIn(folder);
    const notice = noticeIn(folder);
    owners.set(notice, (owners.get(notice) ?? new Set()).add(`${name} ${version}`));
  }
  return [...owners]
    .map(([notice, names]) => `${[...names].sort().join(', ')}\n\n${notice}\n`)
    .sort()
    .join(`\n${'-'.repeat(80)}\n\n`);
}

/** MIT, BSD and the font's licence want their notices in every copy: they go into the APK. */
const withNotices: ConfigPlugin = (config) =>
  withDangerousMod(config, [
    'android',
    async (mod) => {
      const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/assets');
      await mkdir(folder, { recursive: true });
      await writeFile(join(folder, 'notices.txt'), noticesOf(mod.modRequest.projectRoot));
      return mod;
    },
  ]);

export default withNotices;
