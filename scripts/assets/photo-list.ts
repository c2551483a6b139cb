/*
 * Describes the photos to be rendered: one for each bike line, all with the same view, and three
 * upright story pictures. Nothing is rendered here; an entry holds the settings and a function
 * that puts its bikes, backdrop and light together.
 */
import { BIKE_LINES, type BikeLine } from '@tavo/domain/bikes';
import { buildBike } from './bike/bike';
import { LINES } from './bike/lines';
import { surfacesOf } from './bike/materials';
import type { Camera } from './render/camera';
import { type Prop, stage } from './render/stage';
import { studio } from './render/studio';
import type { Scene } from './render/trace';
import { backdrop } from './scenes/backdrop';
import { dusk, street } from './scenes/street';

export interface Photo {
  file: string;
  size: readonly [width: number, height: number];
  samples: number;
  /**
   * A function, so that meshes are built only for a photo that is really made, not for the whole
   * list on import.
   */
  scene: () => Scene;
  camera: Camera;
  exposure: number;
  /** Of the saved file, from 0 to 1. */
  quality: number;
  /** A small copy of the part that begins so far down, as a share of the height. */
  thumbFrom?: number;
}

/**
 * Spread first in each story, so that an entry can replace a value: the street's 160 samples win
 * over these 72.
 */
const STORY = { size: [810, 1440], samples: 72, quality: 0.8 } as const;

const bike = (line: BikeLine, place: Pick<Prop, 'at' | 'turn'> = {}): Prop => ({
  mesh: buildBike(LINES[line]),
  surfaces: surfacesOf(LINES[line].colors),
  ...place,
});

/**
 * The stories come after the bike lines, so a line with the same name as a story would be replaced
 * by it.
 */
export const PHOTOS: Record<string, Photo> = {
  ...Object.fromEntries(BIKE_LINES.map((line) => [line, catalogPhoto(line)])),
  front: {
    ...STORY,
    file: 'assets/stories/tavo-bike-front.webp',
    scene: () => stage([backdrop('#07505e'), bike('u5')], studio),
    camera: { from: [-3.6, 1.15, 5.6], to: [0, 0.42, 0.08], width: 1.6 },
    exposure: 0.9,
    thumbFrom: 0.2,
  },
  side: {
    ...STORY,
    file: 'assets/stories/tavo-bike-side.webp',
    scene: () =>
      stage(
        [
          backdrop('#b84f20'),
          bike('u3-pro', { at: [-0.35, 0, 0.12] }),
          bike('w33', { at: [0.55, 0, -0.1] }),
        ],
        studio,
      ),
    camera: { from: [-6.6, 1.9, 2.2], to: [0.1, 0.4, 0], width: 2.1 },
    exposure: 0.9,
    thumbFrom: 0.25,
  },
  street: {
    ...STORY,
    // Lights out of focus are seldom hit.
    samples: 160,
    file: 'assets/stories/tavo-bike-street.webp',
    scene: () => stage([street(), bike('u2')], dusk),
    camera: { from: [-6.4, 1.05, 2.7], to: [0, 0.6, 0], width: 2.08, lens: 0.085 },
    exposure: 1.05,
    thumbFrom: 0.25,
  },
};

/**
 * Has to stay a function declaration: `PHOTOS` calls it above, while the module is still loading,
 * and a `const` would not be ready yet.
 */
function catalogPhoto(line: BikeLine): Photo {
  return {
    file: `assets/bike/photo-${line}.webp`,
    size: [960, 640],
    samples: 128,
    scene: () => stage([bike(line)], studio, true),
    camera: { from: [-6.5, 1.25, 2.62], to: [0, 0.59, 0], width: 2.12 },
    exposure: 1,
    quality: 0.75,
  };
}
