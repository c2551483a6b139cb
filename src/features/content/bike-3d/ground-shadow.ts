/**
 * Paints the bike's ground shadow as raw pixels, without a canvas or an image file. `shadowPixels`
 * gives every pixel the same colour and lets only alpha fall with the distance from the middle, as
 * `shadowAlphaAt` reads it from `RAMP`.
 */
export const SHADOW_SIZE = 128;
export const DEFAULT_SHADOW_COLOR = '#0a5b6b';

/** From the middle, 0, to the edge, 1. */
const RAMP = [
  { distance: 0, alpha: 0.42 },
  { distance: 0.35, alpha: 0.22 },
  { distance: 0.68, alpha: 0.07 },
  { distance: 1, alpha: 0 },
] as const;

/** What isn't six hexadecimal digits gives the brand's dark ink. */
export function hexToRgb(color: string): [red: number, green: number, blue: number] {
  const digits = color.replace('#', '');
  // The fallback is 5, 37, 44; three-digit and eight-digit colours end here too.
  const value = /^[0-9a-f]{6}$/i.test(digits) ? parseInt(digits, 16) : 0x05252c;
  return [value >> 16, (value >> 8) & 0xff, value & 0xff];
}

/**
 * Blends between the two stops around the distance: 0.5 lies 0.45 of the way from 0.35 to 0.68,
 * which gives about 0.15.
 */
export function shadowAlphaAt(distance: number): number {
  const next = RAMP.findIndex((stop) => stop.distance >= distance);
  const [from, to] = [RAMP[next - 1], RAMP[next]];
  // At 0 there is no stop before, so the first alpha holds; past 1, as in the corners, no stop is
  // found and alpha is 0.
  if (!from || !to) return to?.alpha ?? 0;
  const share = (distance - from.distance) / (to.distance - from.distance);
  return from.alpha * (1 - share) + to.alpha * share;
}

/** A soft round spot: red, green, blue and alpha, row by row. */
export function shadowPixels(color: string): Uint8Array {
  const rgb = hexToRgb(color);
  const half = SHADOW_SIZE / 2;
  const pixels = new Uint8Array(SHADOW_SIZE * SHADOW_SIZE * 4);
  for (let y = 0; y < SHADOW_SIZE; y += 1) {
    for (let x = 0; x < SHADOW_SIZE; x += 1) {
      const at = (y * SHADOW_SIZE + x) * 4;
      // Measured from the pixel's centre, so the spot is symmetrical about the middle of an
      // even-sized square.
      const distance = Math.hypot(x + 0.5 - half, y + 0.5 - half) / half;
      pixels.set(rgb, at);
      pixels[at + 3] = Math.round(shadowAlphaAt(distance) * 255);
    }
  }
  return pixels;
}
