/*
 * Draws what carries things: flat carriers, the struts that hold them, a wire basket and a hard
 * case. The functions share no state and can be called in whatever order suits, as each one adds
 * its own pieces to the mesh. Positions are given by the caller, while wire thickness and
 * proportions are fixed here. The basket and case stand on the point they are given and grow
 * upwards from it.
 */
import type { Material } from './materials';
import type { Mesh } from './mesh';
import { block, curve, outline, slab, tube } from './shapes';
import { add, type Vec3 } from './vector';

const sides = [-1, 1] as const;

/** A carrier of bent pipe, from `from` back (or forward) to `to`, at one height. */
export function addCarrier(
  mesh: Mesh<Material>,
  from: Vec3,
  to: Vec3,
  width: number,
  material: Material = 'black',
) {
  const half = width / 2;
  // 1 when the carrier runs forward, -1 when it runs back. It keeps the setbacks pointing at
  // `from`: with `to` at z -0.86, the corners begin at -0.80.
  const heading = Math.sign(to[2] - from[2]);
  const rim = curve(
    [
      add(from, [half, 0, 0]),
      add(to, [half, 0, -heading * 0.06]),
      add(to, [half * 0.82, 0, -heading * 0.012]),
      to,
      add(to, [-half * 0.82, 0, -heading * 0.012]),
      add(to, [-half, 0, -heading * 0.06]),
      add(from, [-half, 0, 0]),
    ],
    8,
  );
  tube(mesh, material, rim, 0.0085);
  const count = 5;
  for (let i = 0; i < count; i += 1) {
    // Five rods, spread from -0.36 to 0.36 of the width.
    const x = (i / (count - 1) - 0.5) * width * 0.72;
    tube(mesh, material, [add(from, [x, 0.002, 0]), add(to, [x, 0.002, -heading * 0.02])], 0.0055, {
      sides: 8,
    });
  }
  for (const t of [0.04, 0.45, 0.8]) {
    // x is 0 and the height comes from `from` alone, so both ends must lie on the bike's middle
    // line and at one height. The bars pass 0.006 below the rim.
    const at: Vec3 = [0, from[1] - 0.006, from[2] + (to[2] - from[2]) * t];
    tube(mesh, material, [add(at, [-half, 0, 0]), add(at, [half, 0, 0])], 0.0065, { sides: 8 });
  }
}

export function addStruts(
  mesh: Mesh<Material>,
  from: Vec3,
  to: Vec3,
  material: Material = 'black',
) {
  for (const side of sides) {
    // Give the points for one side; the sign of x then makes the pair.
    const mirrored = ([x, y, z]: Vec3): Vec3 => [side * x, y, z];
    tube(mesh, material, [mirrored(from), mirrored(to)], 0.0075, { sides: 10 });
  }
}

/** A basket of wire, wider at the top. `at` is the middle of its floor. */
export function addBasket(mesh: Mesh<Material>, at: Vec3, [width, height, depth]: Vec3) {
  const ring = (t: number, thick: number) => {
    const [w, d] = [(width / 2) * (0.82 + 0.18 * t), (depth / 2) * (0.8 + 0.2 * t)];
    // `outline` works on pairs, here [z, x] as seen from above. Four corners of 7 points and the
    // repeated first one make 29.
    const corners = outline(
      [
        [-d, -w],
        [d, -w],
        [d, w],
        [-d, w],
      ],
      0.05,
    );
    const path = corners.map(([z, x]): Vec3 => add(at, [x, height * t, z]));
    tube(mesh, 'black', path, thick, { closed: true, sides: 8 });
    return path;
  };
  const bottom = ring(0, 0.0035);
  for (const t of [0.2, 0.4, 0.6, 0.8]) ring(t, 0.0019);
  const top = ring(1, 0.0065);
  // Rings have equal counts and the same order, so point i at the bottom belongs to point i at the
  // top. The last one repeats the first and is skipped, leaving 28 uprights.
  for (let i = 0; i < bottom.length - 1; i += 1) {
    tube(mesh, 'black', [bottom[i]!, top[i]!], 0.0019, { sides: 6 });
  }
  const straight = 14;
  for (let i = 1; i < straight; i += 1) {
    const part = i / straight - 0.5;
    // Thirteen wires each way. Their ends at 0.4 of the depth and 0.41 of the width are the half
    // sizes of the bottom ring (0.5 × 0.8 and 0.5 × 0.82), so these must change together.
    const [x, z] = [part * width * 0.8, part * depth * 0.76];
    tube(mesh, 'black', [add(at, [x, 0, -depth * 0.4]), add(at, [x, 0, depth * 0.4])], 0.0019, {
      sides: 6,
    });
    tube(mesh, 'black', [add(at, [-width * 0.41, 0, z]), add(at, [width * 0.41, 0, z])], 0.0019, {
      sides: 6,
    });
  }
}

/** A hard case with a lid. `at` is the middle of its floor. */
export function addCase(mesh: Mesh<Material>, at: Vec3, [width, height, depth]: Vec3) {
  const [half, split] = [depth / 2, height * 0.52];
  const tub = outline(
    [
      [at[2] - half * 0.86, at[1]],
      [at[2] + half * 0.86, at[1]],
      [at[2] + half, at[1] + split],
      [at[2] - half, at[1] + split],
    ],
    0.035,
  );
  const lid = outline(
    [
      [at[2] - half, at[1] + split + 0.006],
      [at[2] + half, at[1] + split + 0.006],
      [at[2] + half * 0.8, at[1] + height],
      [at[2] - half * 0.78, at[1] + height],
    ],
    0.07,
  );
  slab(mesh, 'black', tub, width, { bevel: 0.028, bulge: 0.002 });
  slab(mesh, 'accent', lid, width, { bevel: 0.05, bulge: 0.002 });
  // A band over the gap of 0.006 between tub and lid: it spans from 0.004 below the split to 0.012
  // above. At 98.5% of the size it sits slightly back from the walls.
  block(
    mesh,
    'satin',
    [0, at[1] + split + 0.004, at[2]],
    [width * 0.985, 0.016, depth * 0.985],
    0.006,
  );
  // The tub's back wall slopes, and at 0.62 of its height it is 0.947 of `half` from the middle,
  // so 0.95 lays the strip on it.
  block(
    mesh,
    'red',
    [0, at[1] + split * 0.62, at[2] - half * 0.95],
    [width * 0.62, 0.03, 0.012],
    0.005,
  );
  block(mesh, 'steel', [0, at[1] + split + 0.004, at[2] - half * 1.0], [0.05, 0.03, 0.012], 0.005);
}
