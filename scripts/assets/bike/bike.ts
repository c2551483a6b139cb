/*
 * Assembles a bike out of parts that are all added to one mesh. The wheel's radius fixes the
 * axles, the front axle fixes the steering, and fork, handlebar, frame and lamp take their places
 * from that. The frame's kind then chooses between city and moped parts, and the extras come last.
 * In a point x runs across the bike, y up and z forward.
 */
import { addDrive } from './drive';
import { addExtras } from './extras';
import { addBody, addBolt, addCityFrame, addMopedFrame, addStand } from './frames';
import { addFork, addHandlebar, addHeadlamp, addSignals, type Steering, steeringOf } from './front';
import type { BikeSpec } from './lines';
import { addCarrier, addStruts } from './luggage';
import type { Material } from './materials';
import { createMesh, type Mesh } from './mesh';
import { addCushion, addPost } from './seat';
import { block, outline, slab } from './shapes';
import { add, type Vec3 } from './vector';
import { addCaliper, addFender, addWheel } from './wheel';

/** A whole bike that stands on the ground, its middle over the origin. */
export function buildBike(spec: BikeSpec): Mesh<Material> {
  const mesh = createMesh<Material>();
  const { wheel, frame } = spec;
  // An axle as high as the wheel's radius sets the wheel on y = 0. The axles stand 1.2 apart.
  const front: Vec3 = [0, wheel.radius, 0.61];
  const rear: Vec3 = [0, wheel.radius, -0.59];
  const steering = steeringOf(front, wheel, spec.barHeight);

  addWheel(mesh, front, wheel, false);
  addWheel(mesh, rear, wheel, true);
  addCaliper(mesh, front, 2.2);
  addCaliper(mesh, rear, 0.9);
  addFork(mesh, steering, wheel);
  addHandlebar(mesh, steering, spec.bar, spec.grips ?? 'black');
  addCushion(mesh, spec.seat);
  if (frame === 'city') addCityParts(mesh, spec, steering, rear);
  else addMopedParts(mesh, spec, steering, rear);
  addExtras(mesh, spec, steering);
  return mesh;
}

function addCityParts(mesh: Mesh<Material>, spec: BikeSpec, steering: Steering, rear: Vec3) {
  const { wheel, basket } = spec;
  // The frame goes first, since it tells where the cranks and the seat's post belong.
  const { cranks, post } = addCityFrame(mesh, steering, rear);
  addDrive(mesh, cranks, rear);
  addPost(mesh, post, [0, 0.83, -0.25]);
  addFender(mesh, steering.axle, wheel, { from: 0.13, to: 0.44, material: 'paint' });
  addFender(mesh, rear, wheel, { from: 0.12, to: 0.49, material: 'paint' });
  addStand(mesh, [0, 0.27, -0.14]);

  // Measured from the top of the wheel: a radius of 0.3 puts the deck at 0.675. A city bike has
  // this carrier even when the spec gives no length.
  const deck = wheel.radius * 2 + 0.075;
  const end = spec.rearCarrier ?? -0.8;
  addCarrier(mesh, [0, deck, -0.34], [0, deck, end], 0.15);
  addStruts(mesh, [0.072, deck, -0.7], [0.074, rear[1] + 0.01, rear[2]]);
  addStruts(mesh, [0.072, deck, -0.4], [0.022, 0.64, -0.18]);
  // Hung from the carrier's end, so a longer carrier takes the lamp back with it.
  addTail(mesh, [0, deck - 0.03, end - 0.004], 0.1);

  // Pairs of z and y, which the slab widens across x. The battery leans back as it rises, from
  // about -0.15 at its foot to -0.25 at its top.
  const battery = outline(
    [
      [-0.105, 0.36],
      [-0.2, 0.4],
      [-0.295, 0.69],
      [-0.215, 0.72],
    ],
    0.03,
  );
  slab(mesh, 'black', battery, basket ? 0.135 : 0.1, { bevel: 0.014, bulge: 0.003 });
  // A basket stands in front of the head and would hide a lamp there, so a smaller one goes down
  // to the crown.
  const lamp = basket
    ? add(steering.crown, [0, -0.02, 0.09])
    : add(steering.head, [0, -0.02, 0.045]);
  addHeadlamp(mesh, lamp, basket ? 0.034 : 0.05);
}

function addMopedParts(mesh: Mesh<Material>, spec: BikeSpec, steering: Steering, rear: Vec3) {
  const { wheel, rearCarrier } = spec;
  // The body ends here; the frame stops 0.03 short of it, and the tail lamp sits 0.006 behind.
  const tail = -0.75;
  const width = spec.bodyWidth ?? 0.21;
  addMopedFrame(mesh, steering, rear, { width, tail: tail + 0.03 });
  addBody(mesh, width, tail);
  if (!spec.plainPanels) addBolt(mesh, width);
  addStand(mesh, [0, 0.28, -0.16]);
  addFender(mesh, steering.axle, wheel, { from: 0.1, to: 0.46, material: 'paint' });
  addFender(mesh, rear, wheel, { from: 0.26, to: 0.5, material: 'black' });
  // The value is the z of the carrier's rear end. Unlike on a city bike, without one there is no
  // carrier.
  if (rearCarrier) {
    addCarrier(mesh, [0, 0.735, -0.6], [0, 0.735, rearCarrier], 0.2);
    addStruts(mesh, [0.095, 0.735, rearCarrier + 0.1], [0.09, 0.66, tail + 0.07]);
  }
  addTail(mesh, [0, 0.655, tail - 0.006], 0.12);
  // A front carrier's deck lies 0.155 above the wheel, so this lamp hangs 0.045 under it, near its
  // front edge.
  const lamp: Vec3 = spec.frontCarrier
    ? [0, wheel.radius * 2 + 0.11, 0.79]
    : add(steering.head, [0, -0.015, 0.055]);
  addHeadlamp(mesh, lamp, spec.frontCarrier ? 0.042 : 0.066, 0.13);
}

function addTail(mesh: Mesh<Material>, at: Vec3, signals: number) {
  block(mesh, 'red', at, [0.1, 0.036, 0.02], 0.007);
  addSignals(mesh, add(at, [0, -0.01, 0.02]), signals, -1);
}
