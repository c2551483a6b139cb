/*
 * Serves content to signed-in accounts, records their views and clicks, and takes and returns
 * photos. Uploads need the right to publish and go to one of two shelves: ordinary photos are open
 * to anybody who has the id, those of a move need a session. A publication refers to a photo by
 * the id that its upload answered, so the upload comes first.
 */
import { randomUUID } from 'node:crypto';
import { CONTENT_PATHS, MEDIA_BYTES_MAX } from '@tavo/contract/content';
import { closed, EmptyRecord } from '@tavo/contract/schemas/common';
import {
  MediaUploaded,
  PublicContentList,
  PublicContentQuery,
} from '@tavo/contract/schemas/content';
import { isLive, toPublicContent } from '@tavo/domain/content';
import { Type } from 'typebox';
import { sessionOf, staffOf } from '../../server/guard';
import { ImageBody, imageOf } from '../../server/images';
import { found } from '../../server/refusal';
import { pattern } from '../../server/pattern';
import { writeAudit } from '../../telling/audit';
import type { Routes } from '../../area';
import { inShownOrder, publicationOf } from './publishing';
import { photos, relocationPhotos } from './records';

const IdParams = closed({ id: Type.String() });
type ById = { Params: { id: string } };

export const contentRoutes: Routes = (app, park) => {
  app.get(
    CONTENT_PATHS.live,
    { schema: { querystring: PublicContentQuery, response: { 200: PublicContentList } } },
    async (request) => {
      const { account } = sessionOf(park, request);
      const withNews = request.query.announcements === '1';
      // Filtering keeps the order, so pinned items stay in front. News of a move is included just
      // when the query says '1'.
      return inShownOrder(park)
        .filter((item) => isLive(item, park.clock.now()) && (withNews || !item.relocation))
        .map((item) => ({ ...toPublicContent(item), viewed: item.viewedBy.has(account.id) }));
    },
  );

  for (const [path, reached] of [
    [CONTENT_PATHS.view(':id'), 'viewedBy'],
    [CONTENT_PATHS.cta(':id'), 'clickedBy'],
  ] as const) {
    app.post(
      pattern(path),
      { schema: { params: IdParams, body: EmptyRecord, response: { 200: EmptyRecord } } },
      async (request) => {
        const { account } = sessionOf(park, request);
        // An unknown id is refused before anything is added; a repeated report leaves the set as
        // it was.
        publicationOf(park, request.params.id)[reached].add(account.id);
        return {};
      },
    );
  }
};

export const mediaRoutes: Routes = (app, park) => {
  const outsideContract = { config: { outsideContract: true } };

  // Each path is paired with the accessor of its shelf; the two uploads are otherwise alike.
  for (const [path, shelf] of [
    [CONTENT_PATHS.upload, photos],
    [CONTENT_PATHS.relocationUpload, relocationPhotos],
  ] as const) {
    app.post(
      path,
      { bodyLimit: MEDIA_BYTES_MAX, schema: { body: ImageBody, response: { 200: MediaUploaded } } },
      async (request) => {
        // The permission is checked before the image is read from the request and stored.
        const member = staffOf(park, request, 'publishContent');
        // The size goes back to the uploader and isn't kept with the photo.
        const { width, height, ...photo } = imageOf(request);
        const id = randomUUID();
        shelf(park).set(id, photo);
        writeAudit(park, member, 'media.upload', { details: { id } });
        return { id, width, height };
      },
    );
  }

  // No token: image components ask by address alone.
  app.get<ById>(pattern(CONTENT_PATHS.media(':id')), outsideContract, async ({ params }, reply) => {
    // A long, immutable cache life fits here because each upload gets a new random id: a changed
    // picture has a new address.
    const { contentType, data } = found(photos(park).get(params.id));
    return reply
      .type(contentType)
      .header('cache-control', 'public, max-age=31536000, immutable')
      .send(data);
  });

  app.get<ById>(
    pattern(CONTENT_PATHS.relocationMedia(':id')),
    outsideContract,
    async (request, reply) => {
      // The session is checked before the lookup, so a caller without one gets the same refusal
      // for a known and an unknown id.
      sessionOf(park, request);
      const { contentType, data } = found(relocationPhotos(park).get(request.params.id));
      // A shared or stored copy would be served without the session check, so caches are told to
      // keep none.
      return reply.type(contentType).header('cache-control', 'private, no-store').send(data);
    },
  );
};
