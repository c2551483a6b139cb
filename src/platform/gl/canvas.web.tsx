import { useCallback } from 'react';
import type { GlCanvasProps } from './canvas.types';

const SHARPEST = 2;

/** A see-through canvas that takes no touches; three gives it its size. */
export function GlCanvas({ onSurface }: GlCanvasProps) {
  const ref = useCallback(
    (canvas: HTMLCanvasElement | null) => {
      const pixelRatio = Math.min(window.devicePixelRatio, SHARPEST);
      if (canvas) onSurface({ canvas, pixelRatio, present() {} });
    },
    [onSurface],
  );
  return <canvas ref={ref} style={{ display: 'block', pointerEvents: 'none' }} />;
}
