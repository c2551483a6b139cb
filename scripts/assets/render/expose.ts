import type { Aim } from './camera';
import { CHANNELS, COLOR, type Film, LIGHT, NORMAL, SHADOW, SOLID } from './film';
import { newSample, type Scene, seedRandom, trace } from './trace';

/** A pixel that shows nothing in so many samples is left clear. */
const PROBES = 12;

/** Follows `samples` rays for each pixel and sums up on the film what they see. */
export function expose(scene: Scene, aimAt: Aim, film: Film, samples: number) {
  const { width, height, sums } = film;
  const ray = new Float64Array(6);
  const sample = newSample();
  for (let y = 0; y < height; y += 1) {
    seedRandom(y + 1);
    for (let x = 0; x < width; x += 1) {
      const pixel = (y * width + x) * CHANNELS;
      for (let i = 0; i < samples; i += 1) {
        if (i === PROBES && sums[pixel + SOLID] === 0 && sums[pixel + SHADOW] === 0) break;
        // Spreads the rays evenly over the pixel and the lens.
        const right = (0.5 + i * 0.7548776662) % 1;
        const down = (0.5 + i * 0.5698402909) % 1;
        const radius = Math.sqrt((i + 0.5) / samples);
        const turn = i * 2.399963 + x * 1.7 + y * 2.9;
        const lensX = Math.cos(turn) * radius;
        const lensY = Math.sin(turn) * radius;
        sample.chance = (i * 0.6180339887) % 1;
        aimAt((x + right) / width, (y + down) / height, lensX, lensY, ray);
        trace(scene, ray, sample);

        sums[pixel + SOLID]! += sample.solid / samples;
        sums[pixel + SHADOW]! += sample.shadow / samples;
        for (let c = 0; c < 3; c += 1) {
          sums[pixel + LIGHT + c]! += sample.light[c]! / samples;
          sums[pixel + COLOR + c]! += sample.color[c]! / samples;
          sums[pixel + NORMAL + c]! += sample.normal[c]! / samples;
        }
      }
    }
  }
}
