import { useFrame } from '@react-three/fiber';
import { useCallback } from 'react';
import type { Texture } from 'three';
import type { Turntable } from '../turntable';
import { BIKE_CAMERA, createBikeStage } from './bike-stage';
import type { BikeResources } from './loaders';
import { StageCanvas, type StageCanvasProps } from './stage-canvas';
import { useStage } from './use-stage';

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
  return (
    <StageCanvas camera={BIKE_CAMERA} {...canvas}>
      <BikeScene res={res} turntable={turntable} shadowColor={shadowColor} />
    </StageCanvas>
  );
}

function BikeScene({ res, turntable, shadowColor }: BikeSceneProps) {
  const stage = useStage(
    useCallback(
      (room: Texture | null) => createBikeStage(res, shadowColor, room),
      [res, shadowColor],
    ),
  );
  useFrame(({ frameloop }, seconds) => {
    // A sleeping bike that is drawn again keeps its angle.
    if (frameloop === 'always') turntable.step(seconds);
    stage.current?.turnTo(turntable.yaw());
  });
  return null;
}
