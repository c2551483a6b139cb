import { Canvas } from '@react-three/fiber';
import type { GlCanvasProps } from './canvas.types';

/** Its own size, not what is left of it in a parent that is scaled. */
const resize = { offsetSize: true, scroll: false };

export function GlCanvas(props: GlCanvasProps) {
  return <Canvas {...props} resize={resize} style={{ pointerEvents: 'none' }} />;
}
