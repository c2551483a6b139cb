import diffuse from '../../../../assets/bike/bike-u5-diffuse.png';
import normal from '../../../../assets/bike/bike-u5-normal.png';
import orm from '../../../../assets/bike/bike-u5-orm.png';
import stickerLeft from '../../../../assets/bike/bike-u5-sticker-left.png';
import stickerRight from '../../../../assets/bike/bike-u5-sticker-right.png';
import still from '../../../../assets/bike/bike-u5-still.webp';
import mesh from '../../../../assets/models/bike-u5-q.bin';

type Vector = readonly [x: number, y: number, z: number];

/** A sticker and the box from which it is thrown onto the bike, in the mesh's own coordinates. */
export interface Decal {
  image: number;
  position: Vector;
  normal: Vector;
  size: readonly [width: number, height: number];
  depth: number;
}

/** Maps and stickers are PNG: a phone's GL decodes no WebP. */
export interface BikeModel {
  mesh: number;
  diffuse: number;
  normal?: number;
  /** Occlusion, roughness and metalness in red, green and blue. */
  orm?: number;
  /** The first frame as a picture. */
  still: number;
  decals: readonly Decal[];
  light: { exposure: number; env: number };
}

const ON_THE_SIDE = { size: [0.26, 0.29], depth: 0.1 } as const;

/** By the key that `own3dKey` gives. */
export const BIKE_MODELS = {
  u5: {
    mesh,
    diffuse,
    normal,
    orm,
    still,
    decals: [
      { image: stickerLeft, position: [-0.125, 0.53, -0.19], normal: [-1, 0, 0], ...ON_THE_SIDE },
      { image: stickerRight, position: [0.117, 0.53, -0.21], normal: [1, 0, 0], ...ON_THE_SIDE },
      {
        image: stickerLeft,
        position: [-0.004, 0.785, 0.45],
        normal: [0, 0.445, 0.895],
        size: [0.22, 0.25],
        depth: 0.16,
      },
    ],
    light: { exposure: 0.7, env: 0.55 },
  },
} satisfies Record<string, BikeModel>;
