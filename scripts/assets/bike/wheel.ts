/*
 * Builds a bike's wheels, calipers and mudguards as triangles in the mesh that the caller passes
 * in; nothing is returned. Nearly every point comes from `around`, which places a radius and an
 * angle about the axle, so the parts line up as long as they are given the same center. `addWheel`
 * works out the rim and hub sizes once and hands them on to the tyre, hub, spokes and disc.
 * Calipers and mudguards are separate calls.
 */
import type { Material } from './materials';
import { addSurface, type Mesh } from './mesh';
import { block, lathe, tube } from './shapes';
import { add, type Vec3 } from './vector';

export interface WheelSpec {
  /** From the axle to the ground. */
  radius: number;
  tyre: number;
  /** Wire spokes, or the number of arms of a cast wheel. */
  spokes: 'wire' | number;
  rim?: Material;
}

const TURN = 2 * Math.PI;

/** A point of the wheel, seen from its axle; angle 0 points forward. */
const around = (center: Vec3, radius: number, angle: number, x = 0): Vec3 =>
  add(center, [x, radius * Math.sin(angle), radius * Math.cos(angle)]);

type ProfilePoint = readonly [radius: number, x: number];

/** Half a profile, from the rider's left to the middle, with its mirror image. */
const bothSides = (half: readonly ProfilePoint[]): ProfilePoint[] => [
  ...half,
  ...half.map(([radius, x]): ProfilePoint => [radius, -x]).reverse(),
];

export function addWheel(mesh: Mesh<Material>, center: Vec3, spec: WheelSpec, hasMotor: boolean) {
  const { radius, tyre, spokes, rim = 'alloy' } = spec;
  // Half the tyre's height: its section is centred this far inside `radius`, so the tread just
  // touches the ground.
  const wall = tyre * 0.46;
  // With a radius of 0.35 and a tyre of 0.05, `wall` is 0.023 and this is 0.31. The tyre's open
  // edges end at about 0.306, below the rim's lip at 0.318, so no gap shows between them.
  const rimRadius = radius - wall * 2 + 0.006;
  const rimHalf = tyre * 0.36;
  addTyre(mesh, center, radius, tyre, wall);
  const profile = bothSides([
    [rimRadius + 0.008, rimHalf],
    [rimRadius + 0.004, rimHalf + 0.003],
    [rimRadius - 0.012, rimHalf],
    [rimRadius - 0.02, rimHalf * 0.5],
    [rimRadius - 0.022, 0],
  ]);
  lathe(mesh, rim, center, profile, { sides: 96 });

  const hub = hasMotor ? 0.082 : 0.026;
  const hubHalf = hasMotor ? 0.036 : 0.034;
  addHub(mesh, center, hub, hubHalf, hasMotor);
  // The hub's flange reaches 8 mm past its radius, or 10 mm with a motor, so wires that start at 7
  // mm stay just below its edge.
  if (spokes === 'wire') addWires(mesh, center, hub + 0.007, hubHalf, rimRadius);
  else addArms(mesh, center, spokes, hub, rimRadius, rim);
  // The disc lands at x 0.046, or 0.048 with a motor. `addCaliper` has a fixed x of 0.05 that must
  // keep matching both.
  addDisc(mesh, center, hubHalf + 0.012);
}

/** Blocks of tread over a round section. */
function addTyre(mesh: Mesh<Material>, center: Vec3, radius: number, width: number, wall: number) {
  const [around360, across] = [264, 26];
  // Rounded to a whole number so that the pattern meets itself after a full turn: 0.35 and 0.05
  // give 81.4, so 81 blocks.
  const blocks = Math.round((radius * TURN) / (width * 0.3 + 0.012));
  // One row more than the steps: the last one lies on the first and closes the ring.
  const rows = Array.from({ length: around360 + 1 }, (_, i) => {
    const turn = i / around360;
    return Array.from({ length: across + 1 }, (_, j) => {
      // Runs from -155 to 155 degrees, with 0 at the tread; the part left open faces the rim.
      const section = (j / across - 0.5) * TURN * 0.86;
      const side = Math.sin(section) * (width / 2);
      const tread = Math.cos(section) > 0.1;
      // Two kinds of groove: bars across, which slant alike on both sides because of `Math.abs`,
      // and two lines round the tyre at a fifth of its width from the middle.
      const isGroove =
        tread &&
        ((turn * blocks + Math.abs(side / width) * 1.1) % 1 < 0.24 ||
          Math.abs(Math.abs(side / width) - 0.2) < 0.03);
      const depth = isGroove ? Math.min(0.005, wall * 0.1) : 0;
      const r = radius - wall + Math.cos(section) * wall - depth;
      return around(center, r, turn * TURN, side);
    });
  });
  addSurface(mesh, 'rubber', rows, { rows: true });
}

