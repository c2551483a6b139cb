import { cross, normalize, scale, sub, type Vec3 } from '../bike/vector';

export interface Camera {
  from: Vec3;
  to: Vec3;
  /** Width of what it sees at the distance of `to`, in metres. */
  width: number;
  /** Radius of the lens: what is nearer or farther than `to` blurs. */
  lens?: number;
}

export type Aim = (x: number, y: number, lensX: number, lensY: number, ray: Float64Array) => void;

/** Writes the ray through a point of the picture: x and y from 0 to 1, from the upper left. */
export function aim({ from, to, width, lens = 0 }: Camera, aspect: number): Aim {
  const ahead = sub(to, from);
  const right = normalize(cross(ahead, [0, 1, 0]));
  const down = normalize(cross(ahead, right));
  const [across, along] = [scale(right, width), scale(down, width / aspect)];

  return (x, y, lensX, lensY, ray) => {
    let size = 0;
    for (let axis = 0; axis < 3; axis += 1) {
      const shift = (right[axis]! * lensX + down[axis]! * lensY) * lens;
      const way = ahead[axis]! + across[axis]! * (x - 0.5) + along[axis]! * (y - 0.5) - shift;
      ray[axis] = from[axis]! + shift;
      ray[axis + 3] = way;
      size += way * way;
    }
    size = Math.sqrt(size);
    for (let axis = 3; axis < 6; axis += 1) ray[axis]! /= size;
  };
}
