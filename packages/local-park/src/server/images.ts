import type { FastifyInstance, FastifyRequest } from 'fastify';
import { imageSize } from 'image-size';
import { Type } from 'typebox';
import { Refusal } from './refusal';

export interface Photo {
  data: Buffer;
  contentType: string;
}

const FORMATS = { 'image/jpeg': 'jpg', 'image/png': 'png', 'image/webp': 'webp' } as const;
type ImageType = keyof typeof FORMATS;
const ALL_TYPES = Object.keys(FORMATS) as ImageType[];

/** The `body` of a call that takes a picture; the call's `bodyLimit` answers 413 above it. */
export const ImageBody = Type.Unknown();

export function acceptImages(app: FastifyInstance) {
  app.addContentTypeParser(
    /^(image\/|application\/octet-stream)/,
    { parseAs: 'buffer' },
    (_request, bytes, done) => done(null, bytes),
  );
}

/** The picture that a request carries: 415 for another type, 400 for bytes that aren't of it. */
export function imageOf(
  { body: data, headers }: FastifyRequest,
  types: readonly ImageType[] = ALL_TYPES,
): Photo & { width: number; height: number } {
  const contentType = types.find((type) => type === headers['content-type']);
  if (!contentType || !Buffer.isBuffer(data)) throw new Refusal(415, 'unsupported_media_type');
  const size = sizeOf(data);
  if (size?.type !== FORMATS[contentType]) throw new Refusal(400, 'invalid_image');
  return { data, contentType, width: size.width, height: size.height };
}

/** For a call that takes bare bytes, whatever type they are sent as: 415 unless they are a JPEG. */
export function jpegOf({ body }: FastifyRequest): Buffer {
  if (Buffer.isBuffer(body) && sizeOf(body)?.type === 'jpg') return body;
  throw new Refusal(415, 'unsupported_media_type');
}

function sizeOf(data: Buffer) {
  try {
    return imageSize(data);
  } catch {
    return null;
  }
}
