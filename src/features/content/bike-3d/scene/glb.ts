import { BufferAttribute, BufferGeometry } from 'three';
import { asciiFrom } from '../bike-mesh';

interface Gltf {
  meshes: { primitives: { attributes: { POSITION: number; NORMAL: number }; indices: number }[] }[];
  accessors: { bufferView: number; componentType: number; type: string }[];
  bufferViews: { byteOffset: number; byteLength: number }[];
}

const NUMBERS: Record<number, typeof Uint16Array | typeof Uint32Array | typeof Float32Array> = {
  5123: Uint16Array,
  5125: Uint32Array,
  5126: Float32Array,
};

/**
 * The shape in a GLB file that holds a single one, as `npm run assets:3d` writes it. three's own
 * loader reads any file, for 150 KB more in the phone's bundle.
 */
export function readGlb(bytes: ArrayBuffer): BufferGeometry {
  const textLength = new DataView(bytes).getUint32(12, true);
  const gltf = JSON.parse(asciiFrom(new Uint8Array(bytes, 20, textLength))) as Gltf;
  const numbersAt = 20 + textLength + 8;

  function attribute(accessor: number) {
    const { bufferView, componentType, type } = gltf.accessors[accessor]!;
    const { byteOffset, byteLength } = gltf.bufferViews[bufferView]!;
    const from = numbersAt + byteOffset;
    const numbers = new NUMBERS[componentType]!(bytes.slice(from, from + byteLength));
    return new BufferAttribute(numbers, type === 'VEC3' ? 3 : 1);
  }
  const { attributes, indices } = gltf.meshes[0]!.primitives[0]!;
  return new BufferGeometry()
    .setAttribute('position', attribute(attributes.POSITION))
    .setAttribute('normal', attribute(attributes.NORMAL))
    .setIndex(attribute(indices));
}
