/*
 * Serves the park's content to signed-in accounts, and its public look and photos to anybody. The
 * list is filtered by the park's clock at each request, so an item appears or disappears without a
 * write here. The view and click routes add the account to sets on the publication, and the list
 * reads the view set back as the viewed mark. Unknown publications and photos are refused with
 * 404.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import { LOOK_PATHS } from '@tavo/contract/look';
import { closed, EmptyRecord } from '@tavo/contract/schemas/common';
import { PublicContentList, PublicContentQuery } from '@tavo/contract/schemas/content';
import { PublicLook } from '@tavo/contract/schemas/look';
import { isLive, toPublicContent } from '@tavo/domain/content';
import { toPublicLook } from '@tavo/domain/look';
import { Type } from 'typebox';
import { sessionOf } from '../accounts/guard';
import type { Park } from '../park';
import { Refusal } from '../refusal';
import { pattern } from '../routes';
import type { Area } from '../server';

const IdParams = closed({ id: Type.String() });

export const content: Area = (app, park) => {
  app.get(
    CONTENT_PATHS.live,
    { schema: { querystring: PublicContentQuery, response: { 200: PublicContentList } } },
    async (request) => {
      const { account } = sessionOf(park, request);
      // News of a move is left out unless the query asks for it with exactly '1'.
      const withNews = request.query.announcements === '1';
      return park.publications
        .filter((item) => isLive(item, park.clock.now()) && (withNews || !item.relocation))
        .map((item) => ({ ...toPublicContent(item), viewed: item.viewedBy.has(account.id) }));
    },
  );

  // Both routes do the same work; the second element names the set that receives the account.
  for (const [path, reached] of [
    [CONTENT_PATHS.view(':id'), 'viewedBy'],
    [CONTENT_PATHS.cta(':id'), 'clickedBy'],
  ] as const) {
    app.post(
      pattern(path),
      { schema: { params: IdParams, body: EmptyRecord, response: { 200: EmptyRecord } } },
      async (request) => {
        const { account } = sessionOf(park, request);
        // The sets hold account ids, so a repeated report of the same view or click changes
        // nothing.
        publicationOf(park, request.params.id)[reached].add(account.id);
        return {};
      },
    );
  }
};

function publicationOf(park: Park, id: string) {
  const found = park.publications.find((item) => item.id === id);
  if (!found) throw new Refusal(404, 'not_found');
  return found;
}

export const look: Area = (app, park) => {
  app.get(LOOK_PATHS.public, { schema: { response: { 200: PublicLook } } }, async () => ({
    ...toPublicLook(park.look),
    parkPhone: park.phone,
  }));
};

/** Photos need no token: image components ask for them by address alone. */
export const media: Area = (app, park) => {
  // The answer is raw image bytes, so the route has no response schema and is marked as outside
  // the contract.
  app.get<{ Params: { id: string } }>(
    pattern(CONTENT_PATHS.media(':id')),
    { config: { outsideContract: true } },
    async ({ params }, reply) => {
      const photo = park.photos.get(params.id);
      if (!photo) throw new Refusal(404, 'not_found');
      // Caches may keep the photo for 31536000 seconds, which is 365 days, without asking again,
      // so an id has to go on meaning the same bytes.
      return reply
        .type(photo.contentType)
        .header('cache-control', 'public, max-age=31536000, immutable')
        .send(photo.data);
    },
  );
};
