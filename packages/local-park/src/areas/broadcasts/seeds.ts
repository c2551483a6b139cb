/*
 * Gives a new park a past and a future of broadcasts: one sent, one cancelled, a series under way
 * and one waiting. They go through the ordinary validation and createBroadcast, with the clock set
 * back to the day of creation, so dates and states come out as in real use.
 */
import type { BroadcastBody } from '@tavo/contract/schemas/broadcasts';
import { validateBroadcastInputV2 } from '@tavo/domain/broadcasts';
import { DAY_MS } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import { valid } from '../../server/refusal';
import { cancelBroadcast, createBroadcast, noticesOf } from './records';

/** What has gone out went to the crowd: the feeds of the sign-in numbers have their own seeds. */
export function seedBroadcasts(park: Park) {
  const inDays = (days: number) => park.clock.now() + days * DAY_MS;
  const create = (daysAgo: number, body: BroadcastBody) =>
    park.clock.asOf(inDays(-daysAgo), () =>
      createBroadcast(park, valid(validateBroadcastInputV2(body, park.clock.now()))),
    );
  const crowd = park.accounts.riders().filter(({ phone }) => phone.startsWith('923'));
  const toCrowd = { audience: 'riders', riderIds: crowd.map(({ id }) => id), advertising: false };

  const sent = create(9, {
    ...toCrowd,
    title: '8 марта парк закрыт',
    text: 'Продлить аренду и пройти ТО можно накануне, до 19:00.',
  });
  // Leaves every third notice unread: 0 and 3 are unread, 1, 2, 4 and 5 read.
  for (const [index, notice] of noticesOf(park, sent).entries()) notice.read = index % 3 > 0;

  // inDays(6) is worked out before asOf sets the clock back, so it counts from today.
  const cancelled = create(5, {
    audience: 'never_rented',
    advertising: true,
    sendAt: inDays(6),
    title: 'Первая неделя дешевле',
    text: 'Скидка 500 ₽ на первую аренду любого байка.',
  });
  // A day after its creation and ten days before it was due.
  park.clock.asOf(inDays(-4), () => cancelBroadcast(park, cancelled));

  // The first went out two days ago; the weekly repeats fall 5 and 12 days from now.
  create(2, {
    ...toCrowd,
    repeatCount: 3,
    repeatEveryHours: 168,
    title: 'Проверьте тормоза',
    text: 'Если ручка уходит до руля, запишитесь в мастерскую: это бесплатно.',
  });
  create(1, {
    audience: 'inactive',
    inactiveDays: 30,
    advertising: true,
    sendAt: inDays(10),
    title: 'Сезон открыт',
    text: 'Дороги высохли, байки обслужены. Возвращайтесь кататься!',
  });
}
