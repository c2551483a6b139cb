/*
 * Works out how pushes have been reaching one account, from its devices' tokens and the park's
 * outbox. Self-checks are kept apart from ordinary pushes, so a confirmed check never passes for a
 * delivery.
 */
import type { RiderPushStatus } from '@tavo/contract/schemas/push';
import { DAY_MS } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import type { Account } from '../../records/accounts';
import { allowsPush, pushDevicesOf, type SentPush } from '../../telling/pushes';

const PERIOD_MS = 14 * DAY_MS;

/**
 * A confirmation dated before the send counts as no delay: sent at 20 000 and confirmed at 5 000
 * gives 0, not -15 000.
 */
const delayOf = (push?: SentPush) =>
  push?.ackedAt ? Math.max(0, push.ackedAt - push.sentAt) : null;

export function pushStatusOf(park: Park, account: Account): RiderPushStatus {
  const now = park.clock.now();
  // A device counts from its oldest token, and deviceSince then takes the device that registered
  // last.
  const registeredAt = pushDevicesOf(park, account).map(({ pushTokens }) =>
    Math.min(...pushTokens.map(({ since }) => since)),
  );
  // A self-check is sent under a clock set ahead, so it stays out of the figures until its time
  // comes.
  const gone = park.outbox.filter(
    ({ accountId, tokens, sentAt }) =>
      accountId === account.id && tokens.length > 0 && sentAt <= now,
  );
  const recent = gone.filter(({ isSelfCheck, sentAt }) => !isSelfCheck && now - sentAt < PERIOD_MS);
  // The outbox runs newest first, so find gives the latest delivery, and at(-1) below the earliest
  // unconfirmed push.
  const delivered = recent.find(({ ackedAt }) => ackedAt !== null);
  const unconfirmed = recent.filter(({ ackedAt }) => ackedAt === null);
  const selfCheck = gone.find(({ isSelfCheck }) => isSelfCheck);

  return {
    devices: registeredAt.length,
    deviceSince: registeredAt.length > 0 ? Math.max(...registeredAt) : null,
    consentOk: allowsPush(account),
    sent: recent.length,
    lastDeliveredAt: delivered?.ackedAt ?? null,
    lastDelayMs: delayOf(delivered),
    unconfirmed: unconfirmed.length,
    unconfirmedSince: unconfirmed.at(-1)?.sentAt ?? null,
    lastTestAt: selfCheck?.sentAt ?? null,
    lastTestDelayMs: delayOf(selfCheck),
  };
}
