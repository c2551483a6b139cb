import { API_URL } from '@/config';
import { binaryFetch } from '@/platform/http/binary-fetch';
import type { BinaryAnswer } from '@/platform/http/binary-fetch.types';
import { ApiError } from './api-error';

export interface PrivateRequestOptions {
  accessToken: string;
  /** The code of the `ApiError` for an answer other than 2xx. */
  failureCode: (status: number) => string;
  /** Sent by POST. */
  raw?: { data: Uint8Array<ArrayBuffer>; contentType: string };
  /** The caller bounds the wait: photos take longer than records. */
  signal: AbortSignal;
}

/**
 * Sends or asks for bytes that only the signed-in may see: no redirect is followed and nothing is
 * cached. A failure of the transport is passed on as it is, and `networkStatus` doesn't hear of it.
 */
export async function privateRequest(
  path: string,
  { accessToken, failureCode, raw, signal }: PrivateRequestOptions,
): Promise<BinaryAnswer> {
  // Anything else after the address could take the token to another host.
  if (API_URL === '' || !/^\/(?!\/)/.test(path)) throw new ApiError(0, 'no_server');
  const answer = await binaryFetch(API_URL + path, {
    method: raw ? 'POST' : 'GET',
    headers: {
      authorization: `Bearer ${accessToken}`,
      ...(raw && { 'content-type': raw.contentType }),
    },
    body: raw?.data,
    signal,
  });
  if (!answer.ok) throw new ApiError(answer.status, failureCode(answer.status));
  if (raw && !(await isFromPark(answer))) throw new ApiError(0, 'network');
  return answer;
}

/** A network's login page answers a sent photo with a 200, too. Who loads one asks for its type. */
async function isFromPark({ mediaType, bytes }: BinaryAnswer): Promise<boolean> {
  return mediaType === 'application/json' || (await bytes()).length === 0;
}
