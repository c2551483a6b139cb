/*
 * Joins the loaded bike and its turntable to the general `StageCanvas`. New resources or a new
 * shadow colour build a new stage, while the angle lives in the turntable and so survives that.
 */
import { useCallback } from 'react';
import type { Texture } from 'three';
import type { Turntable } from '../turntable';
import { BIKE_CAMERA, type BikeStage, createBikeStage } from './bike-stage';
import type { BikeResources } from './loaders';
import { StageCanvas, type StageCanvasProps } from './stage-canvas';

interface BikeSceneProps {
  res: BikeResources;
  turntable: Turntable;
  shadowColor: string;
}

export function BikeCanvas({
  res,
  turntable,
  shadowColor,
  ...canvas
}: BikeSceneProps & StageCanvasProps) {
  const { isRunning } = canvas;
  const build = useCallback(
    (room: Texture | null) => createBikeStage(res, shadowColor, room),
    [res, shadowColor],
  );
  // Changes with `isRunning`, and a new pose makes `StageCanvas` ask for a frame again.
  const pose = useCallback(
    (stage: BikeStage, seconds: number) => {
      // A sleeping bike that is drawn again keeps its angle.
      if (isRunning) turntable.step(seconds);
      stage.turnTo(turntable.yaw());
    },
    [turntable, isRunning],
  );
  return <StageCanvas lens={BIKE_CAMERA} build={build} pose={pose} {...canvas} />;
}
