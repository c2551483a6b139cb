/*
 * Turns short descriptions into rows of points and hands them to `addSurface`, which makes the
 * triangles. `curve` and `outline` prepare paths and side views; `tube`, `lathe`, `slab` and
 * `loft` build the rows, and `block` is a slab with a rounded rectangle for its outline. Rows of
 * one surface must have equal numbers of points. Closed shapes repeat their first point at the
 * end, and the joins passed to `addSurface` rely on that to smooth the normals across the seam.
 */
import { addSurface, type Mesh } from './mesh';
import { add, cross, dot, length, mix, normalize, scale, sub, type Vec3 } from './vector';

export type Point2 = readonly [z: number, y: number];

const TURN = 2 * Math.PI;
/**
 * Both ends are included: `steps(4)` gives 0, 0.25, 0.5, 0.75 and 1. `count` must be above 0.
 */
const steps = (count: number) => Array.from({ length: count + 1 }, (_, i) => i / count);

/** A smooth curve through the points. */
export function curve(points: readonly Vec3[], detail = 10): Vec3[] {
  // Past either end the end point stands in for the missing neighbour.
  const at = (i: number) => points[Math.min(Math.max(i, 0), points.length - 1)]!;
  const result: Vec3[] = [];
  for (let i = 0; i + 1 < points.length; i += 1) {
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    // Stops short of t 1, as the next stretch starts with that point; the very last one is added
    // at the end. Four points with detail 14 give 3 × 14 + 1 = 43.
    for (let k = 0; k < detail; k += 1) {
      const t = k / detail;
      const [t2, t3] = [t * t, t * t * t];
      // A Catmull-Rom spline: at t 0 it equals b, so the curve passes through the given points,
      // heading along the line from a to c.
      const sum = (axis: 0 | 1 | 2) =>
        0.5 *
        (2 * b[axis] +
          (c[axis] - a[axis]) * t +
          (2 * a[axis] - 5 * b[axis] + 4 * c[axis] - d[axis]) * t2 +
          (3 * b[axis] - a[axis] - 3 * c[axis] + d[axis]) * t3);
      result.push([sum(0), sum(1), sum(2)]);
    }
  }
  return [...result, at(points.length - 1)];
}

export interface TubeOptions {
  sides?: number;
  /** The last point is the first one again. */
  closed?: boolean;
  /** Width against height of the cross-section; 1 is round. */
  flat?: number;
}

/** A pipe along a path, with rounded ends; the radius may change from 0 to 1 of the way. */
export function tube<M extends string>(
  mesh: Mesh<M>,
  material: M,
  path: readonly Vec3[],
  radius: number | ((t: number) => number),
  { sides = 14, closed = false, flat = 1 }: TubeOptions = {},
) {
  const radiusAt = typeof radius === 'number' ? () => radius : radius;
  // The path needs two points or more, since one would make `i / last` 0 / 0.
  const last = path.length - 1;
  const rows: Vec3[][] = [];
  let side: Vec3 = [1, 0, 0];

  const ring = (center: Vec3, across: Vec3, up: Vec3, r: number) =>
    steps(sides).map((t) =>
      add(
        center,
        add(scale(across, Math.cos(t * TURN) * r * flat), scale(up, Math.sin(t * TURN) * r)),
      ),
    );

  path.forEach((point, i) => {
    // In a closed path the last point is the first again, so the neighbour across the seam is one
    // further in.
    const before = path[i - 1] ?? (closed ? path[last - 1]! : point);
    const after = path[i + 1] ?? (closed ? path[1]! : point);
    const ahead = normalize(sub(after, before));
    // Carries the previous ring's side along, less its part in the new direction, which keeps the
    // rings from twisting. A path along x starts parallel to `side`, leaving nothing, so a cross
    // product with the upright supplies another.
    const tilted = sub(side, scale(ahead, dot(side, ahead)));
    side = length(tilted) > 1e-3 ? normalize(tilted) : normalize(cross(ahead, [0, 1, 0]));
    const up = cross(ahead, side);
    const r = radiusAt(i / last);
    const isEnd = !closed && (i === 0 || i === last);
    // An open end gets four rings that shrink to 5% of the radius while moving out by up to 0.35
    // of it. At the start they run from tip to full size, at the end the other way round.
    const cap = isEnd ? [0.05, 0.5, 0.85, 1] : [1];
    const outward = i === 0 ? -1 : 1;
    const rings = cap.map((part) =>
      ring(
        add(point, scale(ahead, outward * r * 0.35 * Math.sqrt(1 - part * part))),
        side,
        up,
        r * part,
      ),
    );
    rows.push(...(i === 0 ? rings : rings.reverse()));
  });
  addSurface(mesh, material, rows, { columns: true, rows: closed });
}

