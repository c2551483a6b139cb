/*
 * Checks the counting of ticks without rendering a screen.
 */
import { expect, test, vi } from 'vitest';
import { bumpTick, tickOf } from './ticks';

vi.mock('expo-router', () => ({}));

test('a screen reloads on its own events, and on any stream that opened anew', () => {
  // Two `order.created` and one `ready` make 3; for `ticket.created` only the `ready` counts.
  const counters = ['order.created', 'sos.created', 'ready', 'order.created'].reduce(bumpTick, {});
  expect(tickOf(counters, ['order.created', 'order.updated'])).toBe(3);
  expect(tickOf(counters, ['ticket.created'])).toBe(1);
});
