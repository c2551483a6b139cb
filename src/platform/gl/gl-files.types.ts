import type { Texture } from 'three';

/** The built-in files of a 3D scene, by the number that the bundler gives them. */
export interface GlFiles {
  bytes(asset: number): Promise<ArrayBuffer>;
  texture(asset: number): Promise<Texture>;
}
