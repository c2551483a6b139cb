import type { RenderProps } from '@react-three/fiber';
import type { ReactNode } from 'react';

/** A see-through 3D canvas that fills its parent and takes no touches. */
export interface GlCanvasProps extends Pick<
  RenderProps<HTMLCanvasElement>,
  'frameloop' | 'onCreated'
> {
  camera: { fov: number; near: number; far: number };
  children: ReactNode;
}
