/*
 * Builds a tree of boxes over a mesh's triangles and finds the nearest one that a ray hits.
 * `buildBvh` sorts an index of the triangles rather than the mesh, splitting ranges of it until
 * they are small or cannot be split, then copies the triangles out in that order, so that a leaf
 * is one unbroken range. `intersect` walks the finished arrays from box 0, the nearer child first,
 * and skips boxes beyond the best hit so far. It keeps its stack at module level, shared by all
 * calls.
 */
import type { Mesh } from '../bike/mesh';

/** The triangles in a tree of boxes, in flat arrays: tracing reads them millions of times. */
export interface Bvh {
  /** Six numbers a box: its lower corner, then its upper one. */
  boxes: Float32Array;
  /** For an inner box the first of its two children; for a leaf its first triangle. */
  first: Int32Array;
  /** Triangles in a leaf; 0 for an inner box. */
  count: Int32Array;
  /** A corner and the two edges from it. */
  triangles: Float32Array;
  /**
   * One normal for each corner, in the order of `triangles`.
   */
  normals: Float32Array;
  material: Uint8Array;
}

const BINS = 12;
const LEAF_SIZE = 4;

export function buildBvh<M extends string>(mesh: Mesh<M>, materials: readonly M[]): Bvh {
  const total = mesh.materials.length;
  const { corners } = mesh;
  const bounds = new Float32Array(total * 6);
  const centers = new Float32Array(total * 3);
  for (let i = 0; i < total; i += 1) {
    for (let axis = 0; axis < 3; axis += 1) {
      const at = i * 9 + axis;
      const [a, b, c] = [corners[at]!, corners[at + 3]!, corners[at + 6]!];
      bounds[i * 6 + axis] = Math.min(a, b, c);
      bounds[i * 6 + axis + 3] = Math.max(a, b, c);
      centers[i * 3 + axis] = (a + b + c) / 3;
    }
  }

  // Splitting only rearranges these numbers; `bounds` and `centers` stay in the mesh's order and
  // are read through them.
  const order = Uint32Array.from({ length: total }, (_, i) => i);
  // Each leaf holds at least one triangle and each inner box has two children, so there are fewer
  // than two boxes a triangle.
  const boxes = new Float32Array(total * 12);
  const first = new Int32Array(total * 2);
  const count = new Int32Array(total * 2);
  let used = 1;

  function boxOf(from: number, to: number): Float32Array {
    // Starts inside out, so that the first triangle sets all six sides.
    const box = new Float32Array([1e9, 1e9, 1e9, -1e9, -1e9, -1e9]);
    for (let i = from; i < to; i += 1) grow(box, order[i]!);
    return box;
  }
  function grow(box: Float32Array, triangle: number) {
    for (let axis = 0; axis < 3; axis += 1) {
      box[axis] = Math.min(box[axis]!, bounds[triangle * 6 + axis]!);
      box[axis + 3] = Math.max(box[axis + 3]!, bounds[triangle * 6 + axis + 3]!);
    }
  }

  const open: [node: number, from: number, to: number][] = [[0, 0, total]];
  for (let next = open.pop(); next; next = open.pop()) {
    const [node, from, to] = next;
    const box = boxOf(from, to);
    boxes.set(box, node * 6);
    const split = to - from > LEAF_SIZE ? bestSplit(from, to) : null;
    if (!split) {
      first[node] = from;
      count[node] = to - from;
      continue;
    }
    const middle = partition(from, to, split.axis, split.at);
    // The two children lie side by side, so one index finds both.
    first[node] = used;
    open.push([used, from, middle], [used + 1, middle, to]);
    used += 2;
  }

  /** The cut that leaves the least surface to hit, as long as it parts the triangles at all. */
  function bestSplit(from: number, to: number) {
    let best: { axis: number; at: number; cost: number } | null = null;
    for (let axis = 0; axis < 3; axis += 1) {
      let [low, high] = [Infinity, -Infinity];
      for (let i = from; i < to; i += 1) {
        const center = centers[order[i]! * 3 + axis]!;
        low = Math.min(low, center);
        high = Math.max(high, center);
      }
      // The centers hardly differ along this axis: no cut could part them, and the division below
      // needs a width.
      if (high - low < 1e-6) continue;
      const bins = Array.from({ length: BINS }, () => ({ size: 0, box: boxOf(0, 0) }));
      for (let i = from; i < to; i += 1) {
        const part = (centers[order[i]! * 3 + axis]! - low) / (high - low);
        // With centers from 0 to 6, one at 2.6 falls in bin 5, as 2.6 / 6 * 12 is 5.2. The highest
        // center would come out at 12, so it is held to the last bin.
        const bin = bins[Math.min(BINS - 1, Math.floor(part * BINS))]!;
        bin.size += 1;
        grow(bin.box, order[i]!);
      }
      for (let cut = 1; cut < BINS; cut += 1) {
        const cost = costOf(bins.slice(0, cut)) + costOf(bins.slice(cut));
        // The lower edge of bin `cut`: from 0 to 6, cut 5 lies at 2.5, so bins 0 to 4 go left.
        const at = low + ((high - low) * cut) / BINS;
        if (cost < (best?.cost ?? Infinity)) best = { axis, at, cost };
      }
    }
    return best;
  }

  function partition(from: number, to: number, axis: number, at: number): number {
    // What lies before `left` is below the cut, what lies after `right` is not. A triangle swapped
    // in from the right is still untested, so `left` stays put.
    let [left, right] = [from, to - 1];
    while (left <= right) {
      if (centers[order[left]! * 3 + axis]! < at) left += 1;
      else {
        [order[left], order[right]] = [order[right]!, order[left]!];
        right -= 1;
      }
    }
    // If one side came out empty, the range is halved by number instead; an empty child would have
    // a count of 0 and pass for an inner box.
    return left === from || left === to ? (from + to) >> 1 : left;
  }

  const triangles = new Float32Array(total * 9);
  const normals = new Float32Array(total * 9);
  const material = new Uint8Array(total);
  // From here on a triangle's number is its place in `order`, not in the mesh; `Hit.triangle` uses
  // it too.
  order.forEach((source, i) => {
    for (let k = 0; k < 9; k += 1) {
      // Numbers 0 to 2 are the first corner itself; 3 to 8 are the other two corners less the
      // first.
      const edgeFrom = k < 3 ? 0 : corners[source * 9 + (k % 3)]!;
      triangles[i * 9 + k] = corners[source * 9 + k]! - edgeFrom;
      normals[i * 9 + k] = mesh.normals[source * 9 + k]!;
    }
    // The place in `materials` is kept in one byte, so it must stay below 256.
    material[i] = materials.indexOf(mesh.materials[source]!);
  });
  return { boxes, first, count, triangles, normals, material };
}

