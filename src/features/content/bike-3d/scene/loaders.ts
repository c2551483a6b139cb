/*
 * Turns asset numbers into three's geometries and textures, and gathers them for a bike.
 * `loadBike` starts the mesh and the pictures together; a sticker waits for its picture and then
 * for the mesh it is cut from. Results are cached and shared between stages, so a stage must not
 * dispose of them.
 */
import {
  BufferAttribute,
  BufferGeometry,
  type ColorSpace,
  NoColorSpace,
  SRGBColorSpace,
  type Texture,
} from 'three';
import { quietly } from '@/core/quietly';
import { glFiles } from '@/platform/gl/gl-files';
import { decodeBikeMesh } from '../bike-mesh';
import type { BikeModel, Decal } from '../bike-models';
import { readGlb } from './glb';
import { cutSticker } from './sticker';

/**
 * A null map means that the bike is drawn without it; `stickers` holds just those whose picture
 * was loaded.
 */
export interface BikeResources {
  geometry: BufferGeometry;
  diffuse: Texture;
  normal: Texture | null;
  orm: Texture | null;
  stickers: readonly { shape: BufferGeometry; texture: Texture }[];
  light: BikeModel['light'];
}

/** One load of each thing for all who ask, kept while the app runs; a failed one is forgotten. */
function shared<Key, Rest extends unknown[], T>(load: (key: Key, ...rest: Rest) => Promise<T>) {
  // Holds promises rather than results, so that a second caller joins a load still under way. Only
  // the first argument is the key: the others count just for the call that starts the load.
  const loads = new Map<Key, Promise<T>>();
  return (key: Key, ...rest: Rest): Promise<T> => {
    const known = loads.get(key);
    if (known) return known;
    const loading = load(key, ...rest);
    loads.set(key, loading);
    // This branch only clears the entry; the caller holds `loading` itself and still sees the
    // failure.
    loading.catch(() => loads.delete(key));
    return loading;
  };
}

export const loadBikeGeometry = shared(async (asset: number) => {
  const { positions, normals, uvs, indices } = decodeBikeMesh(await glFiles.bytes(asset));
  const geometry = new BufferGeometry()
    .setAttribute('position', new BufferAttribute(positions, 3))
    .setAttribute('normal', new BufferAttribute(normals, 3))
    .setAttribute('uv', new BufferAttribute(uvs, 2))
    .setIndex(new BufferAttribute(indices, 1));
  // `createBikeStage` reads this box to centre and frame the bike, and takes an empty one if there
  // is none.
  geometry.computeBoundingBox();
  return geometry;
});

/**
 * Colour pictures are passed as sRGB; normals and `orm` hold plain numbers, which must not be
 * converted.
 */
export const loadTexture = shared(
  async (asset: number, colorSpace: ColorSpace): Promise<Texture> => {
    const texture = await glFiles.texture(asset);
    texture.colorSpace = colorSpace;
    texture.anisotropy = 8;
    return texture;
  },
);

export async function loadOptionalTexture(asset: number | undefined, colorSpace: ColorSpace) {
  // Compared with undefined, since an asset number of 0 would be falsy too.
  return asset === undefined ? null : quietly(() => loadTexture(asset, colorSpace));
}

/** Cutting takes a cheap phone long, and each new canvas needs the same. */
const loadStickerShape = shared(async (decal: Decal, bike: Promise<BufferGeometry>) =>
  cutSticker(await bike, decal),
);

/** Fails only without the mesh or its colours. */
export async function loadBike(model: BikeModel): Promise<BikeResources> {
  const bike = loadBikeGeometry(model.mesh);
  // Gives a list of one or none, so that `flat()` drops the missing stickers. Without a picture no
  // shape is cut.
  const loadSticker = async (decal: Decal) => {
    const texture = await loadOptionalTexture(decal.image, SRGBColorSpace);
    return texture ? [{ shape: await loadStickerShape(decal, bike), texture }] : [];
  };
  const [geometry, diffuse, normal, orm, stickers] = await Promise.all([
    bike,
    loadTexture(model.diffuse, SRGBColorSpace),
    loadOptionalTexture(model.normal, NoColorSpace),
    loadOptionalTexture(model.orm, NoColorSpace),
    Promise.all(model.decals.map(loadSticker)),
  ]);
  return { geometry, diffuse, normal, orm, stickers: stickers.flat(), light: model.light };
}

export const loadModel = shared(async (asset: number) => readGlb(await glFiles.bytes(asset)));
