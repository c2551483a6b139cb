/*
 * Draws a single frame of the U5 with the viewer's own stage, camera and starting angle, and gives
 * it as a WebP data address. It needs a browser, for WebGL and for the canvas that fades the
 * picture's foot.
 */
import { PerspectiveCamera, Scene, WebGLRenderer } from 'three';
import { BIKE_MODELS } from '@/features/content/bike-3d/bike-models';
import { DEFAULT_SHADOW_COLOR } from '@/features/content/bike-3d/ground-shadow';
import { BIKE_CAMERA, createBikeStage } from '@/features/content/bike-3d/scene/bike-stage';
import { loadBike } from '@/features/content/bike-3d/scene/loaders';
import { setUp } from '@/features/content/bike-3d/scene/stage';
import { DEFAULT_YAW } from '@/features/content/bike-3d/spin';

const HEIGHT = 720;

/** The viewer's first frame, in the shape that lets it match the canvas in a box of any shape. */
export default async function takeStill(): Promise<string> {
  const res = await loadBike(BIKE_MODELS.u5);
  // `alpha` leaves the background clear, so the still can lie on any colour.
  const gl = new WebGLRenderer({ antialias: true, alpha: true });
  const scene = new Scene();
  const { stage } = setUp(gl, scene, (room) => createBikeStage(res, DEFAULT_SHADOW_COLOR, room));

  const { fov, near, far } = BIKE_CAMERA;
  const camera = new PerspectiveCamera(fov, stage.tightAspect, near, far);
  stage.aim(camera, stage.tightAspect);
  stage.turnTo(DEFAULT_YAW);
  gl.setSize(Math.round(HEIGHT * stage.tightAspect), HEIGHT);
  gl.render(scene, camera);
  // Copied straight after the render: WebGL may clear its canvas once the browser has shown the
  // frame.
  return withSoftFoot(gl.domElement).toDataURL('image/webp', 0.85);
}

/** In a taller box the picture's lower edge would cut through the shadow. */
function withSoftFoot(frame: HTMLCanvasElement): HTMLCanvasElement {
  const { width, height } = frame;
  const picture = Object.assign(document.createElement('canvas'), { width, height });
  const context = picture.getContext('2d')!;
  context.drawImage(frame, 0, 0);
  // Covers the last 6%, about 43 of 720 pixels.
  const fade = context.createLinearGradient(0, height * 0.94, 0, height);
  fade.addColorStop(0, 'transparent');
  fade.addColorStop(1, 'black');
  // Erases by the fill's opacity, not its colour: nothing goes above the gradient, and everything
  // at the very bottom.
  context.globalCompositeOperation = 'destination-out';
  context.fillStyle = fade;
  context.fillRect(0, 0, width, height);
  return picture;
}
