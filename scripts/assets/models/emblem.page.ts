import { ExtrudeGeometry, Mesh } from 'three';
import { GLTFExporter } from 'three/addons/exporters/GLTFExporter.js';
import { SVGLoader } from 'three/addons/loaders/SVGLoader.js';
import { mergeVertices, toCreasedNormals } from 'three/addons/utils/BufferGeometryUtils.js';
import { LOGO_XML } from '@/ui/brand/logo-art';

/** In the logo's units; its thinnest line is 22 wide. */
const DEPTH = 56;
const BEVEL = 6;

/** The logo with a body, as a GLB file. */
export default async function makeEmblem(): Promise<string> {
  const { paths } = new SVGLoader().parse(LOGO_XML.replaceAll('currentColor', '#fff'));
  const solid = new ExtrudeGeometry(
    paths.flatMap((path) => path.toShapes()),
    {
      depth: DEPTH,
      curveSegments: 8,
      bevelSegments: 1,
      bevelThickness: BEVEL,
      bevelSize: BEVEL,
      // Inwards, so that the outline stays the flat logo's.
      bevelOffset: -BEVEL,
    },
  );
  solid.deleteAttribute('uv').clearGroups();
  // In a drawing y points down.
  solid.rotateX(Math.PI).center();

  const emblem = new Mesh(mergeVertices(toCreasedNormals(solid, Math.PI / 6)));
  const file = await new GLTFExporter().parseAsync(emblem, { binary: true });
  const letters = Array.from(new Uint8Array(file as ArrayBuffer), (byte) =>
    String.fromCharCode(byte),
  );
  return `data:model/gltf-binary;base64,${btoa(letters.join(''))}`;
}