function costOf(bins: readonly { size: number; box: Float32Array }[]): number {
  const size = bins.reduce((sum, bin) => sum + bin.size, 0);
  if (size === 0) return 0;
  const span = (axis: number) =>
    Math.max(...bins.map(({ box }) => box[axis + 3]!)) -
    Math.min(...bins.map(({ box }) => box[axis]!));
  const [x, y, z] = [span(0), span(1), span(2)];
  // Half the surface of the common box, times its triangles: 3 triangles in a box of 2 by 1 by 1
  // cost 3 * (2 + 1 + 2) = 15. The missing factor of two changes no comparison.
  return size * (x * y + y * z + z * x);
}

export interface Hit {
  /**
   * Counted in lengths of the ray's direction, so it is a true distance only for a unit vector.
   */
  distance: number;
  triangle: number;
  /** Where on the triangle, from its first corner. */
  u: number;
  /**
   * `u` goes along the first edge and `v` along the second; together they are at most 1.
   */
  v: number;
}

/**
 * Holds the farther children still to visit, at most one for each level of the tree.
 */
const stack = new Int32Array(128);

/** The nearest triangle on the ray (origin, then direction), written to `hit`. */
export function intersect(bvh: Bvh, ray: Float64Array, limit: number, hit: Hit): boolean {
  const { boxes, first, count, triangles } = bvh;
  const ox = ray[0]!;
  const oy = ray[1]!;
  const oz = ray[2]!;
  const dx = ray[3]!;
  const dy = ray[4]!;
  const dz = ray[5]!;
  const ix = 1 / dx;
  const iy = 1 / dy;
  const iz = 1 / dz;
  let nearest = limit;
  let found = -1;
  let node = 0;
  let top = 0;

  for (;;) {
    const start = first[node]!;
    const size = count[node]!;
    if (size > 0) {
      for (let i = start; i < start + size; i += 1) {
        const t = i * 9;
        const e1x = triangles[t + 3]!;
        const e1y = triangles[t + 4]!;
        const e1z = triangles[t + 5]!;
        const e2x = triangles[t + 6]!;
        const e2y = triangles[t + 7]!;
        const e2z = triangles[t + 8]!;
        const px = dy * e2z - dz * e2y;
        const py = dz * e2x - dx * e2z;
        const pz = dx * e2y - dy * e2x;
        const inverse = 1 / (e1x * px + e1y * py + e1z * pz);
        const sx = ox - triangles[t]!;
        const sy = oy - triangles[t + 1]!;
        const sz = oz - triangles[t + 2]!;
        const u = (sx * px + sy * py + sz * pz) * inverse;
        // A ray parallel to the triangle makes `inverse` infinite and `u` infinite or NaN; put
        // this way round, the test turns both away.
        if (!(u >= 0 && u <= 1)) continue;
        const qx = sy * e1z - sz * e1y;
        const qy = sz * e1x - sx * e1z;
        const qz = sx * e1y - sy * e1x;
        const v = (dx * qx + dy * qy + dz * qz) * inverse;
        if (!(v >= 0 && u + v <= 1)) continue;
        const distance = (e2x * qx + e2y * qy + e2z * qz) * inverse;
        // The lower limit keeps a ray from hitting the surface it starts on.
        if (distance < 1e-5 || distance >= nearest) continue;
        nearest = distance;
        found = i;
        hit.u = u;
        hit.v = v;
      }
    } else {
      const left = enters(boxes, start * 6, ox, oy, oz, ix, iy, iz, nearest);
      const right = enters(boxes, start * 6 + 6, ox, oy, oz, ix, iy, iz, nearest);
      if (left < Infinity || right < Infinity) {
        const isLeftNearer = left <= right;
        // The farther child waits. Going to the nearer one first tends to shorten `nearest` early,
        // which rules out more boxes.
        if ((isLeftNearer ? right : left) < Infinity) stack[top++] = start + (isLeftNearer ? 1 : 0);
        node = start + (isLeftNearer ? 0 : 1);
        continue;
      }
    }
    if (top === 0) break;
    node = stack[--top]!;
  }
  // On a miss this is `limit` and the triangle is -1, while `u` and `v` keep their old values.
  hit.distance = nearest;
  hit.triangle = found;
  return found >= 0;
}

/** How far the ray is when it enters a box; infinity when it misses, or gets there too late. */
function enters(
  boxes: Float32Array,
  b: number,
  ox: number,
  oy: number,
  oz: number,
  ix: number,
  iy: number,
  iz: number,
  nearest: number,
): number {
  const x1 = (boxes[b]! - ox) * ix;
  const x2 = (boxes[b + 3]! - ox) * ix;
  const y1 = (boxes[b + 1]! - oy) * iy;
  const y2 = (boxes[b + 4]! - oy) * iy;
  const z1 = (boxes[b + 2]! - oz) * iz;
  const z2 = (boxes[b + 5]! - oz) * iz;
  // The 0 stands for a ray that starts inside the box; a box wholly behind it is left before 0 and
  // so missed.
  const enter = Math.max(Math.min(x1, x2), Math.min(y1, y2), Math.min(z1, z2), 0);
  // A box entered at 2 is a miss once a hit at 1.5 is known.
  const leave = Math.min(Math.max(x1, x2), Math.max(y1, y2), Math.max(z1, z2), nearest);
  return enter <= leave ? enter : Infinity;
}
