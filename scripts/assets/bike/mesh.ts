import { cross, normalize, sub, type Vec3 } from './vector';

/** A smooth surface as rows of points, each row with as many points as the others. */
export type Grid = readonly (readonly Vec3[])[];

/** Triangles with a normal at each corner: nine numbers each, and one material. */
export interface Mesh<Material extends string = string> {
  corners: number[];
  normals: number[];
  materials: Material[];
}

export interface Joins {
  /** The last row is the first one again. */
  rows?: boolean;
  /** Each row ends in the point that it began with. */
  columns?: boolean;
}

export const createMesh = <Material extends string>(): Mesh<Material> => ({
  corners: [],
  normals: [],
  materials: [],
});

export function addSurface<M extends string>(
  mesh: Mesh<M>,
  material: M,
  grid: Grid,
  joins: Joins = {},
) {
  const rows = grid.length;
  const columns = grid[0]!.length;
  const normals = grid.map((row, i) =>
    row.map((_, j) => {
      const [above, below] = neighbours(i, rows, joins.rows);
      const [left, right] = neighbours(j, columns, joins.columns);
      const down = sub(grid[below]![j]!, grid[above]![j]!);
      return normalize(cross(down, sub(row[right]!, row[left]!)));
    }),
  );

  for (let i = 0; i + 1 < rows; i += 1) {
    for (let j = 0; j + 1 < columns; j += 1) {
      addTriangle([i, j], [i + 1, j], [i + 1, j + 1]);
      addTriangle([i, j], [i + 1, j + 1], [i, j + 1]);
    }
  }

  function addTriangle(...cells: readonly (readonly [number, number])[]) {
    const [a, b, c] = cells.map(([i, j]) => grid[i]![j]!) as [Vec3, Vec3, Vec3];
    const face = cross(sub(b, a), sub(c, a));
    if (Math.hypot(...face) < 1e-12) return;
    mesh.corners.push(...a, ...b, ...c);
    for (const [i, j] of cells) {
      const normal = normals[i]![j]!;
      // Where a surface closes in one point, its rows give no direction.
      mesh.normals.push(...(Math.hypot(...normal) > 0.5 ? normal : normalize(face)));
    }
    mesh.materials.push(material);
  }
}

function neighbours(index: number, count: number, joins = false): [number, number] {
  const last = count - 1;
  if (joins && (index === 0 || index === last)) return [last - 1, 1];
  return [Math.max(0, index - 1), Math.min(last, index + 1)];
}
