/** An engine takes only so many arguments in one call. */
const CHUNK_BYTES = 8192;

/** Bytes as an address that an image view shows without writing them anywhere. */
export function dataUrlOf(bytes: Uint8Array, mediaType: string): string {
  const chunks: string[] = [];
  for (let start = 0; start < bytes.length; start += CHUNK_BYTES) {
    chunks.push(
      Reflect.apply(String.fromCharCode, null, bytes.subarray(start, start + CHUNK_BYTES)),
    );
  }
  return `data:${mediaType};base64,${btoa(chunks.join(''))}`;
}
