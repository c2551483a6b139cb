import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';
import { Texture } from 'three';
import type { GlFiles } from './gl-files.types';

/** On the disk: a release keeps its assets among Android's resources, which neither reader opens. */
async function fileOf(asset: number) {
  const { name, type, hash, uri, width, height } = Asset.fromModule(asset);
  // Asked anew: the record that we got takes a picture among the resources for a file.
  const { localUri } = await new Asset({ name, type, hash, uri }).downloadAsync();
  if (localUri === null) throw new Error(`${name}.${type} has no file`);
  return { localUri, width, height };
}

export const glFiles: GlFiles = {
  bytes: async (asset) => new File((await fileOf(asset)).localUri).arrayBuffer(),

  async texture(asset) {
    const { localUri, width, height } = await fileOf(asset);
    // expo-gl takes the file's address for pixels; three hands it on if it believes in raw data.
    const texture = new Texture({ data: { localUri }, width, height });
    texture.needsUpdate = true;
    return Object.assign(texture, { isDataTexture: true });
  },
};
