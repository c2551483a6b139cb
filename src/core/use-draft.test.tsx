/*
 * Checks that clearing a draft after a save empties what still equals the sent value and keeps
 * later typing, for a plain text and for a record compared field by field.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useDraft } from './use-draft';

const EMPTY = { phone: '', reason: '' };

it.each([
  ['', 'Шлем', 'Шлем', '', true],
  ['', 'Шлем', 'Шлем выдан', 'Шлем выдан', false],
  [EMPTY, { phone: '9', reason: 'Долг' }, { phone: '9', reason: 'Долг' }, EMPTY, true],
  [
    EMPTY,
    { phone: '9', reason: 'Долг' },
    { phone: '8', reason: 'Долг' },
    { phone: '8', reason: '' },
    false,
  ],
])('over %j, the sent %j that is now %j leaves %j', (empty, sent, now, left, isAll) => {
  const { result } = renderHook(() => useDraft<unknown>(empty));
  const clear = result.current[2];
  act(() => result.current[1](sent));
  act(() => {
    // Not drawn yet when the answer comes.
    result.current[1](now);
    // `clear` has to read the ref that `setDraft` wrote a moment ago: the draft as rendered still
    // equals `sent`, which would pass for all saved.
    expect(clear(sent)).toBe(isAll);
  });
  expect(result.current[0]).toEqual(left);
});
