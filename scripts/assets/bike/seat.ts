import type { Material } from './materials';
import type { Mesh } from './mesh';
import { curve, loft, tube } from './shapes';
import { add, type Vec3 } from './vector';

const TURN = 2 * Math.PI;

export interface Cushion {
  /** From the front to the back: z, the top's height, width, thickness. */
  sections: readonly (readonly [z: number, y: number, width: number, thickness: number])[];
}

/** A padded seat: flat on top, tucked in below, with a seam along its side. */
export function addCushion(mesh: Mesh<Material>, { sections }: Cushion) {
  const smooth = curve(
    sections.map(([z, y]): Vec3 => [0, y, z]),
    8,
  );
  const sizes = curve(
    sections.map(([, , width, thickness]): Vec3 => [width, thickness, 0]),
    8,
  );
  const skin = (i: number, angle: number, grow = 1): Vec3 => {
    const [, top, z] = smooth[i]!;
    const [width, thickness] = sizes[i]!;
    const [sin, cos] = [Math.sin(angle), Math.cos(angle)];
    const square = (value: number, power: number) => Math.sign(value) * Math.abs(value) ** power;
    const tuck = sin < 0 ? 0.84 : 1;
    // The ends round off.
    const end = Math.sin(
      (Math.min(1, (Math.min(i, smooth.length - 1 - i) + 0.8) / 5) * Math.PI) / 2,
    );
    return [
      square(cos, 0.6) * (width / 2) * tuck * grow * (0.55 + 0.45 * end),
      top - thickness / 2 + square(sin, sin < 0 ? 0.7 : 0.62) * (thickness / 2) * end,
      z,
    ];
  };
  const rows = smooth.map((_, i) =>
    Array.from({ length: 41 }, (_unused, j) => skin(i, (j / 40) * TURN)),
  );
  loft(mesh, 'seat', rows);
  for (const side of [0.06, Math.PI - 0.06]) {
    const seam = smooth.map((_, i) => skin(i, side, 1.004));
    tube(mesh, 'piping', seam, 0.0028, { sides: 6 });
  }
}

/** A seat post with two springs, for a bike with a saddle of its own. */
export function addPost(mesh: Mesh<Material>, from: Vec3, to: Vec3) {
  tube(mesh, 'steel', [from, to], 0.014);
  tube(mesh, 'black', [add(from, [0, -0.008, 0]), add(from, [0, 0.016, 0])], 0.022);
  for (const side of [-1, 1]) {
    const spring = Array.from({ length: 61 }, (_, i): Vec3 => {
      const turn = (i / 60) * 5 * TURN;
      return add(to, [
        side * 0.05 + Math.cos(turn) * 0.014,
        -0.03 + (i / 60) * 0.045,
        -0.075 + Math.sin(turn) * 0.014,
      ]);
    });
    tube(mesh, 'steel', spring, 0.0028, { sides: 6 });
  }
}
