/**
 * The mesh file, little-endian and without padding: the header's length (32 bits), the header as
 * JSON, then positions (3 × 16 bits a vertex), normals (3 × 8), texture coordinates (2 × 16) and
 * the triangles' indices (32 each).
 */
export interface BikeBinHeader {
  /** How many vertices, and how many indices. */
  v: number;
  i: number;
  /**
   * The size of one stored step along each axis, in the model's units.
   */
  pscale: [number, number, number];
  /**
   * The point that a stored -32767 stands for on each axis.
   */
  pmin: [number, number, number];
  /**
   * The texture coordinates for a stored 0; `umax` holds those for 65535.
   */
  umin: [number, number];
  umax: [number, number];
}

/**
 * Flat arrays: three numbers a vertex for positions and normals, two for texture coordinates. Each
 * index is below the number of vertices.
 */
export interface BikeMesh {
  positions: Float32Array;
  normals: Float32Array;
  uvs: Float32Array;
  indices: Uint32Array;
}

/** The stored number that stands for `pmin`, with its sign turned. */
export const POSITION_ZERO = 32767;
/**
 * The highest 16-bit value, so that the last step lands on `umax`.
 */
export const UV_STEPS = 65535;

/**
 * Zero is refused too: a mesh has at least one vertex and one index.
 */
const isCount = (value: unknown) => Number.isSafeInteger(value) && (value as number) > 0;
/**
 * `Number.isFinite` doesn't convert, so "1" is refused, as is the Infinity that `JSON.parse` makes
 * of 1e999.
 */
const isNumbers = (value: unknown, count: number) =>
  Array.isArray(value) && value.length === count && value.every(Number.isFinite);

/**
 * Unknown fields are let through, so a header may carry more than is read here.
 */
export function isBikeBinHeader(value: unknown): value is BikeBinHeader {
  if (typeof value !== 'object' || value === null) return false;
  const { v, i, pscale, pmin, umin, umax } = value as Record<string, unknown>;
  return (
    isCount(v) &&
    isCount(i) &&
    [pscale, pmin].every((list) => isNumbers(list, 3)) &&
    [umin, umax].every((list) => isNumbers(list, 2))
  );
}

/**
 * Strips the zeros at the end alone; one in the middle stays and makes the JSON invalid. If all
 * the bytes are zero, the loop stops at `bytes[-1]`, which is undefined.
 */
export function asciiFrom(bytes: Uint8Array): string {
  let end = bytes.length;
  while (bytes[end - 1] === 0) end -= 1;
  return Array.from(bytes.subarray(0, end), (byte) => String.fromCharCode(byte)).join('');
}

export function decodeBikeMesh(bytes: ArrayBuffer): BikeMesh {
  const { header, end } = readHeader(bytes);
  const { v, i, pscale, pmin, umin, umax } = header;
  // A vertex takes 6 + 3 + 4 = 13 bytes, so two vertices and one index need 30 after the header.
  // Checking before the arrays are made keeps a wrong count from asking for huge ones; bytes left
  // over at the end are ignored.
  if (end + 13 * v + 4 * i > bytes.byteLength) throw new Error('bike3d: файл модели обрезан');

  // Copies, since the sections aren't aligned.
  const section = (from: number, size: number) => bytes.slice(end + from, end + from + size);
  const storedPositions = new Int16Array(section(0, 6 * v));
  const storedNormals = new Int8Array(section(6 * v, 3 * v));
  // Starts at 9 × v, past the 6 bytes of position and 3 of normal that each vertex has.
  const storedUvs = new Uint16Array(section(9 * v, 4 * v));
  const indices = new Uint32Array(section(13 * v, 4 * i));

  const positions = new Float32Array(3 * v);
  const normals = new Float32Array(3 * v);
  const uvs = new Float32Array(2 * v);
  for (let vertex = 0; vertex < v; vertex += 1) {
    const at = vertex * 3;
    // Stored normals are only roughly of unit length, so they are divided by their own. The 1
    // stands in for a zero length, which would give NaN.
    const length =
      Math.hypot(storedNormals[at]!, storedNormals[at + 1]!, storedNormals[at + 2]!) || 1;
    for (let k = 0; k < 3; k += 1) {
      // Adding `POSITION_ZERO` makes the steps count from `pmin`: a stored -32766 with `pmin` 5
      // and `pscale` 2 gives 5 + 1 × 2 = 7.
      positions[at + k] = pmin[k]! + (storedPositions[at + k]! + POSITION_ZERO) * pscale[k]!;
      normals[at + k] = storedNormals[at + k]! / length;
    }
    for (let k = 0; k < 2; k += 1) {
      // From 0 to 1, the place between `umin` and `umax`.
      const share = storedUvs[vertex * 2 + k]! / UV_STEPS;
      uvs[vertex * 2 + k] = umin[k]! + share * (umax[k]! - umin[k]!);
    }
  }
  // Indices count from 0, so one equal to `v` is already outside.
  if (indices.some((index) => index >= v)) throw new Error('bike3d: индекс вершины вне модели');
  return { positions, normals, uvs, indices };
}

/**
 * `end` is the offset of the first byte after the header, from which the sections are counted.
 */
function readHeader(bytes: ArrayBuffer): { header: BikeBinHeader; end: number } {
  // Comes first, because reading the length from fewer than 4 bytes would throw a RangeError
  // instead of this message.
  if (bytes.byteLength < 8) throw new Error('bike3d: файл модели слишком короткий');
  // `true` asks for little-endian whatever the device uses.
  const size = new DataView(bytes).getUint32(0, true);
  if (size === 0 || 4 + size > bytes.byteLength) throw new Error('bike3d: битый заголовок модели');

  let header: unknown;
  try {
    // A view of single bytes may start at any offset, so no copy is needed here.
    header = JSON.parse(asciiFrom(new Uint8Array(bytes, 4, size)));
  } catch {
    throw new Error('bike3d: заголовок модели — не JSON');
  }
  if (!isBikeBinHeader(header)) throw new Error('bike3d: неожиданный формат заголовка модели');
  return { header, end: 4 + size };
}
