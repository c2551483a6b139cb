/*
 * Serves the chat between a rider and the park from both ends: the rider has one chat, while staff
 * have a list of threads, one for each rider with messages. Both ends read the same log through
 * different seats, and the seat decides whose unread messages are counted and which messages can
 * be edited. Pages and counts are built here, and `addMessageRoutes` adds the writing and reading
 * routes on the same `seatOf`, so one access check covers a whole chat.
 */
import { CHAT_PATHS } from '@tavo/contract/chat';
import {
  ChatPageQuery,
  ChatUnread,
  RiderChatMessage,
  RiderChatPage,
  StaffChatMessage,
  StaffChatPage,
  StaffChatThreadPage,
  StaffChatUnread,
} from '@tavo/contract/schemas/chat';
import { closed, LowerUuid } from '@tavo/contract/schemas/common';
import type { FastifyRequest } from 'fastify';
import type { Static } from 'typebox';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import { isRider, type Rider } from '../../records/accounts';
import { riderOf, staffOf } from '../../server/guard';
import { pageByTime } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { found } from '../../server/refusal';
import { commonFields, type Message, messagePage, type Seat, unreadCount } from './message-log';
import { addMessageRoutes } from './message-routes';
import { riderSeat, staffSeat } from './seats';

const ThreadParams = closed({ id: LowerUuid });

function riderView(park: Park, seat: Seat, message: Message): RiderChatMessage {
  // Goes by the side the message was written from, not by the account, because one account can
  // hold both a rider and a staff record. A rider's message therefore has null for both role and
  // title.
  const fromStaff = message.side === 'staff';
  const card = fromStaff ? message.author.staff : null;
  return {
    ...commonFields(park, seat, message),
    fromStaff,
    staffRole: card?.role ?? null,
    staffTitle: card?.title ?? null,
  };
}

/**
 * Adds the author's phone to the rider's view. It belongs only here: `riderView` is what riders
 * receive, and they get a role and title but no phone.
 */
const staffView = (park: Park, seat: Seat, message: Message): StaffChatMessage => ({
  ...riderView(park, seat, message),
  staffPhone: message.side === 'staff' ? message.author.phone : null,
});

const chatRider = ({ id, phone, rider: { name, riderCode } }: Rider) => ({
  id,
  name,
  phone,
  riderCode,
});

export const riderChatRoutes: Routes = (app, park) => {
  const seatOf = (request: FastifyRequest) => riderSeat(park, riderOf(park, request));

  app.get(
    CHAT_PATHS.mine,
    { schema: { querystring: ChatPageQuery, response: { 200: RiderChatPage } } },
    async (request) => {
      const seat = seatOf(request);
      return messagePage(seat, request.query, (message) => riderView(park, seat, message));
    },
  );

  app.get(
    CHAT_PATHS.mineUnread,
    { schema: { response: { 200: ChatUnread } } },
    async (request) => ({ unread: unreadCount(seatOf(request)) }),
  );

  addMessageRoutes(app, park, {
    base: CHAT_PATHS.mine,
    read: CHAT_PATHS.mineRead,
    seatOf,
    schema: RiderChatMessage,
    viewOf: riderView,
  });
};

export const staffChatRoutes: Routes = (app, park) => {
  // Read anew on each call, so a rider registered after start-up gets a thread too.
  const riders = () => park.accounts.all().filter(isRider);

  function threadOf(request: FastifyRequest) {
    const member = staffOf(park, request, 'chatWithRiders');
    // The shared request type knows nothing of this route's parameters. The cast holds because
    // each route that calls this puts `ThreadParams` into its schema; a new caller must do the
    // same.
    const params = request.params as Static<typeof ThreadParams>;
    const rider = found(riders().find(({ id }) => id === params.id));
    return { rider, seat: staffSeat(park, member, rider) };
  }

  /** Those that anybody has written to. */
  function threadsFor(request: FastifyRequest) {
    const member = staffOf(park, request, 'chatWithRiders');
    // Goes through every rider, and `staffSeat` creates an empty log for those who have none. Such
    // riders yield an empty array, which `flatMap` drops, so later code can rely on `last`.
    return riders().flatMap((rider) => {
      const seat = staffSeat(park, member, rider);
      const last = seat.log.at(-1);
      return last ? [{ id: rider.id, rider, last, unread: unreadCount(seat) }] : [];
    });
  }

  app.get(
    CHAT_PATHS.threads,
    { schema: { querystring: ChatPageQuery, response: { 200: StaffChatThreadPage } } },
    async (request) => {
      // Threads are paged by the time of their last message, so a new message changes a thread's
      // place between two page requests.
      const page = pageByTime(threadsFor(request), ({ last }) => last.createdAt, request.query);
      const items = page.items.map(({ rider, last, unread }) => ({
        rider: chatRider(rider),
        lastAt: last.createdAt,
        lastText: last.text,
        lastFromStaff: last.side === 'staff',
        unread,
      }));
      return { ...page, items };
    },
  );

  app.get(
    CHAT_PATHS.staffUnread,
    { schema: { response: { 200: StaffChatUnread } } },
    async (request) => {
      // Threads with 2, 0 and 3 unread messages give `unread: 5` and `threads: 2`. The count is
      // shared by all staff, so a thread one member has opened is no longer waiting for the
      // others.
      const waiting = threadsFor(request).filter(({ unread }) => unread > 0);
      const unread = waiting.reduce((sum, thread) => sum + thread.unread, 0);
      return { unread, threads: waiting.length };
    },
  );

  app.get(
    pattern(CHAT_PATHS.thread(':id')),
    {
      schema: {
        params: ThreadParams,
        querystring: ChatPageQuery,
        response: { 200: StaffChatPage },
      },
    },
    async (request) => {
      const { rider, seat } = threadOf(request);
      const page = messagePage(seat, request.query, (message) => staffView(park, seat, message));
      return { rider: chatRider(rider), ...page };
    },
  );

  addMessageRoutes(app, park, {
    base: CHAT_PATHS.thread(':id'),
    read: CHAT_PATHS.threadRead(':id'),
    params: ThreadParams,
    // Runs for each request, so the `chatWithRiders` permission is checked again on every send,
    // edit, photo and receipt.
    seatOf: (request) => threadOf(request).seat,
    schema: StaffChatMessage,
    viewOf: staffView,
  });
};
