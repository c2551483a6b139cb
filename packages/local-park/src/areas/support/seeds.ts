/*
 * Fills the desk with the starting FAQ and with three threads: one that the agent has answered,
 * and two that end with the author's own question. Every line is said from a seat, which ties an
 * account to a thread, so the talks need the accounts to be there first.
 */
import { randomUUID } from 'node:crypto';
import { SUPPORT_FAQ_SEED } from '@tavo/domain/support-faq';
import { OWNER, TECHNICIAN } from '../../cast/staff';
import type { Park } from '../../park';
import { type Line, seedTalk } from '../chats/seed-talk';
import { agentSeat, authorSeat, desk, threadOf } from './desk';

export function seedSupport(park: Park) {
  desk(park).faq = SUPPORT_FAQ_SEED.map((entry) => ({ id: randomUUID(), ...entry }));

  // Both seats share one thread, the author's first and the agent's second.
  function seatsOf(phone: string) {
    const thread = threadOf(park, park.accounts.known(phone));
    return [authorSeat(park, thread), agentSeat(park, park.accounts.staff(OWNER), thread)] as const;
  }

  const [rider, agent] = seatsOf('9130000002');
  const talk: Line[] = [
    [rider, 'Не приходят уведомления о конце аренды.'],
    [agent, 'Здравствуйте! Какой у вас телефон?'],
    [rider, 'Недорогой, на Android 12.'],
  ];
  // Hours count back from now, so 22 goes before 21 and the agent's answer follows the question.
  seedTalk(park, 22, talk, [rider, agent]);
  seedTalk(park, 21, [[agent, 'Разрешите приложению работу в фоне — и уведомления вернутся.']]);

  // Just the author's seat speaks here, which leaves the thread waiting for an answer.
  const waits = (phone: string, hoursAgo: number, text: string) =>
    seedTalk(park, hoursAgo, [[seatsOf(phone)[0], text]]);
  waits('9130000009', 15, 'Моё имя не помещается на клубной карте. Так и должно быть?');
  waits(TECHNICIAN, 1, 'Как отменить осмотр, если выбрал не тот байк?');
}
