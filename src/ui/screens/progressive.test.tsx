/*
 * Follows one mounted hook through growing, shrinking and changing lists, so each step depends on
 * the limit that the steps before it left behind.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';

import { useProgressive } from './progressive';

const rows = (count: number) => Array.from({ length: count }, (_row, index) => index);

it('shows a long list in steps and starts over with a new query', () => {
  const { result, rerender } = renderHook(
    ({ count, query }) => useProgressive(rows(count), query),
    { initialProps: { count: 100, query: 'a' } },
  );
  const shown = () => [result.current.visible.length, result.current.rest];

  expect(shown()).toEqual([40, 60]);
  act(() => result.current.more());
  expect(shown()).toEqual([80, 20]);
  // The limit is now 120, past the end; the rest is counted from the visible rows, so it stays at
  // 0.
  act(() => result.current.more());
  expect(shown()).toEqual([100, 0]);

  rerender({ count: 60, query: 'a' });
  expect(shown()).toEqual([60, 0]);
  // The new query drops the limit from 120 to 40, which leaves one of the 41 rows.
  rerender({ count: 41, query: 'b' });
  expect(shown()).toEqual([40, 1]);
  rerender({ count: 40, query: 'b' });
  expect(shown()).toEqual([40, 0]);
  // An earlier query that comes back is a new one too.
  rerender({ count: 100, query: 'a' });
  expect(shown()).toEqual([40, 60]);
});
