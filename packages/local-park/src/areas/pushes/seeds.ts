/*
 * Gives one rider a push history: a device registered 20 days ago, three confirmed pushes and two
 * unconfirmed. The sign-in comes before the sends, so that they have a device to go to. The sends
 * run from oldest to newest, because readers of the outbox expect the latest first.
 */
import { randomUUID } from 'node:crypto';
import { DAY_MS } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import { found } from '../../server/refusal';
import { pushTo, type SentPush } from '../../telling/pushes';
import { addToken, sendSelfCheck } from './devices';

/** A phone that confirmed its pushes until a few days ago. */
export function seedPushes(park: Park) {
  const rider = park.accounts.rider('9130000009');
  const now = park.clock.now();
  // The work runs under a clock set back, so whatever it stamps with the park's time is dated in
  // the past.
  const daysAgo = <Result>(days: number, work: () => Result) =>
    park.clock.asOf(now - days * DAY_MS, work);
  const remind = () =>
    pushTo(park, [rider], {
      title: 'Штраф не оплачен',
      text: 'Оплатите в парке.',
      route: 'wallet',
    });

  daysAgo(20, () => {
    const { accessToken } = park.sessions.signIn(rider);
    addToken(park, found(park.sessions.byAccess(accessToken)), randomUUID(), 'rustore');
  });
  confirm(daysAgo(9, remind), 2000);
  confirm(
    daysAgo(7, () => sendSelfCheck(park, rider)),
    4000,
  );
  // This is the newest confirmed reminder, so its seven minutes become the last delay in the
  // delivery figures.
  confirm(daysAgo(6, remind), 7 * 60_000);
  daysAgo(3, remind);
  daysAgo(1, remind);
}

function confirm(pushes: SentPush[], afterMs: number) {
  for (const push of pushes) push.ackedAt = push.sentAt + afterMs;
}
