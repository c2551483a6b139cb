/*
 * Posts a prepared photo and turns the answer into ids and sizes or into an error.
 * `uploadPhotoFile` does the sending and reduces the reply to a status and a text;
 * `parseUploadResponse` judges these without a network, so it can be tested alone.
 */
import type { MediaUploaded } from '@tavo/contract/schemas/content';
import { binaryFetch } from '@/platform/http/binary-fetch';
import { apiErrorFrom } from '../http/api-error';
import { withTimeLimit } from '../http/time-limit';
import { quietly } from '../quietly';
import { recordOf } from '../records';
import type { PreparedPhoto } from './create-photos';
import { PhotoProblem } from './photo-problem';

export const UPLOAD_TIMEOUT_MS = 60_000;

/** Fails with a `PhotoProblem`, or with an `ApiError` where the user, not the file, is refused. */
export async function uploadPhotoFile(
  { url, accessToken }: { url: string; accessToken: string },
  { bytes, mime }: PreparedPhoto,
): Promise<MediaUploaded> {
  // Whatever is thrown in here ends as null, and so as `network`.
  const reply = await quietly(() =>
    withTimeLimit(UPLOAD_TIMEOUT_MS, async (signal) => {
      const answer = await binaryFetch(url, {
        method: 'POST',
        headers: {
          accept: 'application/json',
          authorization: `Bearer ${accessToken}`,
          'content-type': mime,
        },
        body: bytes,
        signal,
      });
      // The body is read within the time limit, since it can stall after the status has come.
      return { status: answer.status, body: new TextDecoder().decode(await answer.bytes()) };
    }),
  );
  if (reply === null) throw new PhotoProblem('network');
  return parseUploadResponse(reply.status, reply.body);
}

export function parseUploadResponse(status: number, text: string): MediaUploaded {
  const body = parsed(text);
  if (status >= 200 && status < 300) {
    const { id, width, height } = recordOf(body);
    // A success without a usable id is no success: nothing could refer to the photo.
    if (typeof id === 'string' && id && typeof width === 'number' && typeof height === 'number') {
      return { id, width, height };
    }
    throw new PhotoProblem('server');
  }

  const refusal = apiErrorFrom(status, body);
  // Thrown as they are, so the caller still has the status and any wait.
  if ([401, 403, 429].includes(status)) throw refusal;
  if (status === 413) throw new PhotoProblem('too_big');
  const isNoPicture =
    status === 415 || ['invalid_image', 'unsupported_media_type'].includes(refusal.code);
  throw new PhotoProblem(isNoPicture ? 'bad_file' : 'server');
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    // A page of HTML, say from a proxy, then reads as a body without fields.
    return null;
  }
}
