import { type RootState, useFrame, useThree } from '@react-three/fiber';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GlCanvas } from '@/platform/gl/canvas';
import type { GlCanvasProps } from '@/platform/gl/canvas.types';
import { CrashBoundary } from '@/ui/screens/crash-boundary';

export interface CanvasReports {
  /** True with the first frame, false when the canvas goes. */
  onDrawn: (isDrawn: boolean) => void;
  /** There is no GL context, or it is lost, or the scene can't be drawn. */
  onFailed: () => void;
}

export interface StageCanvasProps extends CanvasReports {
  /** Draws frame after frame; otherwise one only when it is new or resized. */
  isRunning: boolean;
}

const AFTER_THE_SCENE = 1;

export function StageCanvas({
  isRunning,
  onDrawn,
  onFailed,
  camera,
  children,
}: StageCanvasProps & Pick<GlCanvasProps, 'camera' | 'children'>) {
  const frameloop = isRunning ? 'always' : 'demand';
  const [root, setRoot] = useState<RootState | null>(null);
  // A covered canvas may have no size, and then it doesn't read its properties.
  useEffect(() => root?.setFrameloop(frameloop), [root, frameloop]);
  useEffect(() => () => onDrawn(false), [onDrawn]);

  return (
    <View style={styles.box}>
      <CrashBoundary Notice={() => <Crashed onFailed={onFailed} />}>
        <GlCanvas camera={camera} frameloop={frameloop} onCreated={setRoot}>
          {children}
          <Painter onDrawn={onDrawn} onFailed={onFailed} />
        </GlCanvas>
      </CrashBoundary>
    </View>
  );
}

/** Draws in the canvas's place, to know whether that went well. */
function Painter({ onDrawn, onFailed }: CanvasReports) {
  const surface = useThree(({ gl }) => gl.domElement);
  const hasDrawn = useRef(false);

  useEffect(() => {
    surface.addEventListener('webglcontextlost', onFailed);
    return () => surface.removeEventListener('webglcontextlost', onFailed);
  }, [surface, onFailed]);

  useFrame(({ gl, scene, camera }) => {
    try {
      gl.render(scene, camera);
      if (!hasDrawn.current) onDrawn(true);
      hasDrawn.current = true;
    } catch {
      onFailed();
    }
  }, AFTER_THE_SCENE);
  return null;
}

function Crashed({ onFailed }: Pick<CanvasReports, 'onFailed'>) {
  useEffect(onFailed, [onFailed]);
  return null;
}

const styles = StyleSheet.create({ box: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
