/*
 * Builds the geometry of an evening street and, apart from it, the light of its sky. In street() x
 * runs across the road, y up and z along it; its helpers append blocks and tubes to one mesh, each
 * tagged with a material that the surface table resolves. What looks random is computed from fixed
 * seeds. dusk() shares no state with the mesh and maps a direction to a colour.
 */
import { linear } from '../bike/materials';
import { createMesh, type Mesh } from '../bike/mesh';
import { block, tube } from '../bike/shapes';
import type { Prop } from '../render/stage';
import type { Rgb, Surface } from '../render/trace';

type Material =
  | 'road'
  | 'kerb'
  | 'pavement'
  | 'house'
  | 'shop'
  | 'window'
  | 'unlit'
  | 'lantern'
  | 'bulb'
  | 'pole'
  | 'tailLight'
  | 'headLight';

/**
 * The linear colour times strength, so a channel may go far above 1: a lantern's red reaches 14, a
 * window's 1.1.
 */
const glowing = (hex: string, strength: number): Surface => {
  const [red, green, blue] = linear(hex);
  return {
    color: [0.1, 0.1, 0.1],
    roughness: 0.6,
    glow: [red * strength, green * strength, blue * strength],
  };
};

const SURFACES: Record<Material, Surface> = {
  road: { color: linear('#23262d'), roughness: 0.3 },
  kerb: { color: linear('#8b8f98'), roughness: 0.7 },
  pavement: { color: linear('#555963'), roughness: 0.6 },
  house: { color: linear('#2a3350'), roughness: 0.9 },
  shop: glowing('#ffb866', 1.5),
  window: glowing('#ffb05c', 1.1),
  unlit: glowing('#4a6ab0', 0.3),
  lantern: glowing('#ffdca6', 14),
  bulb: glowing('#ffc070', 9),
  pole: { color: linear('#1d2027'), roughness: 0.5 },
  tailLight: glowing('#ff2a2a', 8),
  headLight: glowing('#eaf2ff', 10),
};

/** Always the same town. */
const chance = (a: number, b: number) =>
  Math.abs(Math.sin(a * 12.9898 + b * 78.233) * 43758.5453) % 1;

/** An evening in town: the far side of the road, on the rider's left, with its lights on. */
export function street(): Prop<Material> {
  const mesh = createMesh<Material>();
  // The block is 0.4 thick and centred 0.2 below `top`, so its upper face lies at `top`.
  const strip = (material: Material, x: number, width: number, top: number) =>
    block(mesh, material, [x, top - 0.2, 0], [width, 0.4, 200], 0.02);
  strip('road', 2, 36, 0);
  strip('kerb', 20.1, 0.25, 0.16);
  strip('pavement', 24, 8, 0.15);
  addHouses(mesh, 28);
  for (let z = -32; z <= 32; z += 5.4) addLantern(mesh, 20.8, z + 1.4);
  for (let z = -9; z <= 9; z += 0.52) {
    // The cord hangs in spans of 4.5: this is 1 at the ends of a span and 0 in its middle, so
    // bulbs hang between 3.3 and 2.75 high.
    const sag = ((((z + 9) % 4.5) - 2.25) / 2.25) ** 2;
    const at = (up: number) => [13, 2.75 + 0.55 * sag + up, z] as const;
    tube(mesh, 'bulb', [at(0), at(0.09)], 0.06, { sides: 10 });
  }
  for (const [z, x] of [
    [-6.2, 15],
    [2.9, 16],
    [7.6, 14.4],
  ] as const) {
    addCarLights(mesh, x, z);
  }
  return { mesh, surfaces: SURFACES };
}

function addHouses(mesh: Mesh<Material>, x: number) {
  for (let house = -7; house <= 7; house += 1) {
    const z = house * 7.6;
    // Three to seven floors, as chance() stays below 1; four floors make a house 13 high.
    const floors = 3 + Math.floor(chance(house, 1) * 5);
    const height = floors * 3 + 1;
    block(mesh, 'house', [x + 4, height / 2, z], [8, height, 7.5], 0.05);
    for (let bay = -1.5; bay <= 1.5; bay += 1) {
      const side = z + bay * 1.75;
      if (chance(house, bay + 20) > 0.3) {
        block(mesh, 'shop', [x - 0.02, 1.4, side], [0.08, 1.8, 1.4], 0.02);
      }
      for (let floor = 1; floor < floors; floor += 1) {
        // Bays span only 3, so a step of 7 between houses keeps their seeds apart.
        const material = chance(house * 7 + bay, floor) > 0.66 ? 'window' : 'unlit';
        block(mesh, material, [x - 0.02, floor * 3 + 1.8, side], [0.08, 1.4, 0.9], 0.02);
      }
    }
  }
}

function addLantern(mesh: Mesh<Material>, x: number, z: number) {
  tube(
    mesh,
    'pole',
    [
      [x, 0, z],
      [x, 4.6, z],
    ],
    0.05,
    { sides: 8 },
  );
  tube(
    mesh,
    'lantern',
    [
      [x, 4.6, z],
      [x, 4.85, z],
    ],
    0.19,
    { sides: 16 },
  );
}

/** All that one sees of a car so far out of focus. */
function addCarLights(mesh: Mesh<Material>, x: number, z: number) {
  for (const side of [-0.55, 0.55]) {
    // Seeded by the car and not by the side, so that both lamps of a pair get the same colour.
    const material = chance(x, z) > 0.5 ? 'tailLight' : 'headLight';
    const lamp = [
      [x, 0.75, z + side],
      [x, 0.79, z + side],
    ] as const;
    tube(mesh, material, lamp, 0.1, { sides: 12 });
  }
}

/**
 * A disc of light with a soft edge: 0 up to `size`, 1 from `size + edge`. With the key light's 0.8
 * and 0.1, a dot of 0.85 gives 0.5.
 */
const lamp = (dot: number, size: number, edge: number) =>
  Math.min(1, Math.max(0, (dot - size) / edge));

/** The last light after sunset, and a lantern right above the bike. */
export function dusk(x: number, y: number, z: number): Rgb {
  const key = lamp(-0.46 * x + 0.76 * y + 0.46 * z, 0.8, 0.1) * 3.8;
  const rim = lamp(0.7 * x + 0.45 * y - 0.55 * z, 0.84, 0.08) * 3;
  // Full at the horizon and below it, and down to 5 % at y = 0.5.
  const sunset = Math.exp(-Math.max(0, y) * 6);
  return [
    key + rim * 0.6 + 0.03 + 0.34 * sunset,
    key * 0.9 + rim * 0.8 + 0.06 + 0.16 * sunset,
    key * 0.74 + rim * 1.2 + 0.17 + 0.2 * sunset,
  ];
}
