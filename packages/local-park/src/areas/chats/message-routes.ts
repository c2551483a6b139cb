/*
 * Registers the routes for writing to and reading one kind of chat, so that the rider's chat, the
 * staff threads and the team rooms share one set of rules. Each handler first turns the request
 * into a seat through `seatOf`, which is also the access check, then works on that seat's log
 * through the message-log functions. Handlers that answer with a message shape it with the chat's
 * own `viewOf`. The send quota is kept per park and outlives a single request.
 */
import { CHAT_MESSAGE_PATHS, CHAT_PHOTO_BYTES_MAX } from '@tavo/contract/chat';
import {
  ChatMessageParams,
  ChatReceiptRequest,
  ChatSendRequest,
} from '@tavo/contract/schemas/chat';
import { closed, EmptyRecord } from '@tavo/contract/schemas/common';
import type { FastifyRequest } from 'fastify';
import { type TObject, Type } from 'typebox';
import { type Api, ownRecords } from '../../area';
import type { Park } from '../../park';
import { ImageBody, jpegOf } from '../../server/images';
import { pattern } from '../../server/pattern';
import { createQuota } from '../../server/quota';
import { fieldRefusal, found, Refusal } from '../../server/refusal';
import { acknowledge, canEdit, markRead, type Message, post, type Seat } from './message-log';

interface Chat {
  /**
   * The route template with its parameter names, unlike a seat's `base`, which has the real values
   * filled in.
   */
  base: string;
  read: string;
  /** Of the parameters in `base`. */
  params?: TObject;
  /** Refuses whoever has no place in the chat. */
  seatOf(request: FastifyRequest): Seat;
  /**
   * Describes what `viewOf` returns: the two must change together, since this is the response
   * schema of every route that answers with a message.
   */
  schema: TObject;
  viewOf(park: Park, seat: Seat, message: Message): Record<string, unknown>;
}

/** For each account, over all its chats. */
const messageQuota = ownRecords(({ clock }) => createQuota(clock, 20, 60));

const PhotoQuery = closed({ size: Type.Optional(Type.Literal('preview')) });

/**
 * Blank text is refused before anything is stored, and the stored text is trimmed: "  ok " becomes
 * "ok", while "   " is a `required` refusal.
 */
function textOf({ text }: ChatSendRequest): string {
  if (text.trim() === '') throw fieldRefusal('text', 'required');
  return text.trim();
}

/** What every chat offers beside its pages: texts, photos, edits, reading and receipts. */
export function addMessageRoutes(app: Api, park: Park, chat: Chat) {
  const { seatOf, viewOf, params = EmptyRecord } = chat;
  const base = pattern(chat.base);
  // Routes on a single message check the chat's own parameters together with `messageId`, because
  // `seatOf` still needs the former.
  const messageParams = closed({ ...params.properties, ...ChatMessageParams.properties });
  const aMessage = { 200: chat.schema };

  // Searches only the seat's log, so the id of a message from another chat matches nothing here.
  const messageIn = ({ log }: Seat, { messageId }: ChatMessageParams) =>
    found(log.find(({ id }) => id === messageId));

  function send(seat: Seat, content: string | Buffer) {
    // Takes from the quota by account, not by seat, so writing in several rooms draws on one
    // allowance. The callers work out the seat and the content first, so a blank text costs
    // nothing.
    const retryAfterSec = messageQuota(park).take(seat.account.id);
    if (retryAfterSec > 0) throw new Refusal(429, 'rate_limited', { retryAfterSec });
    return viewOf(park, seat, post(park, seat, content));
  }

  app.post(
    base,
    { schema: { params, body: ChatSendRequest, response: aMessage } },
    async (request) => send(seatOf(request), textOf(request.body)),
  );

  app.post(
    CHAT_MESSAGE_PATHS.sendPhoto(base),
    { bodyLimit: CHAT_PHOTO_BYTES_MAX, schema: { params, body: ImageBody, response: aMessage } },
    async (request) => send(seatOf(request), jpegOf(request)),
  );

  app.get(
    pattern(CHAT_MESSAGE_PATHS.photo(base, ':messageId')),
    {
      config: { outsideContract: true },
      schema: { params: messageParams, querystring: PhotoQuery },
    },
    async (request, reply) => {
      const { photo } = messageIn(seatOf(request), request.params);
      const bytes = found(photo);
      return reply.type('image/jpeg').header('cache-control', 'no-store').send(bytes);
    },
  );

  app.patch(
    pattern(CHAT_MESSAGE_PATHS.message(base, ':messageId')),
    { schema: { params: messageParams, body: ChatSendRequest, response: aMessage } },
    async (request) => {
      const seat = seatOf(request);
      const message = messageIn(seat, request.params);
      if (!canEdit(park, seat, message)) throw new Refusal(403, 'forbidden');
      // `textOf` throws before the assignment, so a refused edit leaves the old text and
      // `editedAt` as they were.
      message.text = textOf(request.body);
      // Grows with every edit even while the clock stands still: at 5000, a first edit gives 5000
      // and a second one 5001.
      message.editedAt = Math.max(park.clock.now(), (message.editedAt ?? 0) + 1);
      seat.tellOfChange();
      return viewOf(park, seat, message);
    },
  );

  app.post(
    pattern(chat.read),
    { schema: { params, response: { 200: EmptyRecord } } },
    async (request) => {
      markRead(seatOf(request));
      return {};
    },
  );

  app.post(
    CHAT_MESSAGE_PATHS.receipts(base),
    { schema: { params, body: ChatReceiptRequest, response: { 200: EmptyRecord } } },
    async (request) => {
      acknowledge(park, seatOf(request), request.body);
      return {};
    },
  );
}
