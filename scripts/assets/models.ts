/*
 * Builds the bike's mesh and writes it under `assets` with its textures, then has two pages run in
 * a browser for the still and the emblem. The maps come first because the mesh takes its texture
 * coordinates from them.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { decodeBikeMesh } from '../../src/features/content/bike-3d/bike-mesh';
import { LINES } from './bike/lines';
import { surfacesOf } from './bike/materials';
import { coarseMesh } from './models/coarse-mesh';
import { madeInBrowser } from './models/in-browser';
import { patchMaps, sticker } from './models/maps';
import { encodeBikeMesh } from './models/mesh-file';
import { showroomBike } from './models/showroom-bike';

// Makes all that the 3D views show: the U5 with its maps, stickers and still, and the emblem.

const TRIANGLES = 30_000;

function save(file: string, bytes: Buffer) {
  writeFileSync(`assets/${file}`, bytes);
  console.log(`${file}: ${Math.ceil(bytes.length / 1024)} KB`);
}

async function main() {
  mkdirSync('assets/models', { recursive: true });
  const maps = patchMaps(surfacesOf(LINES.u5.colors));
  const mesh = encodeBikeMesh(await coarseMesh(showroomBike(), maps.uvOf, TRIANGLES));
  // Reads the encoded bytes back, so the count is of what is saved, not of what was asked for. The
  // copy matters: a Buffer's own `buffer` may be a larger shared pool.
  const { indices } = decodeBikeMesh(Uint8Array.from(mesh).buffer);
  console.log(`the bike has ${indices.length / 3} triangles`);

  save('models/bike-u5-q.bin', mesh);
  save('bike/bike-u5-diffuse.png', maps.diffuse);
  save('bike/bike-u5-normal.png', maps.normal);
  save('bike/bike-u5-orm.png', maps.orm);
  save('bike/bike-u5-sticker-left.png', sticker(0));
  // The app throws this one two centimetres behind the panel's middle.
  save('bike/bike-u5-sticker-right.png', sticker(-0.02));
  // The page's bundle takes in model and image files from the disk, so they have to be saved
  // before this.
  save('bike/bike-u5-still.webp', await madeInBrowser('scripts/assets/models/still.page.ts'));
  save('models/tavo-emblem.glb', await madeInBrowser('scripts/assets/models/emblem.page.ts'));
}

void main();
