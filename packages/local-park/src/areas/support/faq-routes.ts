/*
 * Lets everybody who is signed in read the support FAQ, and lets the agent add, reorder, edit and
 * delete its items. The whole list is one array on the desk, and its order there is the order
 * shown. Each write goes through `change`, which checks the agent, stores the array that the
 * callback returns, tells of the desk and answers with the full new list.
 */
import { randomUUID } from 'node:crypto';
import {
  FaqList,
  FaqOrderRequest,
  FaqUpsertRequest,
  SupportIdParams,
} from '@tavo/contract/schemas/support';
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { FAQ_MAX_ITEMS } from '@tavo/domain/support-hours';
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../area';
import { sessionOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { Refusal } from '../../server/refusal';
import { agentOf, desk, tellOfDesk } from './desk';

type Faq = ReturnType<typeof desk>['faq'];

const response = { 200: FaqList };
/**
 * Answers a request that was made from a list which has changed since; the caller has to load the
 * list again.
 */
const stale = () => new Refusal(409, 'stale');

function itemIn(faq: Faq, id: string) {
  const item = faq.find((one) => one.id === id);
  if (!item) throw stale();
  return item;
}

export const faqRoutes: Routes = (app, park) => {
  // The position is the index at the time of reading and is not stored, so a delete or a reorder
  // needs no renumbering.
  const list = () => ({ items: desk(park).faq.map((item, position) => ({ ...item, position })) });

  // A callback refuses by throwing; the assignment and the telling are then skipped, and the list
  // stays as it was.
  function change(request: FastifyRequest, changed: (faq: Faq) => Faq) {
    agentOf(park, request);
    desk(park).faq = changed(desk(park).faq);
    tellOfDesk(park);
    return list();
  }

  app.get(SUPPORT_PATHS.faq, { schema: { response } }, async (request) => {
    sessionOf(park, request);
    return list();
  });

  app.post(SUPPORT_PATHS.faq, { schema: { body: FaqUpsertRequest, response } }, async (request) =>
    change(request, (faq) => {
      if (faq.length >= FAQ_MAX_ITEMS) throw new Refusal(409, 'too_many');
      return [...faq, { id: randomUUID(), ...request.body }];
    }),
  );

  app.put(
    SUPPORT_PATHS.faqOrder,
    { schema: { body: FaqOrderRequest, response } },
    async (request) =>
      change(request, (faq) => {
        // An order of two ids for a list of three is refused here; an unknown id in an order of
        // the right length is refused by `itemIn`.
        if (request.body.ids.length !== faq.length) throw stale();
        return request.body.ids.map((id) => itemIn(faq, id));
      }),
  );

  app.put(
    pattern(SUPPORT_PATHS.faqItem(':id')),
    { schema: { params: SupportIdParams, body: FaqUpsertRequest, response } },
    async (request) =>
      change(request, (faq) => {
        // Changed in place, so the item keeps its position in the list.
        Object.assign(itemIn(faq, request.params.id), request.body);
        return faq;
      }),
  );

  app.delete(
    pattern(SUPPORT_PATHS.faqItem(':id')),
    { schema: { params: SupportIdParams, response } },
    async (request) =>
      change(request, (faq) => {
        // Looked up before the filter, so a second delete of the same id gets a 409 and not a
        // silent success.
        const gone = itemIn(faq, request.params.id);
        return faq.filter((item) => item !== gone);
      }),
  );
};
