/*
 * Checks the mesh decoder on small files built in memory: one good file whose numbers can be
 * worked out by hand, and a series of broken ones, each with the reason it must be refused for.
 */
import { expect, it } from 'vitest';
import { decodeBikeMesh } from './bike-mesh';

const HEADER = { v: 2, i: 1, pscale: [1, 0.5, 2], pmin: [-1, 0, 5], umin: [0, 2], umax: [1, 4] };

/** Two vertices; an odd header leaves every section unaligned. */
function fileOf(header: unknown, index = 1): ArrayBuffer {
  const text = typeof header === 'string' ? header : JSON.stringify(header);
  // At least one zero is added and the total comes out odd: 10 characters become 11, and 11 become
  // 13.
  const head = Buffer.from(text.padEnd(text.length + 1 + (text.length % 2), '\0'));
  const sections = [
    Uint32Array.of(head.length),
    Uint8Array.from(head),
    Int16Array.of(-32767, -32767, -32768, 32767, 0, -32766),
    Int8Array.of(0, 0, 0, -128, 0, 0),
    Uint16Array.of(0, 0, 65535, 65535),
    Uint32Array.of(index),
  ];
  return Uint8Array.from(sections.flatMap(({ buffer }) => [...new Uint8Array(buffer)])).buffer;
}

// With `pmin` -1, 0, 5 and `pscale` 1, 0.5, 2, a stored 0 on the second axis gives 32767 × 0.5 =
// 16383.5. The stored -32768 lies one step below `pmin`: 5 - 2 = 3. An all-zero normal stays zero.
it('turns the stored steps back into points, normals and texture coordinates', () => {
  expect(decodeBikeMesh(fileOf({ ...HEADER, more: true }))).toEqual({
    positions: Float32Array.of(-1, 0, 3, 65533, 16383.5, 7),
    normals: Float32Array.of(0, 0, 0, -1, 0, 0),
    uvs: Float32Array.of(0, 2, 1, 4),
    indices: Uint32Array.of(1),
  });
});

// Eight zero bytes give a header length of 0, a zero inside the JSON isn't padding, and index 2 is
// already too high for two vertices.
it.each([
  ['слишком короткий', new ArrayBuffer(7)],
  ['битый заголовок', new ArrayBuffer(8)],
  ['битый заголовок', fileOf(HEADER).slice(0, 20)],
  ['не JSON', fileOf('{\0}')],
  ['неожиданный формат', fileOf(null)],
  ['неожиданный формат', fileOf({ ...HEADER, v: 1.5 })],
  ['неожиданный формат', fileOf({ ...HEADER, pscale: [1, 1] })],
  ['обрезан', fileOf(HEADER).slice(0, -1)],
  ['вне модели', fileOf(HEADER, 2)],
])('refuses a file: %s', (reason, file) => {
  expect(() => decodeBikeMesh(file)).toThrow(reason);
});
