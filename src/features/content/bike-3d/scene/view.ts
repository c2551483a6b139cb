import { PerspectiveCamera, Scene, WebGLRenderer } from 'three';
import type { GlSurface } from '@/platform/gl/canvas.types';

export interface Lens {
  /** The vertical field of view, in degrees. */
  fov: number;
  near: number;
  far: number;
}

export type View = ReturnType<typeof openView>;

/** An empty scene on a see-through ground. Fails where there is no GL. */
export function openView({ canvas, pixelRatio, present }: GlSurface, { fov, near, far }: Lens) {
  const gl = new WebGLRenderer({
    canvas,
    antialias: true,
    alpha: true,
    powerPreference: 'high-performance',
  });
  gl.setPixelRatio(pixelRatio);
  const scene = new Scene();
  const camera = new PerspectiveCamera(fov, 1, near, far);

  return {
    gl,
    scene,
    camera,
    resize(width: number, height: number) {
      gl.setSize(width, height);
      camera.aspect = width / height;
      camera.updateProjectionMatrix();
    },
    draw() {
      gl.render(scene, camera);
      present();
    },
    close() {
      gl.dispose();
      // A browser has few contexts, and would keep this one until it collects garbage.
      gl.getContext().getExtension('WEBGL_lose_context')?.loseContext();
    },
  };
}
