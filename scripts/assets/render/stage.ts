/*
 * Merges the props into one mesh, each turned and then moved into place, and builds from it the
 * scene that rays are traced through.
 */
import type { Mesh } from '../bike/mesh';
import type { Vec3 } from '../bike/vector';
import { buildBvh } from './bvh';
import { floorLightOf, type Scene, type Sky, type Surface } from './trace';

/** A mesh with what its materials look like, and where it stands. */
export interface Prop<M extends string = string> {
  mesh: Mesh<M>;
  surfaces: Readonly<Record<M, Surface>>;
  at?: Vec3;
  /** About the upright axis, in degrees. */
  turn?: number;
}

/** Puts props on one stage; each keeps materials of its own. */
export function stage(props: readonly Prop[], sky: Sky, isCutOut = false): Scene {
  const whole: Mesh = { corners: [], normals: [], materials: [] };
  const surfaces = new Map<string, Surface>();
  props.forEach(({ mesh, surfaces: looks, at = [0, 0, 0], turn = 0 }, index) => {
    const angle = (turn * Math.PI) / 180;
    const [sin, cos] = [Math.sin(angle), Math.cos(angle)];
    const put = (from: readonly number[], to: number[], [left, up, ahead]: Vec3) => {
      for (let i = 0; i < from.length; i += 3) {
        const [x, y, z] = [from[i]!, from[i + 1]!, from[i + 2]!];
        // A turn of 90 degrees takes (1, 0, 0) to (0, 0, -1).
        to.push(x * cos + z * sin + left, y + up, z * cos - x * sin + ahead);
      }
    };
    put(mesh.corners, whole.corners, at);
    // Normals are directions: they turn with the prop but don't move.
    put(mesh.normals, whole.normals, [0, 0, 0]);
    // The prop's index keeps materials of the same name apart.
    for (const material of mesh.materials) whole.materials.push(`${index} ${material}`);
    for (const [material, look] of Object.entries(looks))
      surfaces.set(`${index} ${material}`, look);
  });
  // The tree stores a material as its place in `names`; this and the list of surfaces come from
  // the same map, so the places agree.
  const names = [...surfaces.keys()];
  return {
    bvh: buildBvh(whole, names),
    surfaces: [...surfaces.values()],
    sky,
    isCutOut,
    floorLight: floorLightOf(sky),
  };
}