/** Turns a profile of [radius, x] points about the axle through `center`. */
export function lathe<M extends string>(
  mesh: Mesh<M>,
  material: M,
  center: Vec3,
  profile: readonly (readonly [radius: number, x: number])[],
  { sides = 64, closed = false }: { sides?: number; closed?: boolean } = {},
) {
  // One row for each angle, starting forward along z and turning up through y. The last row
  // repeats the first.
  const rows = steps(sides).map((t) => {
    const [sin, cos] = [Math.sin(t * TURN), Math.cos(t * TURN)];
    return profile.map(([r, x]) => add(center, [x, r * sin, r * cos]));
  });
  addSurface(mesh, material, rows, { rows: true, columns: closed });
}

/** A smooth closed outline through the corners; `round` is how far from a corner it turns off. */
export function outline(corners: readonly Point2[], round: number, detail = 6): Point2[] {
  const count = corners.length;
  const to3 = ([z, y]: Point2): Vec3 => [0, y, z];
  const points = corners.flatMap((corner, i) => {
    const here = to3(corner);
    const before = to3(corners[(i + count - 1) % count]!);
    const after = to3(corners[(i + 1) % count]!);
    const cut = (other: Vec3) => {
      // At most 48% of the edge, so the cuts from its two corners can't cross: an edge of 0.02
      // with `round` 0.016 loses 0.0096 at each end.
      const reach = Math.min(round, length(sub(other, here)) * 0.48);
      return add(here, scale(normalize(sub(other, here)), reach));
    };
    const [from, to] = [cut(before), cut(after)];
    return steps(detail).map((t): Point2 => {
      // A quadratic Bézier curve with the corner as its control point; halfway, it is a quarter of
      // each cut and half of the corner.
      const point = mix(mix(from, here, t), mix(here, to, t), t);
      return [point[2], point[1]];
    });
  });
  return [...points, points[0]!];
}

export interface SlabOptions {
  /** How far the edges are rounded. */
  bevel?: number;
  /** How far the sides bulge out towards the middle. */
  bulge?: number;
  /**
   * Where the middle of the slab lies across the bike.
   */
  x?: number;
}

/** A side view given a width: panels, boxes, cases. */
export function slab<M extends string>(
  mesh: Mesh<M>,
  material: M,
  shape: readonly Point2[],
  width: number,
  { bevel = 0.012, bulge = 0, x = 0 }: SlabOptions = {},
) {
  const middle = centroid(shape);
  const half = width / 2;
  const inset = (distance: number) => shrink(shape, distance);
  const row = (points: readonly Point2[], at: number) =>
    points.map(([z, y]): Vec3 => [x + at, y, z]);
  const towardsMiddle = (points: readonly Point2[], t: number) =>
    points.map(([z, y]): Point2 => [z + (middle[0] - z) * t, y + (middle[1] - y) * t]);

  // A quarter circle in six rings. With bevel 0.01 and half 0.1 it goes from the outline inset by
  // 0.01 at x 0.1 to the full outline at x 0.09.
  const edge = steps(5).map((t) => {
    const angle = (t * Math.PI) / 2;
    return { inward: bevel * (1 - Math.sin(angle)), out: half - bevel * (1 - Math.cos(angle)) };
  });
  const face = inset(bevel);
  // From the middle of the face out to its rim, then round the edge. The first row falls together
  // in one point, where `addSurface` uses the triangle's own normal. The bulge is added to `half`,
  // so the slab ends up wider than `width` by twice that.
  const sideRows = (sign: 1 | -1) => [
    ...[1, 0.8, 0.55, 0.3, 0.12].map((t) =>
      row(towardsMiddle(face, t), sign * (half + bulge * t * t * (3 - 2 * t))),
    ),
    ...edge.map(({ inward, out }) => row(inset(inward), sign * out)),
  ];
  // The second side is reversed, so the rows run from one face's middle, over the rim, to the
  // other's as one sheet.
  addSurface(mesh, material, [...sideRows(-1), ...sideRows(1).reverse()], { columns: true });
}

