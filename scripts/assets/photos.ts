/*
 * Turns photo descriptions into WebP files. Given exactly one name, it traces, develops and
 * encodes that photo in this process. Given several names or none, it starts this same script once
 * for each photo with a single name, so that each child process takes the first path.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { dirname } from 'node:path';
import { run } from '../run';
import { type Photo, PHOTOS } from './photo-list';
import { aim } from './render/camera';
import { develop } from './render/develop';
import { expose } from './render/expose';
import { newFilm } from './render/film';
import { toWebp } from './webp';

// Takes the photos of the bikes, or only those that are named. The light is traced ray by ray: a
// photo keeps a processor busy for some minutes, so each gets a process of its own.

const THUMB = [240, 320] as const;

async function take({ file, size, samples, scene, camera, exposure, quality, thumbFrom }: Photo) {
  const [width, height] = size;
  const film = newFilm(width, height);
  expose(scene(), aim(camera, width / height), film, samples);
  const pixels = develop(film, exposure);

  const cuts = [{ top: 0, height, size, quality }];
  // `files` and `cuts` grow in step: the picture made from cut `i` is written to file `i`.
  const files = [file];
  if (thumbFrom !== undefined) {
    // Full width at the thumbnail's 3:4 shape: in a photo 1200 by 2000, a `thumbFrom` of 0.25 cuts
    // 1600 rows from row 500.
    const shape = { top: height * thumbFrom, height: (width * THUMB[1]) / THUMB[0] };
    cuts.push({ ...shape, size: THUMB, quality: 0.8 });
    files.push(file.replace('.webp', '-thumb.webp'));
  }
  mkdirSync(dirname(file), { recursive: true });
  const pictures = await toWebp({ pixels, size }, cuts);
  pictures.forEach((picture, i) => writeFileSync(files[i]!, picture));
}

async function takeAll(names: readonly string[]): Promise<number> {
  const waiting = [...names];
  let failures = 0;
  const work = async () => {
    // Nothing is awaited between taking a name and starting on it, so no two workers get the same
    // one.
    for (let name = waiting.shift(); name; name = waiting.shift()) {
      const code = await run('npx', ['tsx', 'scripts/assets/photos.ts', name]);
      if (code !== 0) failures += 1;
      console.log(`${name}: ${code === 0 ? 'taken' : 'failed'}`);
    }
  };
  await Promise.all(Array.from({ length: availableParallelism() }, work));
  return failures;
}

async function main(names: readonly string[]) {
  // Every name is checked before any photo starts.
  const unknown = names.filter((name) => !PHOTOS[name]);
  if (unknown.length > 0) throw new Error(`no photo is called ${unknown.join(', ')}`);
  const only = names.length === 1 ? PHOTOS[names[0]!] : undefined;
  if (only) return take(only);
  process.exitCode = await takeAll(names.length > 0 ? names : Object.keys(PHOTOS));
}

void main(process.argv.slice(2));
