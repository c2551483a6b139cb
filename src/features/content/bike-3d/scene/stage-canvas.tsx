import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type LayoutRectangle, StyleSheet, View as Box } from 'react-native';
import { GlCanvas } from '@/platform/gl/canvas';
import type { GlSurface } from '@/platform/gl/canvas.types';
import { type BuildStage, setUp, type Stage } from './stage';
import { type Lens, openView, type View } from './view';

export interface CanvasReports {
  /** True with the first frame, false when the canvas goes. */
  onDrawn: (isDrawn: boolean) => void;
  /** There is no GL context, or it is lost, or the scene can't be drawn. */
  onFailed: () => void;
}

export interface StageCanvasProps extends CanvasReports {
  /** Draws frame after frame; otherwise one only when something is new or resized. */
  isRunning: boolean;
}

interface StageProps<S extends Stage> {
  lens: Lens;
  /** A new one makes a new stage. */
  build: BuildStage<S>;
  /** Moves the stage before each frame; a new one draws a resting stage again. */
  pose: (stage: S, secondsSinceLast: number) => void;
}

export function StageCanvas<S extends Stage>({
  lens,
  build,
  pose,
  isRunning,
  onDrawn,
  onFailed,
}: StageProps<S> & StageCanvasProps) {
  const [view, setView] = useState<View | null>(null);
  const [size, setSize] = useState<LayoutRectangle | null>(null);
  const stage = useRef<S>(null);

  const giveUp = useCallback(
    (error: unknown) => {
      // The user just keeps the flat picture: only the log tells.
      console.warn('The 3D view gives up:', error);
      onFailed();
    },
    [onFailed],
  );
  const onSurface = useCallback(
    (surface: GlSurface) => {
      try {
        setView(openView(surface, lens));
      } catch (error) {
        giveUp(error);
      }
    },
    [lens, giveUp],
  );
  useEffect(() => {
    if (!view) return undefined;
    const { domElement } = view.gl;
    domElement.addEventListener('webglcontextlost', onFailed);
    return () => {
      domElement.removeEventListener('webglcontextlost', onFailed);
      view.close();
      onDrawn(false);
    };
  }, [view, onDrawn, onFailed]);

  useLayoutEffect(() => {
    if (!view) return undefined;
    try {
      const built = setUp(view.gl, view.scene, build);
      stage.current = built.stage;
      return built.takeDown;
    } catch (error) {
      giveUp(error);
      return undefined;
    }
  }, [view, build, giveUp]);

  useLayoutEffect(() => {
    if (!view || !size) return;
    view.resize(size.width, size.height);
    stage.current?.aim(view.camera, size.width / size.height);
  }, [view, build, size]);

  useLayoutEffect(() => {
    if (!view || !size) return undefined;
    let lastAt: number | undefined;
    let frame = requestAnimationFrame(function draw(now) {
      if (isRunning) frame = requestAnimationFrame(draw);
      if (!stage.current) return;
      try {
        pose(stage.current, (now - (lastAt ?? now)) / 1000);
        view.draw();
        onDrawn(true);
      } catch (error) {
        giveUp(error);
      }
      lastAt = now;
    });
    return () => cancelAnimationFrame(frame);
  }, [view, build, size, pose, isRunning, onDrawn, giveUp]);

  return (
    <Box
      style={styles.box}
      onLayout={({ nativeEvent: { layout } }) => {
        // A covered canvas may have no size.
        if (layout.width > 0 && layout.height > 0) setSize(layout);
      }}
    >
      {size && <GlCanvas onSurface={onSurface} />}
    </Box>
  );
}

const styles = StyleSheet.create({ box: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
