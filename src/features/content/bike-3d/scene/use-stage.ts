import { useThree } from '@react-three/fiber';
import { useLayoutEffect, useRef } from 'react';
import type { PerspectiveCamera } from 'three';
import { type BuildStage, setUp, type Stage } from './stage';

/** Keeps a stage in the canvas, and in view at every size. A new `build` makes a new stage. */
export function useStage<S extends Stage>(build: BuildStage<S>) {
  const { gl, scene, camera, size, invalidate } = useThree();
  const current = useRef<S>(null);

  useLayoutEffect(() => {
    const { stage, takeDown } = setUp(gl, scene, build);
    current.current = stage;
    return takeDown;
  }, [gl, scene, build]);

  useLayoutEffect(() => {
    current.current?.aim(camera as PerspectiveCamera, size.width / Math.max(size.height, 1));
    invalidate();
  }, [build, camera, size, invalidate]);

  return current;
}
