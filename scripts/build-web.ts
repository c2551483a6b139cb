/*
 * Decides by modification times alone whether the browser build must run again: the page in the
 * output folder stands for the whole build, and one newer source or settings file is enough to
 * start the npm script.
 */
import { existsSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { run } from './run';

export const WEB_ROOT = 'dist';
const SOURCES = ['src', 'assets', 'packages/domain', 'packages/contract'];
const SETTINGS = [
  'app.config.ts',
  'package-lock.json',
  '.env',
  'metro.config.js',
  'babel.config.js',
];

/** Exports the browser build, unless the one that stands is newer than all that goes into it. */
export async function buildWeb() {
  const built = modifiedAt(join(WEB_ROOT, 'index.html'));
  const changed = Math.max(...SOURCES.map(newestIn), ...SETTINGS.map(modifiedAt));
  // Equal times build again, and so does a missing page, whose time counts as 0.
  if (built > changed) return;
  const code = await run('npm', ['run', '--silent', 'build:web'], { CI: '1' });
  if (code !== 0) throw new Error('the browser build failed');
}

const modifiedAt = (path: string) => (existsSync(path) ? statSync(path).mtimeMs : 0);

/**
 * Subfolders are among the entries, so a file deleted from one shows through the folder's own
 * time.
 */
function newestIn(folder: string): number {
  if (!existsSync(folder)) return 0;
  const entries = readdirSync(folder, { withFileTypes: true, recursive: true });
  return Math.max(0, ...entries.map((entry) => modifiedAt(join(entry.parentPath, entry.name))));
}
