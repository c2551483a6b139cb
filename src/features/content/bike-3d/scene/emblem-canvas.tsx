import { useFrame, useThree } from '@react-three/fiber';
import { useCallback, useLayoutEffect, useRef } from 'react';
import type { Object3D, Texture } from 'three';
import { useTheme } from '@/ui/theme/theme';
import { EMBLEM_FOV } from '../emblem-framing';
import { createEmblemStage } from './emblem-stage';
import { StageCanvas, type StageCanvasProps } from './stage-canvas';
import { useStage } from './use-stage';

const CAMERA = { fov: EMBLEM_FOV, near: 0.1, far: 20 };
const COLORS = { dark: '#f2fbfc', light: '#0b3a44' };

interface EmblemSceneProps {
  model: Object3D;
  reduced: boolean;
}

export function EmblemCanvas({ model, reduced, ...canvas }: EmblemSceneProps & StageCanvasProps) {
  return (
    <StageCanvas camera={CAMERA} {...canvas}>
      <EmblemScene model={model} reduced={reduced} />
    </StageCanvas>
  );
}

function EmblemScene({ model, reduced }: EmblemSceneProps) {
  const build = useCallback((room: Texture | null) => createEmblemStage(model, room), [model]);
  const stage = useStage(build);
  const invalidate = useThree((state) => state.invalidate);
  const { mode } = useTheme();
  const startedAt = useRef<number>(null);

  useLayoutEffect(() => {
    stage.current?.paint(COLORS[mode]);
    invalidate();
  }, [stage, build, mode, invalidate]);

  useFrame(() => {
    startedAt.current ??= performance.now();
    stage.current?.swayTo(reduced ? 0 : (performance.now() - startedAt.current) / 1000);
  });
  return null;
}
