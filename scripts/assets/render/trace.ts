import { type Bvh, type Hit, intersect } from './bvh';

export type Rgb = readonly [red: number, green: number, blue: number];

/** Colours are linear: 1 reflects everything. */
export interface Surface {
  color: Rgb;
  /** 0 is a mirror, 1 is matt. */
  roughness: number;
  metal?: boolean;
  /** Shines by itself. */
  glow?: Rgb;
  /** Lets most light through, unbent. */
  isGlass?: boolean;
}

/** What shines from a direction that hits nothing. */
export type Sky = (x: number, y: number, z: number) => Rgb;

export interface Scene {
  bvh: Bvh;
  surfaces: readonly Surface[];
  sky: Sky;
  /** The floor, at height 0, only takes shadows; what lies behind the bike stays clear. */
  isCutOut: boolean;
  floorLight: number;
}

/** What one path saw: its light, and the first surface it met, if any. */
export interface Sample {
  /** From 0 to 1, evenly spread over a pixel's paths: whether this one passes through glass. */
  chance: number;
  light: Float64Array;
  solid: number;
  shadow: number;
  color: Float64Array;
  normal: Float64Array;
}

export const newSample = (): Sample => ({
  chance: 0,
  light: new Float64Array(3),
  solid: 0,
  shadow: 0,
  color: new Float64Array(3),
  normal: new Float64Array(3),
});

const BOUNCES = 4;
/** What the bike's underside sees of the studio's floor. */
const FLOOR: Rgb = [0.35, 0.36, 0.38];
/** A lamp that few paths find must not leave white dots. */
const BRIGHTEST_SEEN = 12;
const BRIGHTEST_REFLECTED = 4;

// Millions of paths pass through here: they share their scratch space.
const hit: Hit = { distance: 0, triangle: -1, u: 0, v: 0 };
const shadowRay = new Float64Array(6);
const tint = new Float64Array(3);
const normal = new Float64Array(3);
/** The flat triangle's own normal; `normal` is that of the rounded surface it stands for. */
const face = new Float64Array(3);
const leaning = new Float64Array(3);

let seed = 1;
export function seedRandom(value: number) {
  seed = Math.imul(value ^ 0x9e3779b9, 0x85ebca6b) | 1;
}
function random(): number {
  seed ^= seed << 13;
  seed ^= seed >>> 17;
  seed ^= seed << 5;
  return (seed >>> 0) / 4294967296;
}

/** Follows one ray of the camera through the scene; the ray is used up. */
export function trace(scene: Scene, ray: Float64Array, sample: Sample) {
  const { bvh, surfaces, sky, isCutOut } = scene;
  sample.light.fill(0);
  sample.color.fill(0);
  sample.normal.fill(0);
  sample.solid = 0;
  sample.shadow = 0;
  tint.fill(1);

  for (let bounce = 0; bounce <= BOUNCES; bounce += 1) {
    const isHit = intersect(bvh, ray, 1e9, hit);
    const floorAt = isCutOut && ray[4]! < 0 ? -ray[1]! / ray[4]! : Infinity;
    if (!isHit || floorAt < hit.distance) {
      const isSeen = sample.solid === 0;
      if (isSeen && isCutOut) {
        if (floorAt < Infinity) sample.shadow = shadowAt(scene, ray, floorAt);
        return;
      }
      addLight(sample, floorAt < Infinity ? FLOOR : sky(ray[3]!, ray[4]!, ray[5]!), isSeen);
      sample.solid = 1;
      return;
    }

    const surface = surfaces[bvh.material[hit.triangle]!]!;
    const facing = arrive(bvh, ray);
    const gloss = glossOf(surface, facing);
    const chance = sample.solid === 0 ? sample.chance : random();
    if (surface.isGlass && chance > gloss * 1.6 + 0.06) {
      for (let c = 0; c < 3; c += 1) {
        tint[c]! *= surface.color[c]!;
        ray[c]! += ray[c + 3]! * 1e-4;
      }
      continue;
    }
    if (surface.glow) addLight(sample, surface.glow, sample.solid === 0);
    if (sample.solid === 0) {
      sample.solid = 1;
      for (let c = 0; c < 3; c += 1) {
        sample.color[c] = surface.metal ? 1 : surface.color[c]!;
        sample.normal[c] = normal[c]!;
      }
    }
    leave(surface, ray, facing, gloss);
    if (Math.max(tint[0]!, tint[1]!, tint[2]!) < 0.03) return;
  }
}

function addLight({ light }: Sample, shine: Rgb, isSeen: boolean) {
  const most = isSeen ? BRIGHTEST_SEEN : BRIGHTEST_REFLECTED;
  for (let c = 0; c < 3; c += 1) light[c]! += Math.min(tint[c]! * shine[c]!, most);
}

/** The share of light that a surface throws back without taking on its colour. */
function glossOf({ metal, roughness }: Surface, facing: number): number {
  return metal ? 1 : 0.04 + 0.96 * (1 - roughness) * (1 - facing) ** 5;
}

