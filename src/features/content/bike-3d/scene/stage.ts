import {
  ACESFilmicToneMapping,
  type Object3D,
  type PerspectiveCamera,
  PMREMGenerator,
  type Scene,
  SRGBColorSpace,
  type Texture,
  type WebGLRenderer,
  type WebGLRenderTarget,
} from 'three';
import { RoomEnvironment } from 'three/addons/environments/RoomEnvironment.js';

/** A thing with its lights. Plain three, so that a script can take its still with the same code. */
export interface Stage {
  root: Object3D;
  exposure: number;
  /** Places the camera for a view of this width by height. */
  aim(camera: PerspectiveCamera, aspect: number): void;
  dispose(): void;
}

/**
 * Gets the light of the room, if there is any. A material with a strength of its own must take it
 * as its `envMap`: three ignores `envMapIntensity` for the scene's.
 */
export type BuildStage<S extends Stage> = (environment: Texture | null) => S;

/** Sets a stage up in a softly lit room. */
export function setUp<S extends Stage>(gl: WebGLRenderer, scene: Scene, build: BuildStage<S>) {
  const room = roomLight(gl);
  scene.environment = room?.texture ?? null;
  const stage = build(scene.environment);
  scene.add(stage.root);
  gl.toneMapping = ACESFilmicToneMapping;
  gl.toneMappingExposure = stage.exposure;
  gl.outputColorSpace = SRGBColorSpace;

  function takeDown() {
    scene.remove(stage.root);
    scene.environment = null;
    stage.dispose();
    room?.dispose();
  }
  return { stage, takeDown };
}

function roomLight(gl: WebGLRenderer): WebGLRenderTarget | null {
  const generator = new PMREMGenerator(gl);
  const room = new RoomEnvironment();
  try {
    // Half the usual size is a quarter of the work, and nothing here is a mirror.
    return generator.fromScene(room, 0.04, 0.1, 100, { size: 128 });
  } catch {
    gl.setRenderTarget(null);
    return null;
  } finally {
    room.dispose();
    generator.dispose();
  }
}
