/*
 * Builds the emblem's scene: one metal mesh, brought to a standard size, and a lamp behind it. The
 * pose paints and sways it before a frame, and `aim` takes the camera's distance from the emblem
 * framing, which the flat logo's height also uses.
 */
import {
  Box3,
  type BufferGeometry,
  DirectionalLight,
  Group,
  Mesh,
  MeshStandardMaterial,
  type PerspectiveCamera,
  type Texture,
  Vector3,
} from 'three';
import { brand } from '@/ui/theme/palettes';
import { emblemCameraZ } from '../emblem-framing';

const SWAY_PERIOD_S = 7;
const SWAY_ANGLE = Math.PI / 6;
const BOB_HEIGHT = 0.015;

export type EmblemStage = ReturnType<typeof createEmblemStage>;

/** The emblem in metal, one unit wide about the origin. */
export function createEmblemStage(model: BufferGeometry, envMap: Texture | null) {
  const material = new MeshStandardMaterial({
    metalness: 0.6,
    roughness: 0.3,
    envMap,
    envMapIntensity: 1.7,
  });
  const solid = new Mesh(model, material);
  const box = new Box3().setFromObject(solid);
  const size = box.getSize(new Vector3());
  // Centres the mesh inside the group, so that the group's scale and turn work about its middle.
  // The shared geometry itself stays unchanged.
  solid.position.sub(box.getCenter(new Vector3()));
  const emblem = new Group().add(solid);
  emblem.scale.setScalar(1 / Math.max(size.x, size.y));

  const light = new DirectionalLight(brand.accent, 2.2);
  light.position.set(-3, 2, -2);

  return {
    root: new Group().add(emblem, light),
    exposure: 1,
    paint(color: string) {
      material.color.set(color);
    },
    /** At 0 seconds it faces the camera. */
    swayTo(seconds: number) {
      // The bob runs twice as fast as the sway: at 1.75 s the emblem is turned the full 30 degrees
      // and is back at mid-height.
      const phase = (seconds / SWAY_PERIOD_S) * 2 * Math.PI;
      emblem.rotation.y = Math.sin(phase) * SWAY_ANGLE;
      emblem.position.y = Math.sin(2 * phase) * BOB_HEIGHT;
    },
    aim(camera: PerspectiveCamera, aspect: number) {
      camera.position.set(0, 0, emblemCameraZ(aspect));
      camera.lookAt(0, 0, 0);
    },
    // The geometry isn't freed, as `loadModel` hands the same one to the next mount.
    dispose: () => material.dispose(),
  };
}
