/*
 * Shows the emblem through `StageCanvas`, swaying, or facing the camera when `reduced` is set. A
 * new model builds a new stage; a new theme or `reduced` only makes a new pose.
 */
import { useCallback, useRef } from 'react';
import type { BufferGeometry, Texture } from 'three';
import { useTheme } from '@/ui/theme/theme';
import { EMBLEM_FOV } from '../emblem-framing';
import { createEmblemStage, type EmblemStage } from './emblem-stage';
import { StageCanvas, type StageCanvasProps } from './stage-canvas';

const LENS = { fov: EMBLEM_FOV, near: 0.1, far: 20 };
const COLORS = { dark: '#f2fbfc', light: '#0b3a44' };

interface EmblemSceneProps {
  model: BufferGeometry;
  reduced: boolean;
}

export function EmblemCanvas({ model, reduced, ...canvas }: EmblemSceneProps & StageCanvasProps) {
  const { mode } = useTheme();
  // Set at the first frame, so the sway starts from the front. It outlives a stage, so a rebuilt
  // one goes on in the same phase.
  const startedAt = useRef<number>(null);
  const build = useCallback((room: Texture | null) => createEmblemStage(model, room), [model]);
  const pose = useCallback(
    (stage: EmblemStage) => {
      startedAt.current ??= performance.now();
      // Painted before each frame, so a change of theme needs no new stage.
      stage.paint(COLORS[mode]);
      stage.swayTo(reduced ? 0 : (performance.now() - startedAt.current) / 1000);
    },
    [mode, reduced],
  );
  return <StageCanvas lens={LENS} build={build} pose={pose} {...canvas} />;
}
