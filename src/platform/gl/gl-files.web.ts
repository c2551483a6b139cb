import { Texture } from 'three';
import type { GlFiles } from './gl-files.types';

/** Here the bundler gives a record for a picture, and the address itself for other files. */
function addressOf(asset: number): string {
  const file = asset as unknown as string | { uri: string };
  return typeof file === 'string' ? file : file.uri;
}

export const glFiles: GlFiles = {
  async bytes(asset) {
    const answer = await fetch(addressOf(asset));
    if (!answer.ok) throw new Error(`${answer.url}: ${answer.status}`);
    return answer.arrayBuffer();
  },

  async texture(asset) {
    const image = new Image();
    image.src = addressOf(asset);
    await image.decode();
    const texture = new Texture(image);
    texture.needsUpdate = true;
    return texture;
  },
};
