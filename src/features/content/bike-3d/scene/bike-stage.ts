/*
 * Builds the three.js scene for the bike: mesh, stickers, ground shadow and lamps, plus the camera
 * position that fits it all into a box. `StageCanvas` drives the result: it aims the camera after
 * a resize, and the pose turns the bike before a frame is drawn. The stage owns its materials and
 * its shadow, whereas geometry and pictures come from the loaders' cache and may serve another
 * stage.
 */
import {
  Box3,
  DataTexture,
  DirectionalLight,
  DoubleSide,
  Group,
  HemisphereLight,
  LinearFilter,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  MeshStandardMaterial,
  type PerspectiveCamera,
  PlaneGeometry,
  type Texture,
  Vector2,
  Vector3,
} from 'three';
import { SHADOW_SIZE, shadowPixels } from '../ground-shadow';
import type { BikeResources } from './loaders';
import { createSticker } from './sticker';

/**
 * The view opens with this lens and `aim` reckons its distance from the same `fov`, so both must
 * use one value.
 */
export const BIKE_CAMERA = { fov: 30, near: 0.05, far: 40 };
/** How far the camera looks down, in radians. */
const PITCH = 0.15;

export type BikeStage = ReturnType<typeof createBikeStage>;

/** The bike on its shadow, centred over the origin. All that was loaded outlives it. */
export function createBikeStage(
  res: BikeResources,
  shadowColor: string,
  environment: Texture | null,
) {
  const box = res.geometry.boundingBox ?? new Box3(new Vector3(), new Vector3());
  const extent = box.getSize(new Vector3());
  const centre = box.getCenter(new Vector3());

  const bike = new Mesh(res.geometry, bikeMaterial(res, environment));
  const stickers = res.stickers.map(({ shape, texture }) => createSticker(shape, texture));
  // As children of the bike, the stickers take on its offset and its turn.
  stickers.forEach((sticker) => bike.add(sticker));
  // Puts the lowest point on y = 0 and the middle over the origin. The turn is applied to the
  // group around it, so the bike spins about its own middle.
  bike.position.set(-centre.x, -box.min.y, -centre.z);
  const turning = new Group().add(bike);
  const shadow = groundShadow(shadowColor, extent.z);
  // Half of what must be in view, whichever way the bike is turned.
  const room = { height: extent.y * 0.66, width: (Math.hypot(extent.x, extent.z) / 2) * 1.2 };

  return {
    root: new Group().add(turning, shadow, ...lights()),
    exposure: res.light.exposure,
    /** The view that the bike fills both ways. */
    tightAspect: room.width / room.height,
    // Only the inner group turns; shadow and lamps stay where they are.
    turnTo(yaw: number) {
      turning.rotation.y = yaw;
    },
    // Half the height over the slope is the distance needed, and likewise for the width divided by
    // the aspect. Below `tightAspect` the width decides, above it the height: with a height of
    // 0.66 the camera stands about 2.46 away.
    aim(camera: PerspectiveCamera, aspect: number) {
      const slope = Math.tan(MathUtils.degToRad(BIKE_CAMERA.fov / 2));
      const distance = Math.max(room.height, room.width / aspect) / slope;
      const height = extent.y * 0.48;
      camera.position.set(0, height + distance * Math.sin(PITCH), distance * Math.cos(PITCH));
      camera.lookAt(0, height, 0);
    },
    // Leaves out the geometry of bike and stickers and the loaded textures, which the next stage
    // gets from the cache again.
    dispose() {
      shadow.geometry.dispose();
      shadow.material.map?.dispose();
      for (const { material } of [bike, shadow, ...stickers]) material.dispose();
    },
  };
}

/**
 * The map's values are multiplied by `roughness` and `metalness`, so 1 lets them through
 * unchanged. Without the map, fixed values stand in and `light.env` isn't used.
 */
function bikeMaterial({ diffuse, normal, orm, light }: BikeResources, envMap: Texture | null) {
  const finish = orm
    ? {
        roughness: 1,
        metalness: 1,
        roughnessMap: orm,
        metalnessMap: orm,
        envMapIntensity: light.env,
      }
    : { roughness: 0.52, metalness: 0.28, envMapIntensity: 1 };
  return new MeshStandardMaterial({
    ...finish,
    map: diffuse,
    normalMap: normal,
    normalScale: new Vector2(0.65, 0.65),
    envMap,
    // The mudguards are single sheets.
    side: DoubleSide,
  });
}

function groundShadow(color: string, bikeLength: number) {
  const map = new DataTexture(shadowPixels(color), SHADOW_SIZE, SHADOW_SIZE);
  // A `DataTexture` defaults to nearest-pixel filtering, which would show the 128 pixels as steps.
  map.minFilter = LinearFilter;
  map.magFilter = LinearFilter;
  // Without this three doesn't upload the pixels.
  map.needsUpdate = true;
  // A plane is made upright, so it is laid flat; its long side then runs across the view. It
  // writes no depth, so its clear parts hide nothing.
  const shadow = new Mesh(
    new PlaneGeometry(2.1 * bikeLength, 1.15 * bikeLength).rotateX(-Math.PI / 2),
    new MeshBasicMaterial({ map, transparent: true, depthWrite: false }),
  );
  // Just above the ground, where the wheels end.
  shadow.position.y = 0.002;
  return shadow;
}

function lights() {
  const lamp = (color: string, intensity: number, ...at: [x: number, y: number, z: number]) => {
    const light = new DirectionalLight(color, intensity);
    light.position.set(...at);
    return light;
  };
  return [
    new HemisphereLight('#ffffff', '#2b4450', 0.25),
    lamp('#ffffff', 1.7, 2.4, 3.4, 2.8),
    lamp('#cdf3ff', 0.55, -3, 1.6, -2.2),
    lamp('#ffffff', 1, -0.6, 2.2, -3.4),
  ];
}
