/*
 * Builds the bike's load-bearing and body parts into one mesh: two kinds of frame, the shell under
 * the seat with its side panels, the stand and the leg shield. Positions are [x, y, z], with x
 * across and positive on the rider's left, y up and z forward. Both frames start between the
 * steering's crown and head and run back to the rear axle, so the steering points must be worked
 * out first. Each call only appends triangles, and pipes join by running into one another.
 */
import type { Steering } from './front';
import type { Material } from './materials';
import { addSurface, type Mesh } from './mesh';
import { block, curve, outline, slab, tube } from './shapes';
import { add, mix, type Vec3 } from './vector';

const sides = [-1, 1] as const;

/** One big pipe that dips low between bars and saddle. */
export function addCityFrame(mesh: Mesh<Material>, { crown, head }: Steering, rear: Vec3) {
  const cranks: Vec3 = [0, 0.29, -0.03];
  const post: Vec3 = [0, 0.7, -0.2];
  const low = mix(crown, head, 0.3);
  const high = mix(crown, head, 0.85);
  tube(
    mesh,
    'paint',
    curve([low, [0, 0.45, 0.27], [0, 0.335, 0.1], cranks], 14),
    (t) => 0.029 - 0.004 * t,
    { sides: 20 },
  );
  // The last point lies inside the seat pipe drawn next: at y 0.46 that pipe's axis is at z
  // -0.1005, and its radius is 0.019, so the open-looking end is hidden. Move `cranks` or `post`
  // and this point must follow.
  tube(
    mesh,
    'paint',
    curve([high, [0, 0.55, 0.24], [0, 0.43, 0.05], [0, 0.46, -0.11]], 14),
    0.0165,
  );
  tube(mesh, 'paint', [cranks, post], 0.019);
  for (const side of sides) {
    const axle = add(rear, [side * 0.066, 0, 0.004]);
    tube(
      mesh,
      'paint',
      curve([add(cranks, [side * 0.02, 0, -0.01]), [side * 0.055, 0.28, -0.2], axle]),
      0.0105,
    );
    tube(
      mesh,
      'paint',
      curve([add(post, [side * 0.018, -0.05, 0.01]), [side * 0.058, 0.56, -0.29], axle]),
      0.009,
    );
    tube(mesh, 'steel', [axle, add(axle, [side * 0.014, 0, 0])], 0.011, { sides: 6 });
  }
  // Both points are fixed in here, so whatever hangs on them should take them from this result.
  return { cranks, post };
}

/** A pair of pipes round a floor for the feet, up behind it and under the seat to the tail. */
export function addMopedFrame(
  mesh: Mesh<Material>,
  { crown, head }: Steering,
  rear: Vec3,
  { width, tail }: { width: number; tail: number },
) {
  const neck = mix(crown, head, 0.45);
  for (const side of sides) {
    const path = [
      add(neck, [side * 0.02, 0, -0.01]),
      [side * 0.07, 0.47, 0.3],
      [side * 0.1, 0.31, 0.2],
      [side * 0.1, 0.285, 0.04],
      [side * 0.096, 0.3, -0.1],
      [side * 0.07, 0.44, -0.19],
      [side * 0.07, 0.64, -0.32],
      [side * 0.07, 0.672, tail],
    ] as Vec3[];
    tube(mesh, 'paint', curve(path, 12), 0.0155);
    const axle = add(rear, [side * 0.085, 0, 0]);
    // The ring starts out with its width along x, so `flat: 0.7` makes the arm narrower across the
    // bike (0.0119) than it is high (0.017).
    tube(mesh, 'black', [[side * 0.085, 0.3, -0.1], axle], 0.017, { flat: 0.7 });
    tube(mesh, 'steel', [axle, add(axle, [side * 0.018, 0, 0])], 0.012, { sides: 6 });
    addShock(mesh, add(axle, [side * 0.022, 0.03, 0.01]), [
      side * (width / 2 + 0.018),
      0.64,
      rear[2] + 0.13,
    ]);
  }
  // Closes the two side pipes into one loop: same ends, height and radius as the last point of
  // `path`.
  tube(
    mesh,
    'paint',
    [
      [-0.07, 0.672, tail],
      [0.07, 0.672, tail],
    ],
    0.0155,
  );
  block(mesh, 'black', [0, 0.312, 0.075], [0.27, 0.02, 0.27], 0.009);
  // Seven ribs, from x -0.102 to 0.102. The floor's top is at 0.322 and a rib spans 0.32 to 0.328,
  // so it is sunk by 0.002 and stands 0.006 proud.
  for (let i = -3; i <= 3; i += 1) {
    block(mesh, 'rubber', [i * 0.034, 0.324, 0.075], [0.012, 0.008, 0.22], 0.003);
  }
}

