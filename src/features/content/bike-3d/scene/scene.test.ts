/*
 * Runs the loaders and stages on the real mesh files, with pictures that are empty textures or
 * fail by name. The loaders' cache lives as long as the module, so it carries over from test to
 * test, while the mocks are set up anew for each.
 */
import { readFileSync } from 'node:fs';
import { Box3, type Mesh, Texture, Vector3 } from 'three';
import { beforeEach, expect, it, vi } from 'vitest';
import { glFiles } from '@/platform/gl/gl-files';
import { LOGO_RATIO } from '@/ui/brand/logo-art';
import type { BikeModel } from '../bike-models';
import { createEmblemStage } from './emblem-stage';
import { loadBike, loadModel } from './loaders';
import { createSticker } from './sticker';

/** In a browser a built-in file is its address. */
const asset = (path: string) => path as unknown as number;
const SIDE = {
  position: [-0.125, 0.53, -0.19],
  normal: [-1, 0, 0],
  size: [0.26, 0.29],
  depth: 0.1,
} as const;

/**
 * The first of the two decals has no picture and the second has one, so a loaded bike should carry
 * a single sticker.
 */
const modelOf = (mesh: string): BikeModel => ({
  mesh: asset(mesh),
  diffuse: asset('diffuse'),
  orm: asset('missing'),
  still: 0,
  decals: ['missing', 'sticker'].map((image) => ({ ...SIDE, image: asset(image) })),
  light: { exposure: 1, env: 1 },
});

const read = vi.fn<typeof glFiles.bytes>();
beforeEach(() => {
  // The copy has a buffer of its own that starts at byte 0; a Node buffer may be a slice of a
  // larger one.
  read
    .mockReset()
    .mockImplementation(async (path) => Uint8Array.from(readFileSync(String(path))).buffer);
  vi.spyOn(glFiles, 'bytes').mockImplementation(read);
  vi.spyOn(glFiles, 'texture').mockImplementation(async (path) => {
    if (path === asset('missing')) throw new Error('no such picture');
    return new Texture();
  });
});

it('reads a mesh once for all viewers, and again after a failure', async () => {
  // The leading `./` makes a cache key other than the next test's, so neither finds the other's
  // mesh.
  const model = modelOf('./assets/models/bike-u5-q.bin');
  read.mockRejectedValueOnce(new Error('no network'));
  await expect(loadBike(model)).rejects.toThrow('no network');
  const [first, second] = await Promise.all([loadBike(model), loadBike(model)]);
  expect(first.geometry).toBe(second.geometry);
  // One read fails, and the two later loads share the second.
  expect(read).toHaveBeenCalledTimes(2);
});

it('does without the pictures that are missing, and prints a sticker on the outside', async () => {
  const { orm, stickers } = await loadBike(modelOf('assets/models/bike-u5-q.bin'));
  expect(orm).toBeNull();
  const [print, ...others] = stickers.map(({ shape, texture }): Mesh =>
    createSticker(shape, texture),
  );
  expect(others).toEqual([]);
  const { min, max } = new Box3().setFromObject(print!);
  // The print must lie on the bike's left, at negative x, to within 0.005, and be as high as the
  // decal's 0.29.
  expect(min.x).toBeCloseTo(-0.117, 2);
  expect(max.y - min.y).toBeCloseTo(0.29, 2);
});

it("gives the emblem the flat logo's size at every mount", async () => {
  const model = await loadModel(asset('assets/models/tavo-emblem.glb'));
  // Both mounts use the same cached geometry. Had the first stage moved or scaled it, the second
  // would measure otherwise.
  for (let mount = 0; mount < 2; mount += 1) {
    const box = new Box3().setFromObject(createEmblemStage(model, null).root);
    // One unit wide about the origin means from -0.5 to 0.5.
    expect(box.min.x).toBeCloseTo(-0.5);
    expect(box.getSize(new Vector3()).y).toBeCloseTo(1 / LOGO_RATIO, 1);
  }
});
