/** The tracer's sums for each pixel, and where each begins among a pixel's numbers. */
export const CHANNELS = 11;
export const LIGHT = 0;
/** How much of the pixel shows something at all. */
export const SOLID = 3;
/** How much light the open floor in it misses. */
export const SHADOW = 4;
/** The colour and the normal of what one sees in it. */
export const COLOR = 5;
export const NORMAL = 8;

export interface Film {
  width: number;
  height: number;
  sums: Float32Array;
}

export function newFilm(width: number, height: number): Film {
  return { width, height, sums: new Float32Array(width * height * CHANNELS) };
}
