/*
 * Follows `useHeldRows` through two changes of its keys, first together with the filter, then
 * within it.
 */
import { renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useHeldRows } from './held-rows';

it('holds rows that have moved, but not those of another filter', () => {
  const { result, rerender } = renderHook(
    ({ keys, subject }: { keys: string[]; subject: string }) =>
      useHeldRows(keys, undefined, subject),
    { initialProps: { keys: ['a', 'b'], subject: 'open' } },
  );
  const held = () => [...result.current.getState()].join('');
  rerender({ keys: ['x', 'y'], subject: 'resolved' });
  expect(held()).toBe('');
  // `y` goes from the second place to the first under the same subject, so it is held; the earlier
  // change was still remembered as the new starting point.
  rerender({ keys: ['y'], subject: 'resolved' });
  expect(held()).toBe('y');
});
