/*
 * Serves the staff side of content: listing, reading and counting views of publications, and
 * creating, changing, removing and restoring them. Each route first requires the publishContent
 * right through publisherOf. The three reads then answer directly from the park's records, while
 * the four writes pass their change as a callback to audited, which runs it, records it and
 * returns the staff view. The rules for a valid publication live in ./publishing, so the handlers
 * only choose the operation and the name of its audit action.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import { EmptyRecord } from '@tavo/contract/schemas/common';
import {
  AdminContent,
  AdminContentPage,
  AdminContentQuery,
  ContentBody,
  ContentStats,
  RestoreContentBody,
} from '@tavo/contract/schemas/content';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../area';
import { staffOf } from '../../server/guard';
import { pageOf } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { writeAudit } from '../../telling/audit';
import {
  changePublication,
  checkedInput,
  inShownOrder,
  publicationOf,
  publish,
  removePublication,
  restorePublication,
  staffViewOf,
} from './publishing';
import type { Publication } from './records';

const ONE = pattern(CONTENT_PATHS.staffOne(':id'));
const response = { 200: AdminContent };

export const staffContentRoutes: Routes = (app, park) => {
  const publisherOf = (request: FastifyRequest) => staffOf(park, request, 'publishContent');

  // The change comes as a callback so that the right is checked before anything is touched. If the
  // change throws, writeAudit is not reached, so refused requests leave no entry.
  function audited(request: FastifyRequest, action: string, change: () => Publication) {
    const member = publisherOf(request);
    const item = change();
    writeAudit(park, member, action, { details: { id: item.id, title: item.title } });
    return staffViewOf(park, item);
  }

  app.get(
    CONTENT_PATHS.staff,
    { schema: { querystring: AdminContentQuery, response: { 200: AdminContentPage } } },
    async (request) => {
      publisherOf(request);
      const { state, kind } = request.query;
      // Items become staff views before filtering because state is read from the view. A filter
      // that is absent lets everything through, and paging comes last so that it counts matching
      // items only.
      const items = inShownOrder(park)
        .map((item) => staffViewOf(park, item))
        .filter((item) => (!state || item.state === state) && (!kind || item.kind === kind));
      return pageOf(items, request.query);
    },
  );

  app.get(ONE, { schema: { params: IdParams, response } }, async (request) => {
    publisherOf(request);
    return staffViewOf(park, publicationOf(park, request.params.id));
  });

  app.get(
    pattern(CONTENT_PATHS.stats(':id')),
    { schema: { params: IdParams, response: { 200: ContentStats } } },
    async (request) => {
      publisherOf(request);
      const { id, viewedBy, clickedBy } = publicationOf(park, request.params.id);
      // This is the number of all riders at the time of the request, not of those who were
      // notified.
      const reached = park.accounts.riders().length;
      return { id, reached, viewed: viewedBy.size, ctaClicks: clickedBy.size };
    },
  );

  app.post(CONTENT_PATHS.staff, { schema: { body: ContentBody, response } }, async (request) =>
    audited(request, 'content.create', () => publish(park, checkedInput(park, request.body))),
  );

  app.patch(ONE, { schema: { params: IdParams, body: ContentBody, response } }, async (request) =>
    audited(request, 'content.update', () =>
      changePublication(park, request.params.id, request.body),
    ),
  );

  app.post(
    pattern(CONTENT_PATHS.remove(':id')),
    { schema: { params: IdParams, body: EmptyRecord, response } },
    async (request) =>
      audited(request, 'content.remove', () => removePublication(park, request.params.id)),
  );

  // A restoration is audited as content.update, so the action name alone does not tell it from an
  // edit.
  app.post(
    pattern(CONTENT_PATHS.restore(':id')),
    { schema: { params: IdParams, body: RestoreContentBody, response } },
    async (request) =>
      audited(request, 'content.update', () =>
        restorePublication(park, request.params.id, request.body.endsAt),
      ),
  );
};