function addHub(mesh: Mesh<Material>, center: Vec3, hub: number, half: number, isMotor: boolean) {
  // Each half runs from the axle's end on the left towards the middle. The motor's stops 2 cm
  // short of its face, and the mirrored half then spans the drum between.
  const profile: ProfilePoint[] = isMotor
    ? [
        [0, half + 0.012],
        [0.022, half + 0.012],
        [0.026, half + 0.004],
        [hub - 0.016, half],
        [hub - 0.002, half - 0.008],
        [hub + 0.01, half - 0.012],
        [hub + 0.01, half - 0.017],
        [hub, half - 0.02],
      ]
    : [
        [0, half + 0.014],
        [0.012, half + 0.014],
        [0.014, half + 0.002],
        [hub + 0.008, half],
        [hub + 0.008, half - 0.005],
        [hub * 0.7, half - 0.01],
        [hub * 0.6, 0],
      ];
  lathe(mesh, isMotor ? 'satin' : 'alloy', center, bothSides(profile), { sides: 48 });
  if (!isMotor) return;
  for (let i = 0; i < 8; i += 1) {
    for (const side of [-1, 1]) {
      const bolt = around(center, hub - 0.026, (i / 8) * TURN, side * half);
      tube(mesh, 'steel', [bolt, add(bolt, [side * 0.003, 0, 0])], 0.0035, { sides: 6 });
    }
  }
}

function addWires(mesh: Mesh<Material>, center: Vec3, hub: number, half: number, rim: number) {
  const count = 32;
  for (let i = 0; i < count; i += 1) {
    // Sides alternate with each wire and the lean with each pair, so four wires make one full
    // pattern. The count has to stay a multiple of four.
    const side = i % 2 === 0 ? 1 : -1;
    const lean = (i % 4 < 2 ? 1 : -1) * 0.42;
    const angle = (i / count) * TURN;
    const from = around(center, hub, angle + lean, side * (half - 0.012));
    // Ends within the rim's hollow section, whose inner wall lies about 21 mm below `rim`, so the
    // wire's tip is hidden.
    const to = around(center, rim - 0.018, angle, side * 0.006);
    tube(mesh, 'steel', [from, to], 0.0015, { sides: 5 });
  }
}

function addArms(
  mesh: Mesh<Material>,
  center: Vec3,
  count: number,
  hub: number,
  rim: number,
  material: Material,
) {
  for (let i = 0; i < count; i += 1) {
    const angle = (i / count) * TURN + 0.3;
    // The angle grows with the square of `t`, so an arm leaves the hub straight and bends by 0.16
    // radians at the rim.
    const path = [0, 0.25, 0.5, 0.75, 1].map((t) =>
      around(center, hub * 0.9 + (rim - 0.012 - hub * 0.9) * t, angle + 0.16 * t * t),
    );
    // From 0.017 at both ends down to 0.011 halfway.
    tube(mesh, material, path, (t) => 0.017 - 0.006 * Math.sin(t * Math.PI), { flat: 0.8 });
  }
}

/** The brake's disc and its caliper, on the rider's left. */
function addDisc(mesh: Mesh<Material>, center: Vec3, x: number) {
  const [inner, outer, half] = [0.062, 0.08, 0.0012];
  const ring = [
    [inner, x - half],
    [outer, x - half],
    [outer, x + half],
    [inner, x + half],
    [inner, x - half],
  ] as const;
  lathe(mesh, 'steel', center, ring, { closed: true });
  for (let i = 0; i < 6; i += 1) {
    const angle = (i / 6) * TURN;
    // The arms run 3 mm into the ring, so that they join it, and are swept by half a radian.
    const arm = [around(center, 0.018, angle, x), around(center, inner + 0.003, angle + 0.5, x)];
    tube(mesh, 'steel', arm, 0.0035, { sides: 6, flat: 0.5 });
  }
}

export function addCaliper(mesh: Mesh<Material>, center: Vec3, angle: number) {
  // A radius of 0.074 lies between the disc's edges, 0.062 and 0.08. The angle is in radians,
  // unlike a fender's.
  const [x, y, z] = around(center, 0.074, angle, 0.05);
  block(mesh, 'black', [x, y, z], [0.034, 0.044, 0.03], 0.008);
}

export interface FenderSpec {
  /** Angles about the axle: 0 is forward, a quarter turn is up. */
  from: number;
  /**
   * Both are in turns, not radians: 0.25 is straight up. The tail that `flick` raises is at this
   * end.
   */
  to: number;
  material: Material;
  /** How much the tail turns up. */
  flick?: number;
}

/** A mudguard round the tyre. */
export function addFender(
  mesh: Mesh<Material>,
  center: Vec3,
  { radius, tyre }: WheelSpec,
  { from, to, material, flick = 0.02 }: FenderSpec,
) {
  const half = tyre * 0.58 + 0.006;
  const gap = 0.024;
  const rows = Array.from({ length: 49 }, (_, i) => {
    const t = i / 48;
    const angle = (from + (to - from) * t) * TURN;
    // The ends are 55% wide and reach full width by the third row.
    const ends = Math.min(1, Math.min(t, 1 - t) * 14 + 0.55);
    // Beyond 82% of the length the lift grows as a square, without a kink: the default flick adds
    // about 19 mm at the tip.
    const lift = gap + flick * Math.max(0, t - 0.82) ** 2 * 30;
    return Array.from({ length: 17 }, (_, j) => {
      const section = (j / 16 - 0.5) * 2;
      // The edges hang 30 mm, more than the gap, and so reach down beside the tyre. `Math.abs` is
      // needed: a negative number to a broken power is NaN.
      const drop = 0.03 * Math.abs(section) ** 3.2;
      const shape = Math.sin((section * Math.PI) / 2);
      return around(center, radius + lift - drop, angle, shape * half * ends);
    });
  });
  addSurface(mesh, material, rows);
}
