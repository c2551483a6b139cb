import { createMesh } from '../bike/mesh';
import { lathe } from '../bike/shapes';
import { linear } from '../bike/materials';
import type { Prop } from '../render/stage';

/** A studio's painted floor that curves up into its wall all around. */
export function backdrop(color: string, roughness = 0.5): Prop {
  const mesh = createMesh<'wall'>();
  // Turned about a lying axle, and then stood up.
  const profile = [
    [0.001, 0],
    [3, 0],
    [7, 0],
    ...Array.from({ length: 13 }, (_, i) => {
      const angle = (i / 12) * (Math.PI / 2);
      return [8.5 + 2.5 * Math.sin(angle), 2.5 - 2.5 * Math.cos(angle)] as const;
    }),
    [11, 6],
  ] as const;
  lathe(mesh, 'wall', [0, 0, 0], profile, { sides: 96 });
  const stand = (numbers: number[]) => {
    for (let i = 0; i < numbers.length; i += 3) {
      [numbers[i], numbers[i + 1]] = [numbers[i + 1]!, numbers[i]!];
    }
  };
  stand(mesh.corners);
  stand(mesh.normals);
  return { mesh, surfaces: { wall: { color: linear(color), roughness } } };
}
