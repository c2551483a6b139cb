/*
 * Sends pictures to a test route and checks which status answers each kind of bad upload. The
 * route's limit is the exact size of the sample, so one more byte goes over it.
 */
import { readFileSync } from 'node:fs';
import { closed, Count } from '@tavo/contract/schemas/common';
import { expect, it } from 'vitest';
import type { Routes } from '../area';
import { openTestPark } from '../test-park';
import { ImageBody, imageOf } from './images';

/**
 * The path is relative to the working directory, so the tests must run from the folder that holds
 * `assets`.
 */
const WEBP = readFileSync('assets/stories/tavo-bike-side-thumb.webp');

const upload: Routes = (app) =>
  app.post(
    '/photos',
    {
      bodyLimit: WEBP.length,
      schema: { body: ImageBody, response: { 200: closed({ bytes: Count }) } },
    },
    async (request) => ({ bytes: imageOf(request, ['image/webp', 'image/jpeg']).data.length }),
  );

// The size is checked before the handler runs, then the declared type, then the bytes: WebP bytes
// sent as PNG stop at 415, while the same bytes sent as JPEG pass the type check and fail with
// 400.
it.each([
  ['a picture at the limit', WEBP, 'image/webp', 200, { bytes: WEBP.length }],
  ['a byte more', Buffer.concat([WEBP, Buffer.of(0)]), 'image/webp', 413, { error: 'too_large' }],
  ['a type not asked for', WEBP, 'image/png', 415, { error: 'unsupported_media_type' }],
  ['a picture of another type than it says', WEBP, 'image/jpeg', 400, { error: 'invalid_image' }],
  ['no picture', Buffer.from('hello'), 'image/jpeg', 400, { error: 'invalid_image' }],
])('answers the upload of %s', async (_name, bytes, type, status, body) => {
  const { as } = await openTestPark({ areas: [{ routes: [upload] }] });
  expect(await as('9130000002')('POST', '/photos', bytes, type)).toMatchObject({ status, body });
});
