/*
 * Serves support talks from both ends: an author reads and writes in his own thread, while the
 * agent lists the threads, opens one by id and sets the away flag. Both ends work on the same
 * threads of the desk and differ in the seat that is built for each request; unread counts and
 * message pages are taken from that seat. Sending and marking as read are left to
 * `addMessageRoutes`, which gets a `seatOf` from either side.
 */
import {
  SupportAgentThreadPage,
  type SupportAuthor,
  SupportAwayRequest,
  SupportIdParams,
  SupportMe,
  SupportMessage,
  SupportPageQuery,
  SupportStatusView,
  SupportThreadList,
  SupportThreadPage,
} from '@tavo/contract/schemas/support';
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { supportPhoneTail, supportPreview, supportStatus } from '@tavo/domain/support-hours';
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import type { Account } from '../../records/accounts';
import { sessionOf } from '../../server/guard';
import { pageByTime } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { found } from '../../server/refusal';
import {
  commonFields,
  type Message,
  messagePage,
  type Seat,
  unreadCount,
} from '../chats/message-log';
import { addMessageRoutes } from '../chats/message-routes';
import { agentOf, agentSeat, authorSeat, desk, isAgent, tellOfDesk, threadOf } from './desk';

/**
 * `fromSupport` follows the side that the message was written from, not the one who is looking, so
 * author and agent get the same value.
 */
const viewOf = (park: Park, seat: Seat, message: Message): SupportMessage => ({
  ...commonFields(park, seat, message),
  fromSupport: message.side === 'desk',
});

/**
 * Staff may write to support too. An account without a staff record counts as 'rider' with no
 * title, one without a rider record has an empty name, and of the phone just the tail goes out.
 */
const authorView = ({ phone, staff, rider }: Account): SupportAuthor => ({
  role: staff?.role ?? 'rider',
  title: staff?.title ?? null,
  name: rider?.name ?? '',
  phoneTail: supportPhoneTail(phone),
});

/**
 * Worked out from the clock and the away flag on every call, so nothing has to be updated when the
 * hours change.
 */
const statusOf = (park: Park) => supportStatus(park.clock.now(), desk(park).away);

const threadsOf = (park: Park) => [...desk(park).threads.values()];

/** For everybody who is signed in. */
export const authorRoutes: Routes = (app, park) => {
  // The thread comes from the session's account and not from the request, so nobody can ask for
  // another author's thread here.
  const seatOf = (request: FastifyRequest) =>
    authorSeat(park, threadOf(park, sessionOf(park, request).account));

  app.get(SUPPORT_PATHS.me, { schema: { response: { 200: SupportMe } } }, async (request) => {
    const seat = seatOf(request);
    const agent = isAgent(seat.account);
    // The agent gets one seat for each thread, so his count spans all of them; for others the
    // inbox stays empty.
    const inbox = agent ? threadsOf(park).map((one) => agentSeat(park, seat.account, one)) : [];
    return {
      agent,
      ...statusOf(park),
      unread: unreadCount(seat),
      agentUnread: unreadCount(...inbox),
    };
  });

  app.get(
    SUPPORT_PATHS.thread,
    { schema: { querystring: SupportPageQuery, response: { 200: SupportThreadPage } } },
    async (request) => {
      const seat = seatOf(request);
      return messagePage(seat, request.query, (message) => viewOf(park, seat, message));
    },
  );

  addMessageRoutes(app, park, {
    base: SUPPORT_PATHS.messages,
    read: SUPPORT_PATHS.read,
    seatOf,
    schema: SupportMessage,
    viewOf,
  });
};

export const agentRoutes: Routes = (app, park) => {
  // The agent is checked before the thread is looked up, so others are refused without learning
  // whether the id exists. The cast relies on each route that calls this having `SupportIdParams`
  // as its params schema.
  function askedThread(request: FastifyRequest) {
    const agent = agentOf(park, request);
    const params = request.params as SupportIdParams;
    const thread = found(threadsOf(park).find(({ id }) => id === params.id));
    return { thread, seat: agentSeat(park, agent, thread) };
  }

  app.get(
    SUPPORT_PATHS.threads,
    { schema: { querystring: SupportPageQuery, response: { 200: SupportThreadList } } },
    async (request) => {
      const agent = agentOf(park, request);
      // `slice(-1)` gives one message or none, so a thread with an empty log yields no row and
      // `last` is there for every row.
      const rows = threadsOf(park).flatMap((thread) =>
        thread.log.slice(-1).map((last) => ({
          id: thread.id,
          author: authorView(thread.author),
          lastAt: last.createdAt,
          lastText: supportPreview(last.text),
          lastFromSupport: last.side === 'desk',
          unread: unreadCount(agentSeat(park, agent, thread)),
        })),
      );
      // The rows are paged by the time of the last message, so a new message moves its thread in
      // the list.
      return pageByTime(rows, ({ lastAt }) => lastAt, request.query);
    },
  );

  app.get(
    pattern(SUPPORT_PATHS.agentThread(':id')),
    {
      schema: {
        params: SupportIdParams,
        querystring: SupportPageQuery,
        response: { 200: SupportAgentThreadPage },
      },
    },
    async (request) => {
      const { thread, seat } = askedThread(request);
      const page = messagePage(seat, request.query, (message) => viewOf(park, seat, message));
      return { id: thread.id, author: authorView(thread.author), ...page };
    },
  );

  addMessageRoutes(app, park, {
    base: SUPPORT_PATHS.agentThread(':id'),
    read: SUPPORT_PATHS.agentThreadRead(':id'),
    params: SupportIdParams,
    // Going through `askedThread` puts the agent's check on the message routes as well.
    seatOf: (request) => askedThread(request).seat,
    schema: SupportMessage,
    viewOf,
  });

  app.put(
    SUPPORT_PATHS.away,
    { schema: { body: SupportAwayRequest, response: { 200: SupportStatusView } } },
    async (request) => {
      agentOf(park, request);
      // Set before the telling and before `statusOf`, so the answer already counts the new flag.
      desk(park).away = request.body.away;
      tellOfDesk(park);
      return statusOf(park);
    },
  );
};
