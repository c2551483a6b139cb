/*
 * Cuts a patch out of the bike's surface and turns it into a mesh that shows a print. The decal's
 * position, normal, size and depth become a box. Triangles out of reach or turned away are dropped
 * first, and the box then cuts the rest into a new geometry. That geometry goes to the second
 * step, which adds texture and material.
 */
import {
  BufferGeometry,
  Euler,
  Matrix4,
  Mesh,
  MeshStandardMaterial,
  type Texture,
  Vector3,
} from 'three';
import { DecalGeometry } from 'three/addons/geometries/DecalGeometry.js';
import type { Decal } from '../bike-models';

const UP = new Vector3(0, 1, 0);

/** The part of the bike's skin that a sticker covers. */
export function cutSticker(bike: BufferGeometry, decal: Decal): BufferGeometry {
  const position = new Vector3(...decal.position);
  const normal = new Vector3(...decal.normal).normalize();
  const size = new Vector3(...decal.size, decal.depth);
  // Looking from a point out along the normal back to the centre makes the local z axis the
  // normal, so `depth` runs into the surface.
  const lookAt = new Matrix4().lookAt(position.clone().add(normal), position, UP);
  // Half the box's diagonal reaches its corners however it is turned: 3 by 4 by 12 gives 13 / 2 =
  // 6.5.
  const target = new Mesh(facingPart(bike, position, normal, size.length() / 2));
  return new DecalGeometry(target, position, new Euler().setFromRotationMatrix(lookAt), size);
}

export function createSticker(shape: BufferGeometry, texture: Texture) {
  const sticker = new Mesh(
    shape,
    new MeshStandardMaterial({
      map: texture,
      transparent: true,
      depthWrite: false,
      polygonOffset: true,
      polygonOffsetFactor: -4,
      polygonOffsetUnits: -4,
      roughness: 0.55,
      metalness: 0,
    }),
  );
  // The sticker lies exactly on the skin, so it is drawn later and pulled forward by the polygon
  // offset; otherwise the two surfaces would flicker.
  sticker.renderOrder = 1;
  return sticker;
}

/**
 * The triangles within reach that face the sticker. Cutting makes three objects of every corner
 * that it is given, too many for a phone; and the back of a plate would show the print mirrored.
 */
function facingPart(bike: BufferGeometry, centre: Vector3, facing: Vector3, reach: number) {
  // The geometry must have an index and normals, with three tightly packed numbers to a corner.
  const [position, normal] = [bike.getAttribute('position'), bike.getAttribute('normal')];
  const [points, normals, index] = [position.array, normal.array, bike.getIndex()!.array];
  const middle = centre.toArray();

  // Compares bounding boxes axis by axis, so it may keep a triangle that misses the sticker but
  // drops none that touches it.
  function isNear(a: number, b: number, c: number) {
    for (let k = 0; k < 3; k += 1) {
      if (Math.min(points[a + k]!, points[b + k]!, points[c + k]!) > middle[k]! + reach)
        return false;
      if (Math.max(points[a + k]!, points[b + k]!, points[c + k]!) < middle[k]! - reach)
        return false;
    }
    return true;
  }
  const faces = (at: number) =>
    normals[at]! * facing.x + normals[at + 1]! * facing.y + normals[at + 2]! * facing.z;

  const kept: number[] = [];
  for (let i = 0; i + 2 < index.length; i += 3) {
    const a = index[i]! * 3;
    const b = index[i + 1]! * 3;
    const c = index[i + 2]! * 3;
    if (isNear(a, b, c) && faces(a) + faces(b) + faces(c) > 0) kept.push(a / 3, b / 3, c / 3);
  }
  // Shares the bike's attributes and replaces just the index, so the corner numbers stay valid and
  // the arrays must not be changed here.
  return new BufferGeometry()
    .setAttribute('position', position)
    .setAttribute('normal', normal)
    .setIndex(kept);
}
