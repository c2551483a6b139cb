/*
 * Turns loose triangles into a small indexed mesh. Corners are welded first, since shared vertices
 * are what joins triangles into parts and lets the simplifier merge them. Parts that are inside
 * out are then turned in place, and the simplifier picks fewer triangles over the same vertices.
 * The vertices it no longer needs are dropped last.
 */
import { MeshoptSimplifier } from 'meshoptimizer/simplifier';
import type { BikeMesh } from '../../../src/features/content/bike-3d/bike-mesh';
import type { Mesh } from '../bike/mesh';
import { cross, dot, sub, type Vec3 } from '../bike/vector';

type UvOf<M> = (material: M) => readonly [u: number, v: number];

/** How much a turned normal counts against a moved point. */
const NORMAL_WEIGHT = 0.12;

/** The mesh with shared vertices and about so many triangles, all facing outwards. */
export async function coarseMesh<M extends string>(
  mesh: Mesh<M>,
  uvOf: UvOf<M>,
  triangles: number,
) {
  const fine = welded(mesh, uvOf);
  turnOutwards(fine);
  await MeshoptSimplifier.ready;
  // The target is in indices, three to a triangle. With so wide an error limit as 1, the target is
  // what mainly ends the work.
  const [indices] = MeshoptSimplifier.simplifyWithAttributes(
    fine.indices,
    fine.positions,
    3,
    fine.normals,
    3,
    [NORMAL_WEIGHT, NORMAL_WEIGHT, NORMAL_WEIGHT],
    null,
    triangles * 3,
    1,
  );
  return withoutUnused({ ...fine, indices });
}

function welded<M extends string>(
  { corners, normals, materials }: Mesh<M>,
  uvOf: UvOf<M>,
): BikeMesh {
  const seen = new Map<string, number>();
  const kept = { positions: [] as number[], normals: [] as number[], uvs: [] as number[] };
  const indices = Uint32Array.from({ length: corners.length / 3 }, (_, corner) => {
    const material = materials[Math.floor(corner / 3)]!;
    const point = corners.slice(corner * 3, corner * 3 + 3);
    // Points are matched to a hundredth of a millimetre: 0.123456 and 0.123459 both become 12346.
    // The material is in the key because each has its own texture coordinates. Of matching
    // corners, the first one's normal is kept.
    const key = [material, ...point.map((value) => Math.round(value * 1e5))].join();
    if (!seen.has(key)) {
      // The size is read before the entry goes in, so numbers start at 0 and follow the order of
      // the pushes below.
      seen.set(key, seen.size);
      kept.positions.push(...point);
      kept.normals.push(...normals.slice(corner * 3, corner * 3 + 3));
      kept.uvs.push(...uvOf(material));
    }
    return seen.get(key)!;
  });
  return {
    positions: Float32Array.from(kept.positions),
    normals: Float32Array.from(kept.normals),
    uvs: Float32Array.from(kept.uvs),
    indices,
  };
}

/** The photos' tracer sees both sides alike, so some parts are built inside out. */
function turnOutwards({ positions, normals, indices }: BikeMesh) {
  // Each vertex starts as its own part; joining triangles links them until `partOf` leads all
  // connected ones to a single vertex.
  const joined = Array.from({ length: positions.length / 3 }, (_, vertex) => vertex);
  const partOf = (vertex: number): number =>
    joined[vertex] === vertex ? vertex : (joined[vertex] = partOf(joined[vertex]!));
  const triangles = Array.from({ length: indices.length / 3 }, (_, i) =>
    indices.subarray(i * 3, i * 3 + 3),
  );
  for (const triangle of triangles) {
    for (const vertex of triangle) joined[partOf(vertex)] = partOf(triangle[0]!);
  }

  const pointOf = (vertex: number) =>
    [...positions.subarray(vertex * 3, vertex * 3 + 3)] as unknown as Vec3;
  const volumes = new Map<number, number>();
  for (const triangle of triangles) {
    const part = partOf(triangle[0]!);
    const [a, b, c] = [...triangle].map((vertex) => sub(pointOf(vertex), pointOf(part)));
    // Six times the signed volume between the triangle and the part's reference vertex. The sum is
    // positive when triangles wind outwards, negative when inwards.
    volumes.set(part, (volumes.get(part) ?? 0) + dot(a!, cross(b!, c!)));
  }

  const isInsideOut = (vertex: number) => volumes.get(partOf(vertex))! < 0;
  // The triangles are views into `indices`, so reversing one changes the mesh itself.
  for (const triangle of triangles) if (isInsideOut(triangle[0]!)) triangle.reverse();
  normals.set(normals.map((value, i) => (isInsideOut(Math.floor(i / 3)) ? -value : value)));
}

function withoutUnused({ positions, normals, uvs, indices }: BikeMesh): BikeMesh {
  // A Set keeps the order of first use: indices 7, 2, 7, 5 keep vertices 7, 2, 5 and become 0, 1,
  // 0, 2.
  const used = [...new Set(indices)];
  const places = new Map(used.map((vertex, place) => [vertex, place]));
  const pick = (numbers: Float32Array, size: number) =>
    Float32Array.from(
      used.flatMap((vertex) => [...numbers.subarray(vertex * size, (vertex + 1) * size)]),
    );
  return {
    positions: pick(positions, 3),
    normals: pick(normals, 3),
    uvs: pick(uvs, 2),
    indices: indices.map((vertex) => places.get(vertex)!),
  };
}
