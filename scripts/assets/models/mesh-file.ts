/*
 * Packs a mesh into one binary: the header's length, the header as JSON, then positions, normals,
 * texture coordinates and indices. All but the indices are rounded to small integers, and the
 * sections follow each other without padding.
 */
import {
  type BikeBinHeader,
  type BikeMesh,
  POSITION_ZERO,
  UV_STEPS,
} from '../../../src/features/content/bike-3d/bike-mesh';

/** Writes what `decodeBikeMesh` reads. */
export function encodeBikeMesh({ positions, normals, uvs, indices }: BikeMesh): Buffer {
  const perAxis = (of: (values: Float32Array) => number) =>
    [0, 1, 2].map((k) => of(positions.filter((_, i) => i % 3 === k))) as [number, number, number];
  const pmin = perAxis((values) => Math.min(...values));
  // Spreads each axis over the full range: its lowest value is stored as -POSITION_ZERO, its
  // highest as +POSITION_ZERO.
  const pscale = perAxis(
    (values) => (Math.max(...values) - Math.min(...values)) / (2 * POSITION_ZERO),
  );
  const header: BikeBinHeader = {
    v: positions.length / 3,
    i: indices.length,
    pscale,
    pmin,
    umin: [0, 0],
    umax: [1, 1],
  };
  const text = Buffer.from(JSON.stringify(header));
  // The text is copied because a Buffer may share its memory, and `buffer` below takes all of it.
  const sections = [
    Uint32Array.of(text.length),
    Uint8Array.from(text),
    Int16Array.from(
      positions,
      (value, i) => Math.round((value - pmin[i % 3]!) / pscale[i % 3]!) - POSITION_ZERO,
    ),
    Int8Array.from(normals, (value) => Math.round(value * 127)),
    Uint16Array.from(uvs, (value) => Math.round(value * UV_STEPS)),
    Uint32Array.from(indices),
  ];
  return Buffer.concat(sections.map(({ buffer }) => new Uint8Array(buffer)));
}
