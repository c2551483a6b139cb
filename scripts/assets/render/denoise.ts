/*
 * Cleans the grain out of the traced sums before they become a picture. For solid things it
 * divides the light by the surface's colour, clamps stray dots, smooths in three widening rounds
 * and multiplies the colour back in. The floor's shadow goes another way, through a plain blur
 * that takes no notice of surfaces. Both read the film and leave it unchanged.
 */
import { CHANNELS, COLOR, type Film, LIGHT, NORMAL, SHADOW, SOLID } from './film';

/**
 * The light of each pixel without its grain: a pixel borrows from those around it that show the
 * same surface. The surface's own colour is left out meanwhile, so that its edges stay sharp.
 */
export function withoutGrain(film: Film): Float32Array {
  const { sums } = film;
  const paint = new Float32Array((sums.length / CHANNELS) * 3);
  let light: Float32Array = new Float32Array(paint.length);
  for (let i = 0; i < sums.length / CHANNELS; i += 1) {
    const solid = Math.max(sums[i * CHANNELS + SOLID]!, 1e-4);
    for (let c = 0; c < 3; c += 1) {
      // The added 0.02 keeps the division below finite on black; the same `paint` is multiplied
      // back at the end, so it cancels out.
      paint[i * 3 + c] = sums[i * CHANNELS + COLOR + c]! / solid + 0.02;
      light[i * 3 + c] = sums[i * CHANNELS + LIGHT + c]! / solid / paint[i * 3 + c]!;
    }
  }
  // Specks go first, or smoothing would spread them over their neighbours.
  light = withoutSpecks(film, light);
  for (const reach of [1, 2, 4]) light = smooth(film, light, reach);
  return light.map((value, i) => value * paint[i]!);
}

/** Holds each pixel between its neighbours on the same surface: a lone dot is chance. */
function withoutSpecks({ sums, width, height }: Film, light: Float32Array): Float32Array {
  const steps = [-width - 1, -width, 1 - width, -1, 1, width - 1, width, width + 1];
  const result = light.slice();
  // Leaves out the top and bottom rows, so that all eight steps stay inside the array.
  for (let i = width + 1; i < width * (height - 1) - 1; i += 1) {
    if (sums[i * CHANNELS + SOLID] === 0) continue;
    const alike = steps.filter((step) => isAlike(sums, i, i + step));
    if (alike.length < 3) continue;
    for (let c = 0; c < 3; c += 1) {
      const around = alike.map((step) => light[(i + step) * 3 + c]!).sort((a, b) => a - b);
      // The second lowest and second highest, so that one odd neighbour doesn't set the limit:
      // among 0.1, 0.2, 0.3 and 0.9, a pixel of 5 drops to 0.3. With three neighbours both are the
      // middle one.
      const [low, high] = [around[1]!, around.at(-2)!];
      result[i * 3 + c] = Math.min(Math.max(light[i * 3 + c]!, low), high);
    }
  }
  return result;
}

function isAlike(sums: Float32Array, a: number, b: number): boolean {
  if (sums[b * CHANNELS + SOLID]! < 0.5) return false;
  let apart = 0;
  for (let c = 0; c < 3; c += 1) {
    apart += Math.abs(sums[a * CHANNELS + NORMAL + c]! - sums[b * CHANNELS + NORMAL + c]!);
    apart += 2 * Math.abs(sums[a * CHANNELS + COLOR + c]! - sums[b * CHANNELS + COLOR + c]!);
  }
  return apart < 0.6;
}

/**
 * By distance in steps: 0, 1 or 2. Over a row of five they add up to 1.
 */
const WEIGHTS = [0.375, 0.25, 0.0625];

/** One round of borrowing, from pixels up to twice `reach` away. */
function smooth({ sums, width, height }: Film, light: Float32Array, reach: number): Float32Array {
  // Reads the old light and writes to a new array, so no pixel borrows from one already smoothed
  // in this round.
  const result = new Float32Array(light.length);
  for (let i = 0; i < width * height; i += 1) {
    if (sums[i * CHANNELS + SOLID] === 0) continue;
    const [x, y] = [i % width, Math.floor(i / width)];
    let total = 0;
    for (let dy = -2; dy <= 2; dy += 1) {
      for (let dx = -2; dx <= 2; dx += 1) {
        const [nearX, nearY] = [x + dx * reach, y + dy * reach];
        if (nearX < 0 || nearY < 0 || nearX >= width || nearY >= height) continue;
        const near = nearY * width + nearX;
        if (sums[near * CHANNELS + SOLID] === 0) continue;
        const nearness = WEIGHTS[Math.abs(dx)]! * WEIGHTS[Math.abs(dy)]!;
        const weight = nearness * Math.exp(-difference(sums, light, i, near));
        for (let c = 0; c < 3; c += 1) result[i * 3 + c]! += light[near * 3 + c]! * weight;
        total += weight;
      }
    }
    // `total` is never 0: the pixel itself counts with its full weight.
    for (let c = 0; c < 3; c += 1) result[i * 3 + c]! /= total;
  }
  return result;
}

function difference(sums: Float32Array, light: Float32Array, a: number, b: number): number {
  let sum = 0;
  for (let c = 0; c < 3; c += 1) {
    const [here, there] = [light[a * 3 + c]!, light[b * 3 + c]!];
    sum += ((sums[a * CHANNELS + NORMAL + c]! - sums[b * CHANNELS + NORMAL + c]!) * 5) ** 2;
    sum += ((sums[a * CHANNELS + COLOR + c]! - sums[b * CHANNELS + COLOR + c]!) * 9) ** 2;
    // Measured against the brightness of the two: 1 and 1.5 still share with a weight of about
    // 0.57, 4 and 4.5 with about 0.94.
    sum += ((here - there) / (0.12 + 0.35 * (here + there))) ** 2 * 2.2;
  }
  return sum;
}

/** The floor's shadow where it can be seen, blurred over its grain. */
export function softShadows({ sums, width, height }: Film): Float32Array {
  let shadow: Float32Array = new Float32Array(width * height);
  let open: Float32Array = new Float32Array(width * height);
  for (let i = 0; i < width * height; i += 1) {
    shadow[i] = sums[i * CHANNELS + SHADOW]!;
    open[i] = 1 - sums[i * CHANNELS + SOLID]!;
  }
  // A picture 1200 wide gets 5; below 120 it is 0 and nothing is blurred.
  const reach = Math.round(width / 240);
  // Two even blurs in a row weigh near pixels more than far ones.
  for (let round = 0; round < 2; round += 1) {
    for (const along of ['rows', 'columns'] as const) {
      shadow = blur(shadow, width, reach, along);
      open = blur(open, width, reach, along);
    }
  }
  // Both were blurred alike, so this gives the shadow on the open part alone: 0.3 over a half-open
  // spot is 0.6. The lower limit keeps nearly covered spots from blowing up.
  return shadow.map((value, i) => value / Math.max(open[i]!, 0.02));
}

function blur(from: Float32Array, width: number, reach: number, along: 'rows' | 'columns') {
  const height = from.length / width;
  return from.map((_, i) => {
    const [x, y] = [i % width, Math.floor(i / width)];
    let sum = 0;
    for (let d = -reach; d <= reach; d += 1) {
      const nearX = along === 'rows' ? Math.min(width - 1, Math.max(0, x + d)) : x;
      const nearY = along === 'columns' ? Math.min(height - 1, Math.max(0, y + d)) : y;
      sum += from[nearY * width + nearX]!;
    }
    return sum / (2 * reach + 1);
  });
}
