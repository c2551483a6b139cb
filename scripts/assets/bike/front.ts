/*
 * Works out where the front end sits and draws it: fork, handlebar with its controls, mirrors,
 * headlamp and signals. `steeringOf` comes first, because the fork and the handlebar are placed by
 * its points. Parts that come in pairs are drawn by `both`, which hands a sign to multiply x by,
 * so a change to one side reaches the other too. Headlamp and signals take a plain position
 * instead and know nothing of the steering.
 */
import type { Material } from './materials';
import type { Mesh } from './mesh';
import { block, curve, tube } from './shapes';
import { add, mix, scale, type Vec3 } from './vector';
import type { WheelSpec } from './wheel';

/** The points that the front hangs on, from the axle up. */
export interface Steering {
  axle: Vec3;
  crown: Vec3;
  head: Vec3;
  bar: Vec3;
}

/**
 * Tilted back 21 degrees from upright. AXIS has length 1, so scaling it by a distance moves a
 * point by just that distance.
 */
const LEAN = (21 * Math.PI) / 180;
/** Up along the steering axis. */
const AXIS: Vec3 = [0, Math.cos(LEAN), -Math.sin(LEAN)];

/**
 * The crown is set 0.035 behind the line through the axle. The last step divides by the axis's y
 * so that the bar lands on `barHeight` exactly: with the axle at y 0.262, radius 0.262 and height
 * 0.99, the head is at y 0.723 and the bar 0.286 further along the axis. A height below the head
 * would put the bar under it.
 */
export function steeringOf(axle: Vec3, { radius }: WheelSpec, barHeight: number): Steering {
  const crown = add(add(axle, scale(AXIS, radius + 0.062)), [0, 0, -0.035]);
  const head = add(crown, scale(AXIS, 0.17));
  const bar = add(head, scale(AXIS, (barHeight - head[1]) / AXIS[1]));
  return { axle, crown, head, bar };
}

const both = (draw: (side: 1 | -1) => void) => {
  draw(1);
  draw(-1);
};

export function addFork(mesh: Mesh<Material>, steering: Steering, { tyre }: WheelSpec) {
  const { axle, crown, head } = steering;
  // The widest part of a leg has radius 0.021, which leaves 0.011 between it and half of `tyre`.
  const half = tyre / 2 + 0.032;
  both((side) => {
    const low: Vec3 = [side * half, axle[1], axle[2] - 0.004];
    const top: Vec3 = [side * half, crown[1], crown[2]];
    const knee = mix(low, top, 0.56);
    tube(mesh, 'steel', [knee, top], 0.0125);
    // `tube` counts the radius by points, not by length, so the middle point, a tenth of the way
    // to the knee... has t 0.5 and radius 0.018 already.
    tube(mesh, 'black', [low, mix(low, top, 0.1), knee], (t) => 0.0165 + 0.003 * t);
    // A collar over the joint at 0.56, where the steel tube enters the black one.
    tube(mesh, 'black', [mix(low, top, 0.55), mix(low, top, 0.585)], 0.021);
    tube(mesh, 'black', [add(top, scale(AXIS, -0.02)), add(top, scale(AXIS, 0.018))], 0.019);
    tube(mesh, 'satin', [add(low, [side * -0.012, 0, 0]), add(low, [side * 0.016, 0, 0])], 0.014);
  });
  const across: Vec3[] = [
    [-half, crown[1], crown[2]],
    [half, crown[1], crown[2]],
  ];
  tube(mesh, 'black', across, 0.019);
  tube(mesh, 'paint', [crown, head], 0.027);
  tube(mesh, 'satin', [head, add(head, scale(AXIS, 0.014))], 0.031);
}

export interface BarSpec {
  /**
   * From one end of the bar to the other: 0.62 puts the ends at x -0.31 and 0.31.
   */
  width: number;
  /** How far the grips come up and back from the middle. */
  rise: number;
  sweep: number;
}

