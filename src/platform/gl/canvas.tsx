import { Canvas } from '@react-three/fiber/native';
import type { GlCanvasProps } from './canvas.types';

export function GlCanvas(props: GlCanvasProps) {
  return <Canvas {...props} pointerEvents="none" />;
}
