/*
 * Adds the optional parts that a spec asks for, each under its own condition, to a mesh that
 * already holds the bike. What belongs to the steering is placed from the head, the bar or the
 * axle and moves with them; the glovebox, the footrest, the pegs and the top case have fixed
 * places that must match the frame. The larger shapes are built by the helpers below.
 */
import type { Steering } from './front';
import { addLegShield } from './frames';
import type { BikeSpec } from './lines';
import { addBasket, addCarrier, addCase, addStruts } from './luggage';
import type { Material } from './materials';
import { addSurface, type Mesh } from './mesh';
import { block, curve, outline, slab, tube } from './shapes';
import { add, type Vec3 } from './vector';

/** What a line has beyond a bike that rides. */
export function addExtras(mesh: Mesh<Material>, spec: BikeSpec, steering: Steering) {
  const { axle, head, bar } = steering;
  const { wheel } = spec;
  if (spec.basket) {
    addBasket(mesh, [0, 0.75, head[2] + 0.19], [0.36, 0.22, 0.27]);
    addStruts(mesh, [0.1, 0.75, head[2] + 0.2], [0.07, axle[1], axle[2]]);
  }
  if (spec.frontCarrier) {
    const deck = wheel.radius * 2 + 0.155;
    addCarrier(mesh, [0, deck, 0.46], [0, deck, 0.84], 0.27);
    // Half the tyre and 0.052 more keep the feet clear of the wheel: a tyre of 0.1 puts them 0.102
    // from the middle.
    addStruts(mesh, [0.11, deck, 0.76], [wheel.tyre / 2 + 0.052, axle[1], axle[2]]);
  }
  if (spec.footrest) block(mesh, 'accent', [0, 0.375, 0.13], [0.17, 0.016, 0.2], 0.007);
  if (spec.speaker) {
    const at = add(bar, [-0.1, 0.0, 0.055]);
    const across = (x: number) => add(at, [x, 0, 0]);
    tube(mesh, 'black', [across(-0.05), across(0.05)], 0.027, { sides: 24 });
    for (const x of [-0.046, 0.046]) {
      tube(mesh, 'accent', [across(x - 0.002), across(x + 0.002)], 0.0282, { sides: 24 });
      // Multiplying mirrors the caps on both ends: from 0.0414 to 0.0575, so they stick out of a
      // body that ends at 0.05.
      tube(mesh, 'black', [across(x * 0.9), across(x * 1.25)], 0.0262, { sides: 24 });
    }
  }
  if (spec.cupHolder) addCupHolder(mesh, add(bar, [0.12, -0.03, 0.07]));
  if (spec.legShield) addLegShield(mesh, steering, 0.4);
  if (spec.glovebox) addGlovebox(mesh);
  if (spec.windscreen) addWindscreen(mesh, add(bar, [0, 0.0, 0.11]));
  if (spec.topCase) {
    // The case brings its own carrier, 0.04 above a moped's rear one.
    addCarrier(mesh, [0, 0.775, -0.66], [0, 0.775, -1.0], 0.2);
    addStruts(mesh, [0.09, 0.775, -0.86], [0.08, 0.66, -0.7]);
    addCase(mesh, [0, 0.788, -0.885], [0.38, 0.3, 0.33]);
  }
  if (spec.pegs) {
    for (const side of [-1, 1]) {
      const peg: Vec3[] = [
        [side * 0.12, 0.345, -0.33],
        [side * 0.215, 0.35, -0.33],
      ];
      tube(mesh, 'rubber', peg, 0.014);
    }
  }
}

function addCupHolder(mesh: Mesh<Material>, at: Vec3) {
  const rings = [-0.05, -0.015, 0.02].map((y) =>
    Array.from({ length: 25 }, (_, i): Vec3 => {
      // The 25th point falls on the first, so the ring meets itself.
      const turn = (i / 24) * 2 * Math.PI;
      return add(at, [Math.cos(turn) * 0.038, y, Math.sin(turn) * 0.038]);
    }),
  );
  for (const ring of rings) tube(mesh, 'black', ring, 0.004, { sides: 8, closed: true });
  // Every fourth point makes six uprights, 60° apart; stopping before 24 leaves out the repeated
  // point.
  for (let i = 0; i < 24; i += 4)
    tube(mesh, 'black', [rings[0]![i]!, rings[2]![i]!], 0.003, { sides: 8 });
  tube(mesh, 'black', [add(at, [0, -0.055, 0]), add(at, [0, -0.05, 0])], 0.038, { sides: 24 });
}

/** A locked box in the place of a motorcycle's tank. */
function addGlovebox(mesh: Mesh<Material>) {
  // Pairs of z and y, as for the lid. The tub ends at 0.655 and the lid begins at 0.666.
  const tub = outline(
    [
      [0.335, 0.655],
      [0.245, 0.515],
      [0.02, 0.5],
      [-0.05, 0.655],
    ],
    0.05,
  );
  slab(mesh, 'paint', tub, 0.18, { bevel: 0.035, bulge: 0.012 });
  const lid = outline(
    [
      [0.345, 0.666],
      [-0.056, 0.666],
      [-0.035, 0.712],
      [0.08, 0.742],
      [0.32, 0.752],
    ],
    0.03,
  );
  slab(mesh, 'paint', lid, 0.19, { bevel: 0.032, bulge: 0.006 });
  // Fills the gap between tub and lid, a little narrower than both, so that it shows as a seam.
  block(mesh, 'black', [0, 0.661, 0.145], [0.172, 0.012, 0.376], 0.005);
  // The lock lies across the seam and stands out of the tub's side, which is at 0.09.
  block(mesh, 'steel', [-0.094, 0.652, 0.14], [0.014, 0.034, 0.042], 0.004);
}

function addWindscreen(mesh: Mesh<Material>, at: Vec3) {
  const rows = Array.from({ length: 25 }, (_, i) => {
    const t = i / 24;
    // From foot to top, half the width grows from 0.17 to 0.21 at two thirds of the height, then
    // shrinks to 0.2.
    const half = 0.21 * (0.72 + 0.28 * Math.sin((0.1 + 0.6 * t) * Math.PI));
    // Rounds the top corners: hardly felt at half height, 0.75 at t = 0.9. The floor of 0.05 keeps
    // the top row from shrinking to a point.
    const round = Math.sqrt(Math.max(0.05, 1 - t ** 8));
    return Array.from({ length: 25 }, (_unused, j): Vec3 => {
      const s = (j / 24 - 0.5) * 2;
      // The screen leans back as it rises, and its sides bend back from the middle.
      return add(at, [s * half * round, t * 0.3 - 0.1, -t * 0.12 - 0.08 * s * s]);
    });
  });
  addSurface(mesh, 'glass', rows);
  // Once round the rim: up one side, along the top, down the other and back along the foot. The
  // first row is copied because `reverse` would turn round the surface's own row.
  const edge = [
    ...rows.map((row) => row[0]!),
    ...rows.at(-1)!,
    ...rows.map((row) => row.at(-1)!).reverse(),
    ...[...rows[0]!].reverse(),
  ];
  tube(mesh, 'black', edge, 0.0035, { sides: 6 });
  for (const side of [-1, 1]) {
    // The brackets end 0.01 in front of the bar and 0.05 below it.
    const foot = curve([add(at, [side * 0.1, -0.04, -0.015]), add(at, [side * 0.07, -0.05, -0.1])]);
    tube(mesh, 'black', foot, 0.006, { sides: 8 });
  }
}
