import { buildBike } from '../bike/bike';
import { LINES } from '../bike/lines';
import type { Material } from '../bike/materials';
import { createMesh, type Mesh } from '../bike/mesh';
import { outline, slab, tube } from '../bike/shapes';
import { add, cross, dot, normalize, scale, type Vec3 } from '../bike/vector';

/** Brings the middle of the battery's panels to where the app throws its stickers. */
const FORWARD = 0.04;
/** The middle of the plate's face, and where it looks. */
const PLATE: Vec3 = [-0.004, 0.811, 0.503];
const FACING = normalize([0, 0.445, 0.895]);

/** The U5 of the catalog's photo, made ready for stickers: plain panels, and a plate in front. */
export function showroomBike(): Mesh<Material> {
  const bike = buildBike({ ...LINES.u5, plainPanels: true });
  for (let z = 2; z < bike.corners.length; z += 3) bike.corners[z]! += FORWARD;
  addPlate(bike);
  return bike;
}

function addPlate(bike: Mesh<Material>) {
  // Slabs are drawn from the side; this one is then turned to the front.
  const plate = createMesh<Material>();
  const shape = (width: number, height: number) => {
    const corners = [
      [-width, -height],
      [width, -height],
      [width, height],
      [-width, height],
    ] as const;
    return outline(corners, 0.024);
  };
  slab(plate, 'accent', shape(0.092, 0.068), 0.008, { bevel: 0.003, x: -0.004 });
  slab(plate, 'black', shape(0.098, 0.074), 0.01, { bevel: 0.004, x: -0.009 });

  const across: Vec3 = [-1, 0, 0];
  const up = cross(across, FACING);
  const turned = (numbers: readonly number[], i: number): Vec3 => {
    const point = numbers.slice(i, i + 3) as unknown as Vec3;
    const along = (k: 0 | 1 | 2) => dot(point, [FACING[k], up[k], across[k]]);
    return [along(0), along(1), along(2)];
  };
  for (let i = 0; i < plate.corners.length; i += 3) {
    bike.corners.push(...add(PLATE, turned(plate.corners, i)));
    bike.normals.push(...turned(plate.normals, i));
  }
  bike.materials.push(...plate.materials);

  for (const height of [-0.035, 0.035]) {
    const back = (depth: number) => add(PLATE, add(scale(up, height), scale(FACING, -depth)));
    tube(bike, 'black', [back(0.014), back(0.1)], 0.008, { sides: 8 });
  }
}
