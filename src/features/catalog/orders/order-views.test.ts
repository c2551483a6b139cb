/*
 * Checks the texts of an order in the rider's list and the limit on open orders.
 */
import { expect, it } from 'vitest';
import { orderOf } from '@/features/catalog/booking/catalog-testing';
import { canOrderMore, pickBikeBlockedHint, riderOrderView } from './order-views';

it('shows an order as the rider reads it', () => {
  expect(riderOrderView(orderOf('a'))).toEqual({
    title: 'ZEVOVO U5, 45 А·ч · неделя',
    status: 'ждёт менеджера',
    when: 'чт 12 мар, 12:00–15:00',
    total: '7\u00a0500 ₽',
  });
  // The model has no tariff, so its id stands in the title. `cancelKind` turns the plain cancelled
  // status into the one for a handover that was called off.
  const odd = orderOf('b', { modelId: 'u7-60', status: 'cancelled', cancelKind: 'issue' });
  expect(riderOrderView(odd)).toMatchObject({
    title: 'u7-60 · неделя',
    status: 'выдача отменена',
  });
});

it('lets a rider have two open orders', () => {
  const done = orderOf('c', { status: 'done' });
  // The two open orders have different statuses, and both count towards the limit; finished ones
  // don't.
  const open = [orderOf('a'), orderOf('b', { status: 'in_progress' })];
  expect([canOrderMore([done, done]), canOrderMore(open)]).toEqual([true, false]);
  expect(pickBikeBlockedHint([...open, done])).toBe('У вас уже две брони — новая после них');
});
