import type { BinaryAnswer } from './binary-fetch.types';

type Fetched = Pick<Response, 'ok' | 'status' | 'headers' | 'arrayBuffer'>;

export function binaryAnswerOf(response: Fetched): BinaryAnswer {
  const { ok, status, headers } = response;
  const [type = ''] = (headers.get('content-type') ?? '').split(';');
  return {
    ok,
    status,
    mediaType: type.trim().toLowerCase(),
    async bytes() {
      const bytes = new Uint8Array(await response.arrayBuffer());
      // Expo's `fetch` takes a body that broke off for whole. A packed one is longer than announced.
      if (bytes.length < Number(headers.get('content-length'))) {
        throw new Error('the body broke off');
      }
      return bytes;
    },
  };
}
