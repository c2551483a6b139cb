import { softShadows, withoutGrain } from './denoise';
import { CHANNELS, type Film, SOLID } from './film';

/** How dark the shadow on an invisible floor may get. */
const DARKEST = 0.8;

/** Turns traced light into the picture's bytes: red, green, blue and alpha. */
export function develop(film: Film, exposure: number): Uint8Array {
  const light = withoutGrain(film);
  const shadows = softShadows(film);
  const pixels = new Uint8Array(shadows.length * 4);
  for (let i = 0; i < shadows.length; i += 1) {
    const solid = film.sums[i * CHANNELS + SOLID]!;
    const shade = (1 - solid) * Math.min(1, shadows[i]!) * DARKEST;
    const alpha = Math.min(1, solid + shade);
    for (let c = 0; c < 3; c += 1) {
      const value = toned(light[i * 3 + c]! * exposure) * solid;
      pixels[i * 4 + c] = alpha > 0 ? Math.round((value * 255) / alpha) : 0;
    }
    pixels[i * 4 + 3] = Math.round(alpha * 255);
  }
  return pixels;
}

/** Bright light runs out softly instead of burning out; then the screen's own curve. */
function toned(light: number): number {
  const film = (light * (2.51 * light + 0.03)) / (light * (2.43 * light + 0.59) + 0.14);
  const bounded = Math.min(1, film);
  return bounded <= 0.0031308 ? bounded * 12.92 : 1.055 * bounded ** (1 / 2.4) - 0.055;
}