function addShock(mesh: Mesh<Material>, low: Vec3, high: Vec3) {
  tube(mesh, 'steel', [low, high], 0.0075);
  tube(mesh, 'black', [mix(low, high, 0.02), mix(low, high, 0.42)], 0.0135);
  const turns = 7;
  // 140 steps over 7 turns give 20 points a turn. The coil climbs from 0.3 to 0.92 of the way up,
  // and its circles stay level even when the shock leans.
  const spring = Array.from({ length: 141 }, (_, i) => {
    const turn = (i / 140) * turns * 2 * Math.PI;
    const [x, y, z] = mix(low, high, 0.3 + (i / 140) * 0.62);
    return [x + Math.cos(turn) * 0.02, y, z + Math.sin(turn) * 0.02] as const;
  });
  tube(mesh, 'accent', spring, 0.0036, { sides: 8 });
}

/** The body under the seat, with the battery behind a panel on each side. */
export function addBody(mesh: Mesh<Material>, width: number, tail: number) {
  // A side view as [z, y] points. The edge at the tail is only about 0.056 long, so `outline` cuts
  // its corners at 48% of that, 0.027, instead of the full 0.05.
  const shell = outline(
    [
      [-0.13, 0.345],
      [-0.3, 0.345],
      [-0.37, 0.5],
      [-0.5, 0.575],
      [tail, 0.635],
      [tail + 0.01, 0.69],
      [-0.4, 0.685],
      [-0.06, 0.68],
    ],
    0.05,
  );
  slab(mesh, 'paint', shell, width, { bevel: 0.035, bulge: 0.008 });
  const panel = outline(
    [
      [-0.152, 0.385],
      [-0.278, 0.385],
      [-0.345, 0.53],
      [-0.325, 0.625],
      [-0.112, 0.625],
    ],
    0.032,
  );
  slab(mesh, 'accent', panel, width + 0.018, { bevel: 0.01, bulge: 0.003 });
  // The panel's outline grown by about 0.007, to show as a dark rim round it. Its half width is
  // 0.002 over the shell's and the panel's is 0.009 over, so the panel stays in front. Change both
  // lists of corners together.
  const gap = outline(
    [
      [-0.146, 0.378],
      [-0.283, 0.378],
      [-0.353, 0.53],
      [-0.332, 0.632],
      [-0.104, 0.632],
    ],
    0.034,
  );
  slab(mesh, 'black', gap, width + 0.004, { bevel: 0.004, bulge: 0.004 });
}

/** The sign on the battery's panels. */
export function addBolt(mesh: Mesh<Material>, width: number) {
  const bolt = outline(
    [
      [-0.21, 0.6],
      [-0.265, 0.495],
      [-0.226, 0.495],
      [-0.242, 0.41],
      [-0.178, 0.522],
      [-0.219, 0.522],
      [-0.182, 0.6],
    ],
    0.003,
    2,
  );
  // Half the width is 0.014 more than the shell's, while the panel reaches 0.012 at its fullest,
  // so the bolt stands out by 0.002 there.
  slab(mesh, 'paint', bolt, width + 0.028, { bevel: 0.003 });
}

/** Holds the parked bike up, on the rider's left. */
export function addStand(mesh: Mesh<Material>, from: Vec3) {
  const foot: Vec3 = [0.17, 0.01, from[2] + 0.03];
  // The point at 0.9 of the way keeps the leg nearly straight until just above the foot, where the
  // curve turns outwards.
  const leg = [add(from, [0.05, 0, 0]), mix(from, foot, 0.9), foot, add(foot, [0.03, 0, 0.012])];
  tube(mesh, 'black', curve(leg, 8), 0.0095);
}

/** A curved plate that keeps wind and dirt off the legs. */
export function addLegShield(mesh: Mesh<Material>, { head }: Steering, width: number) {
  const [low, top] = [0.31, head[1] + 0.1];
  const plate = (offset: number, shrink: number) =>
    Array.from({ length: 33 }, (_, i) => {
      const t = i / 32;
      // The plate's depth from bottom to top: z 0.245 at t 0, 0.333 at t 0.8, then back to 0.315
      // at t 1.
      const middle = 0.245 + 0.12 * Math.sin(Math.min(1, t * 1.25) * Math.PI * 0.5) - 0.05 * t * t;
      // The width swells from 74% at the bottom to 100% near t 0.65 and ends at 91%.
      const half = (width / 2 - shrink) * (0.62 + 0.38 * Math.sin((0.1 + 0.62 * t) * Math.PI));
      // Rounds off the top and bottom. The floor of 0.02 leaves the end rows 14% of their width,
      // so that they don't shrink to none.
      const round = Math.sqrt(Math.max(0.02, 1 - Math.abs(2 * t - 1) ** 9));
      return Array.from({ length: 25 }, (_unused, j): Vec3 => {
        const s = (j / 24 - 0.5) * 2;
        const y = low + (top - low) * t;
        return [s * half * round, y, middle + offset + 0.02 - 0.07 * Math.abs(s) ** 2.4];
      });
    });
  addSurface(mesh, 'paint', plate(0, 0));
  addSurface(mesh, 'black', plate(-0.012, 0.006));
}
