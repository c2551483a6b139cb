/*
 * Fills one rider's notification feed with seed data. Notices for orders handed out to him and for
 * published stories and promos are collected first, and rotating park news fills the rest up to
 * FEED_LENGTH. The merged list is sorted, marked read or unread by position, and put into
 * park.notifications. Orders and publications have to be in the park before this runs, since it
 * reads both.
 */
import { randomUUID } from 'node:crypto';
import type { Notification } from '@tavo/contract/schemas/notifications';
import { orderNotification } from '@tavo/domain/order-status';
import { DAY_MS, nskAt, nskDayStart } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import { addNewestFirst } from '../../records/newest-first';
import { publications } from '../content/records';

type Notice = Pick<Notification, 'title' | 'text' | 'ref' | 'destination'>;
type Dated = Notice & { createdAt: number };

const FEED_LENGTH = 60;
/** Counted from the newest; the last lies on the second page. */
const UNREAD = [0, 2, 55];

const PARK_NEWS: Notice[] = [
  [
    'Завтра гололёд',
    'Тормозите заранее и не закладывайте повороты: город посыплют только к обеду.',
  ],
  ['Проверьте давление в шинах', 'На спущенных колёсах заряд уходит быстрее. Подкачаем бесплатно.'],
  ['В пункте выдачи горячий чай', 'Заезжайте погреться между заказами.'],
  ['На Красном проспекте ремонт', 'До вечера объезжайте по Советской.'],
  ['Берегите аккумулятор', 'С мороза дайте ему согреться полчаса и только потом заряжайте.'],
  ['Не оставляйте байк без замка', 'Даже на пару минут: пристёгивайте за раму, а не за колесо.'],
].map(([title = '', text = '']) => ({ title, text, ref: null }));

const BIKE_IS_BACK: Notice = {
  title: 'U3 pro снова в парке',
  text: 'Можно забронировать на ближайший рабочий день.',
  ref: null,
  destination: { kind: 'model', modelId: 'u3-pro' },
};

/** Two months of the renting rider's feed: his booking, what was published, and the park's news. */
export function seedNotifications(park: Park) {
  const { id: riderId } = park.accounts.rider('9130000002');
  const known = [...orderNotices(park, riderId), ...contentNotices(park)];
  const today = nskDayStart(park.clock.now());
  const news = [...PARK_NEWS, BIKE_IS_BACK];
  // One item per past day, starting with yesterday. Hours run from 9 to 17 and minutes advance by
  // 17, so day 10 lands 11 days back at 10:50. If known already holds 60 notices or more,
  // Array.from gets a zero or negative length and yields nothing.
  const daily = Array.from({ length: FEED_LENGTH - known.length }, (_, day) => ({
    ...(news[day % news.length] ?? BIKE_IS_BACK),
    createdAt: nskAt(today - (day + 1) * DAY_MS, 9 + (day % 9), (day * 17) % 60),
  }));

  // Sorted before numbering, because the positions in UNREAD count from the newest.
  const feed = [...known, ...daily].sort((a, b) => b.createdAt - a.createdAt);
  for (const [index, notice] of feed.entries()) {
    const notification = { ...notice, id: randomUUID(), riderId, read: !UNREAD.includes(index) };
    addNewestFirst(park.notifications, notification, ({ createdAt }) => createdAt);
  }
}

function orderNotices(park: Park, riderId: string): Dated[] {
  const notice = orderNotification('done', null);
  // issuedAt stays set when a hand-out is cancelled later, so such an order still gets its notice.
  return park.orders.flatMap(({ id, issuedAt, ...order }) =>
    notice && issuedAt && order.riderId === riderId
      ? { ...notice, ref: { kind: 'order', id }, createdAt: issuedAt }
      : [],
  );
}

function contentNotices(park: Park): Dated[] {
  return publications(park)
    .filter(({ kind }) => kind === 'story' || kind === 'promo')
    .filter(({ draft, startsAt }) => !draft && startsAt <= park.clock.now())
    .map(({ id, title, text, startsAt }) => ({
      title,
      text,
      ref: { kind: 'content', id },
      createdAt: startsAt,
    }));
}
