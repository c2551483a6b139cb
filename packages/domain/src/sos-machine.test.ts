/*
 * Tries every pair of statuses against the transition rule, then checks the titles a rider sees.
 */
import { expect, it } from 'vitest';
import { applySosStatus, SOS_STATUSES, sosStatusNotification } from './sos-machine';

it('moves one step at a time and closes from anywhere', () => {
  const steps = SOS_STATUSES.map((from) => [
    from,
    SOS_STATUSES.filter((to) => applySosStatus(from, to).ok),
  ]);
  expect(Object.fromEntries(steps)).toEqual({
    new: ['accepted', 'resolved', 'false_alarm'],
    accepted: ['on_way', 'resolved', 'false_alarm'],
    on_way: ['resolved', 'false_alarm'],
    resolved: [],
    false_alarm: [],
  });
  // An unknown status has index -1, which would make "new" at 0 look like the next step; the cast
  // gets it past the type check.
  expect(applySosStatus('lost' as 'new', 'new').ok).toBe(false);
  expect(applySosStatus('lost' as 'new', 'resolved').ok).toBe(false);
});

it('tells the rider about every step of the staff', () => {
  expect(SOS_STATUSES.map((status) => sosStatusNotification(status)?.title)).toEqual([
    undefined,
    'Приняли вызов',
    'Едем к вам',
    'Вызов закрыт',
    'Вызов закрыт',
  ]);
});
