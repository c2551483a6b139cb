import type { Rgb } from './trace';

/** How much of a soft lamp shines from a direction; the lamp hangs at `(x, y, z)`, a unit vector. */
const lamp = (dot: number, size: number, edge: number) =>
  Math.min(1, Math.max(0, (dot - size) / edge));

/** A photo studio: one big lamp from the upper front, a weaker one behind, dim walls. */
export function studio(x: number, y: number, z: number): Rgb {
  const key = lamp(-0.42 * x + 0.76 * y + 0.5 * z, 0.74, 0.12) * 4.6;
  const rim = lamp(0.62 * x + 0.42 * y - 0.66 * z, 0.82, 0.08) * 6;
  const strip = lamp(1 - Math.abs(y - 0.3) * 6, 0.3, 0.5) * lamp(-x, 0.25, 0.4) * 3.2;
  const walls = 0.2 + 0.3 * Math.max(0, y);
  return [
    key + rim * 0.9 + strip + walls,
    key * 0.985 + rim * 0.98 + strip + walls * 1.01,
    key * 0.96 + rim * 1.08 + strip + walls * 1.05,
  ];
}
