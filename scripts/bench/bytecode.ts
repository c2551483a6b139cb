import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { EMPTY_APP, exportApp } from './exports';
import { besideEmpty, type Figure } from './stage';

export async function bytecode(): Promise<Figure[]> {
  const sizes: [number, number] = [await bytecodeKb('.'), await bytecodeKb(EMPTY_APP)];
  // Worklets compiled in the build take a sixth of it, and halve the time to start.
  return [besideEmpty('Android bytecode, with 3D and map', sizes, 'KB', 3.6)];
}

async function bytecodeKb(app: string) {
  const folder = join(await exportApp(app, 'android'), '_expo/static/js/android');
  return readdirSync(folder)
    .filter((name) => name.endsWith('.hbc'))
    .reduce((sum, name) => sum + statSync(join(folder, name)).size / 1024, 0);
}
