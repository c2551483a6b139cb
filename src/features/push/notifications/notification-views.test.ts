/*
 * Checks where a tap on a notification leads and how the feed's cards are worded. Each case lays
 * its own fields over one plain notification, so a row names only what matters to it. The dates
 * are built from local parts, so the expected times hold in whatever time zone the tests run.
 */
import type { Notification } from '@tavo/contract/schemas/notifications';
import { expect, it } from 'vitest';
import { feedCards, notificationHref } from './notification-views';

/**
 * The blank text is deliberate: a card must turn it into null.
 */
const plain: Notification = { id: '1', title: 'Т', text: ' ', read: true, createdAt: 0, ref: null };

// The last row has both a ref and a destination: the order alone would lead to `/rent`, but the
// model wins.
it.each<[Partial<Notification>, unknown]>([
  [{}, null],
  [{ ref: { kind: 'broadcast', id: '7' } }, null],
  [{ ref: { kind: 'ticket', id: '7' } }, { pathname: '/service', params: { focusTicket: '7' } }],
  [{ ref: { kind: 'content', id: '7' } }, { pathname: '/story', params: { contentId: '7' } }],
  [
    { ref: { kind: 'order', id: '7' }, destination: { kind: 'model', modelId: 'u5' } },
    { pathname: '/catalog', params: { modelId: 'u5' } },
  ],
])('%j leads to %j', (fields, href) => {
  expect(notificationHref({ ...plain, ...fields })).toEqual(href);
});

it('names the year only of an earlier one, and draws a card whatever its time', () => {
  // 9e15 is past the 8.64e15 milliseconds a Date can hold, so it gives an invalid date and an
  // empty time.
  const times = [new Date(2026, 0, 5, 9, 7).getTime(), new Date(2025, 11, 31, 23).getTime(), 9e15];
  const list = times.map((createdAt) => ({ ...plain, createdAt }));
  expect(feedCards(list, new Date(2026, 2, 11))).toMatchObject([
    { time: '5 января, 09:07', text: null },
    { time: '31 декабря 2025, 23:00' },
    { time: '' },
  ]);
});