/** Moves the ray to what it hit and finds the normals there; answers how squarely it looks on. */
function arrive(bvh: Bvh, ray: Float64Array): number {
  const { triangles: edge, normals } = bvh;
  const t = hit.triangle * 9;
  const [dx, dy, dz] = [ray[3]!, ray[4]!, ray[5]!];
  const fx = edge[t + 4]! * edge[t + 8]! - edge[t + 5]! * edge[t + 7]!;
  const fy = edge[t + 5]! * edge[t + 6]! - edge[t + 3]! * edge[t + 8]!;
  const fz = edge[t + 3]! * edge[t + 7]! - edge[t + 4]! * edge[t + 6]!;
  const flat = (fx * dx + fy * dy + fz * dz > 0 ? -1 : 1) / Math.hypot(fx, fy, fz);
  face[0] = fx * flat;
  face[1] = fy * flat;
  face[2] = fz * flat;

  const { u, v } = hit;
  const w = 1 - u - v;
  const nx = normals[t]! * w + normals[t + 3]! * u + normals[t + 6]! * v;
  const ny = normals[t + 1]! * w + normals[t + 4]! * u + normals[t + 7]! * v;
  const nz = normals[t + 2]! * w + normals[t + 5]! * u + normals[t + 8]! * v;
  const side = nx * face[0] + ny * face[1] + nz * face[2] < 0 ? -1 : 1;
  const size = side / (Math.hypot(nx, ny, nz) || 1);
  // At its outline a rounded surface would seem to look away from the viewer.
  const away = Math.max(0, (nx * dx + ny * dy + nz * dz) * size + 0.02);
  normal[0] = nx * size - dx * away;
  normal[1] = ny * size - dy * away;
  normal[2] = nz * size - dz * away;
  for (let axis = 0; axis < 3; axis += 1) ray[axis]! += ray[axis + 3]! * hit.distance;
  return Math.max(0.001, -(normal[0] * dx + normal[1] * dy + normal[2] * dz));
}

/** Sends the ray on from the surface, either off its gloss or out of its body. */
function leave(surface: Surface, ray: Float64Array, facing: number, gloss: number) {
  const { color, roughness, metal, isGlass } = surface;
  // The gloss of a dark surface is most of what one sees of it: it gets its share of the rays.
  const body = (1 - gloss) * ((color[0] + color[1] + color[2]) / 3);
  const share = metal || isGlass ? 1 : 0.1 + (0.8 * gloss) / (gloss + body);
  if (random() < share) {
    reflect(ray, roughness * roughness);
    const edge = (1 - facing) ** 5;
    for (let c = 0; c < 3; c += 1) {
      if (metal) tint[c]! *= color[c]! + (1 - color[c]!) * edge;
      else if (!isGlass) tint[c]! *= gloss / share;
    }
  } else {
    lean(normal, Math.sqrt(random()), random());
    for (let c = 0; c < 3; c += 1) {
      ray[c + 3] = leaning[c]!;
      tint[c]! *= (color[c]! * (1 - gloss)) / (1 - share);
    }
  }
  for (let axis = 0; axis < 3; axis += 1) ray[axis]! += face[axis]! * 1e-4;
}

/** Mirrors the ray in a facet of the rough surface. */
function reflect(ray: Float64Array, spread: number) {
  const part = random();
  const tilt = Math.sqrt(part / (1 - part + 1e-9)) * spread;
  lean(normal, 1 / Math.sqrt(1 + tilt * tilt), random());
  turnBack(ray, leaning);
  // A facet may throw the light into the surface; it comes out again.
  if (ray[3]! * face[0]! + ray[4]! * face[1]! + ray[5]! * face[2]! < 0) turnBack(ray, face);
}

function turnBack(ray: Float64Array, mirror: Float64Array) {
  const along = 2 * (ray[3]! * mirror[0]! + ray[4]! * mirror[1]! + ray[5]! * mirror[2]!);
  for (let axis = 0; axis < 3; axis += 1) ray[axis + 3]! -= along * mirror[axis]!;
}

/** Writes to `leaning` a direction whose angle with the normal has the cosine `cos`. */
function lean(from: Float64Array, cos: number, turn: number) {
  const [nx, ny, nz] = [from[0]!, from[1]!, from[2]!];
  const sin = Math.sqrt(Math.max(0, 1 - cos * cos));
  const sign = nz >= 0 ? 1 : -1;
  const a = -1 / (sign + nz);
  const b = nx * ny * a;
  const x = Math.cos(turn * 2 * Math.PI) * sin;
  const y = Math.sin(turn * 2 * Math.PI) * sin;
  leaning[0] = x * (1 + sign * nx * nx * a) + y * b + cos * nx;
  leaning[1] = x * sign * b + y * (sign + ny * ny * a) + cos * ny;
  leaning[2] = -x * sign * nx - y * ny + cos * nz;
}

const UP = Float64Array.of(0, 1, 0);

/** The share of the floor's light that the bike keeps away from this point, over many calls. */
function shadowAt({ bvh, sky, floorLight }: Scene, ray: Float64Array, distance: number): number {
  shadowRay[0] = ray[0]! + ray[3]! * distance;
  shadowRay[1] = 1e-4;
  shadowRay[2] = ray[2]! + ray[5]! * distance;
  // Runs out before the picture does.
  const inside = 1 - Math.hypot(shadowRay[0] / 0.48, shadowRay[2] / 1.15);
  if (inside <= 0) return 0;
  lean(UP, Math.sqrt(random()), random());
  shadowRay.set(leaning, 3);
  const [red, green, blue] = sky(leaning[0]!, leaning[1]!, leaning[2]!);
  const kept = intersect(bvh, shadowRay, 3, hit) ? (red + green + blue) / 3 / floorLight : 0;
  return kept * Math.min(1, inside * 1.8) + 1e-9;
}

/** The light that reaches an open floor, on average over the sky. */
export function floorLightOf(sky: Sky): number {
  const count = 4000;
  let sum = 0;
  for (let i = 0; i < count; i += 1) {
    const height = Math.sqrt((i + 0.5) / count);
    const radius = Math.sqrt(1 - height * height);
    const turn = i * 2.399963;
    const [red, green, blue] = sky(Math.cos(turn) * radius, height, Math.sin(turn) * radius);
    sum += (red + green + blue) / 3;
  }
  return sum / count;
}