function centroid(shape: readonly Point2[]): Point2 {
  const sum = shape.reduce<Point2>(([z, y], point) => [z + point[0], y + point[1]], [0, 0]);
  return [sum[0] / shape.length, sum[1] / shape.length];
}

/** Moves each point of a closed outline inwards. */
function shrink(shape: readonly Point2[], distance: number): Point2[] {
  if (distance === 0) return [...shape];
  const count = shape.length - 1;
  // Twice the signed area. Its sign tells which way round the outline runs, so `inward` works for
  // both directions.
  const area = shape.reduce((sum, [z, y], i) => {
    const [nextZ, nextY] = shape[(i + 1) % shape.length]!;
    return sum + z * nextY - nextZ * y;
  }, 0);
  const inward = Math.sign(area) * distance;
  return shape.map(([z, y], i) => {
    // Wrapping by `count`, which leaves out the repeated point, gives the first and last point the
    // same neighbours, so they move alike and the outline stays closed.
    const [beforeZ, beforeY] = shape[(i + count - 1) % count]!;
    const [afterZ, afterY] = shape[(i + 1) % count]!;
    const [dz, dy] = [afterZ - beforeZ, afterY - beforeY];
    // When both neighbours coincide the point stays put instead of dividing by 0.
    const size = Math.hypot(dz, dy) || 1;
    return [z - (dy / size) * inward, y + (dz / size) * inward];
  });
}

/** A box with rounded edges. */
export function block<M extends string>(
  mesh: Mesh<M>,
  material: M,
  [x, y, z]: Vec3,
  [width, height, depth]: Vec3,
  round = 0.01,
) {
  const [halfHeight, halfDepth] = [height / 2, depth / 2];
  const corners: Point2[] = [
    [z - halfDepth, y - halfHeight],
    [z + halfDepth, y - halfHeight],
    [z + halfDepth, y + halfHeight],
    [z - halfDepth, y + halfHeight],
  ];
  // Less than half the width, so the two rounded edges don't meet: width 0.012 with round 0.01
  // gives 0.00545.
  const bevel = Math.min(round, width / 2.2);
  slab(mesh, material, outline(corners, round * 1.6), width, { bevel, x });
}

/** A skin over cross-sections, closed at both ends. */
export function loft<M extends string>(
  mesh: Mesh<M>,
  material: M,
  sections: readonly (readonly Vec3[])[],
) {
  const close = (section: readonly Vec3[]) => {
    // Leaves out the first point, which the last repeats, so that it doesn't count twice in the
    // average.
    const sum = section.slice(1).reduce((a, b) => add(a, b), [0, 0, 0] as Vec3);
    const middle = scale(sum, 1 / (section.length - 1));
    // Stops at 98% of the way to the middle, so the innermost row is still a small ring and not a
    // point.
    return [0.98, 0.5].map((t) => section.map((point) => mix(point, middle, t)));
  };
  const [first, last] = [sections[0]!, sections.at(-1)!];
  addSurface(mesh, material, [...close(first), ...sections, ...close(last).reverse()], {
    columns: true,
  });
}
