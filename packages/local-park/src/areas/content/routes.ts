import { CONTENT_PATHS } from '@tavo/contract/content';
import { LOOK_PATHS } from '@tavo/contract/look';
import { closed, EmptyRecord } from '@tavo/contract/schemas/common';
import { PublicContentList, PublicContentQuery } from '@tavo/contract/schemas/content';
import { PublicLook } from '@tavo/contract/schemas/look';
import { isLive, toPublicContent } from '@tavo/domain/content';
import { toPublicLook } from '@tavo/domain/look';
import { Type } from 'typebox';
import { sessionOf } from '../../server/guard';
import { found } from '../../server/refusal';
import { pattern } from '../../server/pattern';
import type { Routes } from '../../area';
import { publicationOf } from './publishing';
import { look, photos, publications, relocationPhotos } from './records';

const IdParams = closed({ id: Type.String() });
type ById = { Params: { id: string } };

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

export const lookRoutes: Routes = (app, park) => {
  app.get(LOOK_PATHS.public, { schema: { response: { 200: PublicLook } } }, async () => ({
    ...toPublicLook(look(park)),
    parkPhone: park.phone,
  }));
};

export const mediaRoutes: Routes = (app, park) => {
  const outsideContract = { config: { outsideContract: true } };

  // No token: image components ask by address alone.
  app.get<ById>(pattern(CONTENT_PATHS.media(':id')), outsideContract, async ({ params }, reply) => {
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
      sessionOf(park, request);
      const { contentType, data } = found(relocationPhotos(park).get(request.params.id));
      return reply.type(contentType).header('cache-control', 'private, no-store').send(data);
    },
  );
};