export function addHandlebar(
  mesh: Mesh<Material>,
  { head, bar }: Steering,
  { width, rise, sweep }: BarSpec,
  grips: Material,
) {
  tube(mesh, 'black', [head, bar], 0.018);
  tube(mesh, 'black', [add(bar, [-0.032, 0, 0]), add(bar, [0.032, 0, 0])], 0.024);
  block(mesh, 'black', add(bar, [0, 0.036, 0.004]), [0.1, 0.022, 0.07], 0.01);
  block(mesh, 'screen', add(bar, [0, 0.046, 0.002]), [0.082, 0.01, 0.054], 0.004);

  both((side) => {
    // Takes shares of the width, rise and sweep. With 0.62, 0.05 and 0.17, `at(0.5, 1, 1)` is 0.31
    // out, 0.05 up and 0.17 back from the bar's middle.
    const at = (x: number, up: number, back: number) =>
      add(bar, [side * x * width, up * rise, -back * sweep]);
    const path = curve([
      at(0, 0, 0),
      at(0.1, 0.02, 0),
      at(0.24, 0.9, 0.2),
      at(0.34, 1, 0.6),
      at(0.5, 1, 1),
    ]);
    tube(mesh, 'satin', path, 0.0112);
    const [inner, outer] = [at(0.36, 1, 0.66), at(0.5, 1, 1)];
    // The radius is read at the three points only, which gives 0.0165, 0.0150 and 0.0171: a slight
    // waist.
    tube(
      mesh,
      grips,
      [inner, mix(inner, outer, 0.5), outer],
      (t) => 0.0165 + 0.0015 * Math.sin(t * 9),
    );
    // Negative shares lie beyond `inner`, towards the middle of the bike, so `mix` must not clamp.
    // The lever, hose and mirror start within this clamp's stretch.
    tube(mesh, 'black', [mix(inner, outer, -0.16), mix(inner, outer, -0.01)], 0.021);
    // The brake's lever, and its hose.
    const pivot = add(mix(inner, outer, -0.12), [0, -0.004, 0.026]);
    const lever = curve([
      pivot,
      add(mix(inner, outer, 0.2), [0, -0.012, 0.05]),
      add(outer, [0, -0.02, 0.046]),
    ]);
    tube(mesh, 'satin', lever, 0.0055, { flat: 1.5 });
    const hose = curve([
      pivot,
      add(bar, [side * 0.09, -0.01, 0.09]),
      add(head, [side * 0.03, -0.04, 0.075]),
    ]);
    tube(mesh, 'black', hose, 0.0028, { sides: 6 });
    addMirror(mesh, mix(inner, outer, -0.1), side);
  });
}

function addMirror(mesh: Mesh<Material>, from: Vec3, side: 1 | -1) {
  const top = add(from, [side * 0.055, 0.105, 0.02]);
  const stem = curve([from, add(from, [side * 0.008, 0.05, 0.016]), top]);
  tube(mesh, 'black', stem, 0.005, { sides: 10 });
  const head = add(top, [side * 0.028, 0.03, 0]);
  // Runs from front to back. These numbers set only the depth; `bowl` gets 0, 0.25, 0.5, 0.75 and
  // 1, and widens from 0.019 to 0.043. The glass goes at the lower z, facing the rider.
  const shell = [1, 0.7, 0.3, 0, -0.35].map((t) => add(head, [0, 0, t * 0.016]));
  const bowl = (t: number) => 0.043 * Math.sqrt(1 - (1 - t) ** 3 * 0.8);
  tube(mesh, 'black', shell, bowl, { flat: 1.5, sides: 32 });
  const face = [add(head, [0, 0, -0.0062]), add(head, [0, 0, -0.0088])];
  tube(mesh, 'mirror', face, 0.038, { flat: 1.5, sides: 32 });
}

/** A round headlamp with the two front signals. */
export function addHeadlamp(mesh: Mesh<Material>, at: Vec3, radius: number, signals = 0.12) {
  const deep = radius * 1.1;
  const bowl = [0, 0.2, 0.5, 0.8, 1].map((t) => add(at, [0, 0, deep * t]));
  // `at` is the back of the lamp, where the bowl has 45% of its full radius.
  tube(mesh, 'black', bowl, (t) => radius * Math.sqrt(1 - (1 - t) ** 2.4 * 0.8), { sides: 32 });
  const front = add(at, [0, 0, deep]);
  // 41 points for 40 steps, because a closed tube needs its first point again at the end.
  const bezel = Array.from({ length: 41 }, (_, i) => {
    const turn = (i / 40) * 2 * Math.PI;
    return add(front, [Math.cos(turn) * radius, Math.sin(turn) * radius, 0]);
  });
  tube(mesh, 'steel', bezel, radius * 0.11, { closed: true, sides: 10 });
  tube(mesh, 'lamp', [add(front, [0, 0, -0.01]), add(front, [0, 0, radius * 0.1])], radius * 0.93, {
    sides: 36,
  });
  addSignals(mesh, add(at, [0, 0, deep * 0.4]), signals, 1);
}

/**
 * `facing` is 1 for lights that look forward and -1 for back. It turns the housing round, so that
 * its wide end and the amber lens point that way.
 */
export function addSignals(mesh: Mesh<Material>, at: Vec3, reach: number, facing: 1 | -1) {
  both((side) => {
    const tip = add(at, [side * reach, 0, 0]);
    tube(mesh, 'black', [add(at, [side * 0.02, 0, 0]), tip], 0.0055, { sides: 8 });
    const back = add(tip, [0, 0, -facing * 0.014]);
    tube(mesh, 'black', [back, tip, add(tip, [0, 0, facing * 0.01])], (t) => 0.011 + 0.007 * t, {
      flat: 1.5,
    });
    tube(mesh, 'amber', [tip, add(tip, [0, 0, facing * 0.018])], 0.0155, { flat: 1.5 });
  });
}
