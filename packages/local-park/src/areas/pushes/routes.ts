/*
 * Serves the push routes: the choice of channel, registering and removing tokens, confirming
 * delivery, self-checks, dismissing chat notices, and a rider's delivery figures for staff.
 * Requests act on the account or session found from the request itself, except for the staff
 * route, which takes a rider's id. Tokens live on sessions and sent pushes in the park's outbox,
 * where confirmations are written too.
 */
import { PUSH_PATHS, riderPushStatusPath } from '@tavo/contract/push';
import { closed, EmptyRecord } from '@tavo/contract/schemas/common';
import {
  PushAckRequest,
  PushChannelResponse,
  PushChatDismissalRequest,
  PushChatDismissals,
  PushTestResponse,
  PushTokenRemoveRequest,
  PushTokenRequest,
  RiderPushStatus,
} from '@tavo/contract/schemas/push';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import { Type } from 'typebox';
import type { Routes } from '../../area';
import type { Account } from '../../records/accounts';
import { sessionOf, staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { createQuota } from '../../server/quota';
import { found, Refusal } from '../../server/refusal';
import { allowsGooglePush, allowsPush, pushDevicesOf } from '../../telling/pushes';
import { pushStatusOf } from './delivery-status';
import { addToken, removeToken, SELF_CHECK_DELAY_MS, sendSelfCheck } from './devices';

/**
 * The query holds chat=1 or no chat at all; managedChat is in the answer only in the first case.
 */
const ChannelQuery = closed({ chat: Type.Optional(Type.Literal('1')) });

export const pushRoutes: Routes = (app, park) => {
  // Made once when the routes are registered, so the count carries over from request to request.
  const selfChecks = createQuota(park.clock, 1, 60);
  // Searches the account's own pushes alone, so another account's pid finds nothing. The pid is
  // put in lower case first, which matches only pids stored that way.
  const sentTo = ({ id }: Account, pid: string) =>
    park.outbox.find((push) => push.accountId === id && push.pid === pid.toLowerCase());

  app.get(
    PUSH_PATHS.channel,
    { schema: { querystring: ChannelQuery, response: { 200: PushChannelResponse } } },
    async (request) => ({
      fcm: allowsGooglePush(sessionOf(park, request).account),
      ...(request.query.chat && { managedChat: true as const }),
    }),
  );

  app.post(
    PUSH_PATHS.token,
    { schema: { body: PushTokenRequest, response: { 200: EmptyRecord } } },
    async (request) => {
      // A request that names no provider counts as rustore, and so replaces the session's earlier
      // rustore token.
      const { token, provider = 'rustore' } = request.body;
      addToken(park, sessionOf(park, request), token, provider);
      return {};
    },
  );

  app.delete(
    PUSH_PATHS.token,
    { schema: { body: PushTokenRemoveRequest, response: { 200: EmptyRecord } } },
    async (request) => {
      const { account } = sessionOf(park, request);
      // Only the account's own devices are searched, so a token that has since moved to another
      // account stays there.
      removeToken(pushDevicesOf(park, account), request.body.token);
      return {};
    },
  );

  app.post(
    PUSH_PATHS.ack,
    { schema: { body: PushAckRequest, response: { 200: EmptyRecord } } },
    async (request) => {
      const push = sentTo(sessionOf(park, request).account, request.body.id);
      // The first confirmation stands: a repeat leaves ackedAt as it is, so the measured delay
      // can't grow. An unknown id changes nothing and gets the same empty answer.
      if (push) push.ackedAt ??= park.clock.now();
      return {};
    },
  );

  app.post(
    PUSH_PATHS.test,
    { schema: { response: { 200: PushTestResponse } } },
    async (request) => {
      const { account } = sessionOf(park, request);
      // Consent is asked of riders only; an account without a rider card goes on to the device
      // check.
      if (account.rider && !allowsPush(account)) {
        return { ids: [], devices: 0, consentNeeded: true as const };
      }
      const devices = pushDevicesOf(park, account).length;
      if (devices === 0) return { ids: [], devices };
      // Taken after the checks for consent and devices, so a request that could send nothing uses
      // up no quota.
      const retryAfterSec = selfChecks.take(account.id);
      if (retryAfterSec > 0) throw new Refusal(429, 'rate_limited', { retryAfterSec });
      const ids = sendSelfCheck(park, account).map(({ pid }) => pid);
      return { ids, devices, delayMs: SELF_CHECK_DELAY_MS };
    },
  );

  app.post(
    PUSH_PATHS.chatDismissals,
    { schema: { body: PushChatDismissalRequest, response: { 200: PushChatDismissals } } },
    async (request) => {
      const { account } = sessionOf(park, request);
      const { ids, openedChat } = request.body;
      return {
        ids: ids.filter((pid) => {
          // An unknown id, another account's push, or a push without a chat gives undefined here
          // and is left out of the answer.
          const chat = sentTo(account, pid)?.chat;
          return chat && (chat.path === openedChat || chat.isRead());
        }),
      };
    },
  );

  app.get(
    pattern(riderPushStatusPath(':id')),
    { schema: { params: IdParams, response: { 200: RiderPushStatus } } },
    async (request) => {
      staffOf(park, request, 'viewRiders');
      const account = park.accounts.byId(request.params.id);
      // An account without a rider card is treated just like an id that nobody has.
      return pushStatusOf(park, found(account?.rider && account));
    },
  );
};
