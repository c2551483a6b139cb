import { type ExpoWebGLRenderingContext, GLView } from 'expo-gl';
import { PixelRatio, StyleSheet } from 'react-native';
import type { GlCanvasProps, GlSurface } from './canvas.types';
import './finalization-registry';

export function GlCanvas({ onSurface }: GlCanvasProps) {
  return (
    <GLView
      pointerEvents="none"
      style={StyleSheet.absoluteFill}
      onContextCreate={(gl) => onSurface(surfaceOf(gl as ExpoWebGLRenderingContext))}
    />
  );
}

function surfaceOf(gl: ExpoWebGLRenderingContext): GlSurface {
  // As much of a canvas as three's renderer touches.
  const canvas = {
    width: gl.drawingBufferWidth,
    height: gl.drawingBufferHeight,
    style: {},
    // Whatever kind of context is asked for, it gets the one that exists.
    getContext: () => gl,
    addEventListener() {},
    removeEventListener() {},
  };
  return {
    canvas: canvas as unknown as HTMLCanvasElement,
    pixelRatio: PixelRatio.get(),
    // expo-gl shows a frame only after this call.
    present: () => gl.endFrameEXP(),
  };
}
