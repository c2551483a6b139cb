import { CONTENT_PATHS } from '@tavo/contract/content';
import { LOOK_PATHS } from '@tavo/contract/look';
import { closed, EmptyRecord } from '@tavo/contract/schemas/common';
import { PublicContentList, PublicContentQuery } from '@tavo/contract/schemas/content';
import { PublicLook } from '@tavo/contract/schemas/look';
import { isLive, toPublicContent } from '@tavo/domain/content';
import { toPublicLook } from '@tavo/domain/look';
import { Type } from 'typebox';
import { sessionOf } from '../../server/guard';
import type { Park } from '../../park';
import { Refusal } from '../../server/refusal';
import { pattern } from '../../server/pattern';
import type { Routes } from '../../area';
import { look, photos, publications } from './records';

const IdParams = closed({ id: Type.String() });

export const contentRoutes: Routes = (app, park) => {
  app.get(
    CONTENT_PATHS.live,
    { schema: { querystring: PublicContentQuery, response: { 200: PublicContentList } } },
    async (request) => {
      const { account } = sessionOf(park, request);
      const withNews = request.query.announcements === '1';
      return publications(park)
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
        publicationOf(park, request.params.id)[reached].add(account.id);
        return {};
      },
    );
  }
};

function publicationOf(park: Park, id: string) {
  const found = publications(park).find((item) => item.id === id);
  if (!found) throw new Refusal(404, 'not_found');
  return found;
}

export const lookRoutes: Routes = (app, park) => {
  app.get(LOOK_PATHS.public, { schema: { response: { 200: PublicLook } } }, async () => ({
    ...toPublicLook(look(park)),
    parkPhone: park.phone,
  }));
};

/** Photos need no token: image components ask for them by address alone. */
export const mediaRoutes: Routes = (app, park) => {
  app.get<{ Params: { id: string } }>(
    pattern(CONTENT_PATHS.media(':id')),
    { config: { outsideContract: true } },
    async ({ params }, reply) => {
      const photo = photos(park).get(params.id);
      if (!photo) throw new Refusal(404, 'not_found');
      return reply
        .type(photo.contentType)
        .header('cache-control', 'public, max-age=31536000, immutable')
        .send(photo.data);
    },
  );
};
