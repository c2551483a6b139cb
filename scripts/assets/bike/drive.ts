/*
 * Models the drive in the plane of the chain: two discs, five arms and a loop of separate links,
 * then the cranks and pedals on both sides. The chain's path is worked out from the two centres
 * and radii, so it fits wherever the frame puts the cranks. Angles are measured from z, forward,
 * towards y, up.
 */
import type { Material } from './materials';
import type { Mesh } from './mesh';
import { block, lathe, tube } from './shapes';
import { add, type Vec3 } from './vector';

const TURN = 2 * Math.PI;
/** The rider's right, where chains are. */
const CHAIN_X = -0.062;

/** Cranks, pedals and a chain to the rear wheel. */
export function addDrive(mesh: Mesh<Material>, cranks: Vec3, rear: Vec3) {
  const ring = 0.078;
  const cog = 0.036;
  const disc = (center: Vec3, radius: number, teeth: number, x: number) => {
    // Pairs of radius and x, back to the first point: the section of a flat ring with an open
    // middle. The teeth only set the number of sides.
    const profile = [
      [radius * 0.74, x - 0.0018],
      [radius, x - 0.0012],
      [radius, x + 0.0012],
      [radius * 0.74, x + 0.0018],
      [radius * 0.74, x - 0.0018],
    ] as const;
    lathe(mesh, 'steel', center, profile, { closed: true, sides: teeth });
  };
  disc(cranks, ring, 44, CHAIN_X);
  disc(rear, cog, 18, CHAIN_X);
  for (let i = 0; i < 5; i += 1) {
    const [sin, cos] = [Math.sin((i / 5) * TURN), Math.cos((i / 5) * TURN)];
    // The arms reach 0.8 of the ring's radius, past its inner edge at 0.74, so they join it
    // without a gap.
    const arm = (r: number): Vec3 => add(cranks, [CHAIN_X, sin * r, cos * r]);
    tube(mesh, 'satin', [arm(0.01), arm(ring * 0.8)], 0.007, { sides: 8, flat: 0.6 });
  }
  addChain(mesh, cranks, ring + 0.002, rear, cog + 0.002);

  tube(mesh, 'satin', [add(cranks, [-0.075, 0, 0]), add(cranks, [0.075, 0, 0])], 0.022);
  for (const side of [-1, 1] as const) {
    const x = side * 0.086;
    // The sign turns both y and z, so the two cranks point opposite ways.
    const end = add(cranks, [x, side * 0.098, side * -0.125]);
    tube(mesh, 'satin', [add(cranks, [x, 0, 0]), end], (t) => 0.0145 - 0.004 * t, { flat: 0.7 });
    const pedal = add(end, [side * 0.056, 0, 0]);
    block(mesh, 'black', pedal, [0.084, 0.02, 0.078], 0.007);
    for (const z of [-0.036, 0.036])
      block(mesh, 'amber', add(pedal, [0, 0, z]), [0.05, 0.01, 0.008], 0.003);
  }
}

/** Links along the two tangents and round both cogs. */
function addChain(mesh: Mesh<Material>, a: Vec3, ra: number, b: Vec3, rb: number) {
  const apart = Math.hypot(b[1] - a[1], b[2] - a[2]);
  const heading = Math.atan2(b[1] - a[1], b[2] - a[2]);
  // The angle from the line of centres at which a straight chain touches both circles. Radii of
  // 0.08 and 0.038 at 0.5 apart give acos(0.084), about 85°. The centres must lie further apart
  // than the radii differ.
  const tilt = Math.acos((ra - rb) / apart);
  const path: Vec3[] = [];
  const arc = (center: Vec3, radius: number, from: number, to: number) => {
    const count = Math.max(6, Math.round((Math.abs(to - from) * radius) / 0.004));
    for (let i = 0; i <= count; i += 1) {
      const angle = from + ((to - from) * i) / count;
      path.push([
        CHAIN_X,
        center[1] + Math.sin(angle) * radius,
        center[2] + Math.cos(angle) * radius,
      ]);
    }
  };
  // Round the far side of the first circle, then of the second. Each arc starts at the angle where
  // the other ends, so the jumps between them are the straight runs.
  arc(a, ra, heading + tilt, heading - tilt + TURN);
  arc(b, rb, heading - tilt, heading + tilt);
  path.push(path[0]!);

  // `walked` is the length of the segments done, `next` the distance of the next link. Both carry
  // over, so links keep their pitch across corners: with segments of 0.004 the link at 0.0125
  // falls in the fourth, at t = 0.125.
  let walked = 0;
  let next = 0;
  const pitch = 0.0125;
  for (let i = 0; i + 1 < path.length; i += 1) {
    const [from, to] = [path[i]!, path[i + 1]!];
    const size = Math.hypot(to[1] - from[1], to[2] - from[2]);
    for (; next <= walked + size; next += pitch) {
      const t = (next - walked) / (size || 1);
      const at = (s: number): Vec3 => [
        CHAIN_X,
        from[1] + (to[1] - from[1]) * t + ((to[1] - from[1]) / size) * s,
        from[2] + (to[2] - from[2]) * t + ((to[2] - from[2]) / size) * s,
      ];
      // Thin in the middle and thick at the ends. A link of 0.0096 in a pitch of 0.0125 leaves a
      // gap to the next.
      tube(mesh, 'steel', [at(-0.0048), at(0), at(0.0048)], (k) => (k === 0.5 ? 0.0026 : 0.0038), {
        sides: 6,
        flat: 0.9,
      });
    }
    walked += size;
  }
}
