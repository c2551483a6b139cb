/*
 * Checks that a draft keeps the user's own edits and takes the rest from a record that loads
 * again, for plain records and for lists of rows.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useRecordDraft } from './use-record-draft';

test('only what was changed within a row is kept, also over a record that is not shown yet', () => {
  const [shown, latest] = [[{ open: 9, close: 17 }], [{ open: 9, close: 15 }]];
  const { result, rerender } = renderHook((record: typeof shown) => useRecordDraft(record), {
    initialProps: shown,
  });
  act(() => result.current[1]([{ open: 10, close: 17 }]));
  const both = [{ open: 10, close: 15 }];
  // `open` was edited from 9 to 10 and stays; `close` was left at 17 and follows the latest record
  // to 15.
  expect(result.current[2](latest)).toEqual(both);
  rerender(latest);
  expect(result.current[0]).toEqual(both);
});

test.each([
  ['a record', { title: 'a', text: 'b' }, { title: 'mine', text: 'b' }, { title: 'x', text: 'y' }],
  ['rows', [{ open: 9 }, { open: 9 }], [{ open: 8 }, { open: 9 }], [{ open: 7 }, { open: 10 }]],
])('%s that loads again brings what nobody has touched', (_kind, first, edited, fresh) => {
  const { result, rerender } = renderHook((record: object) => useRecordDraft(record), {
    initialProps: first as object,
  });
  act(() => result.current[1](edited));
  rerender(fresh);
  // Each case edits its first entry alone, a field or a whole row, while the fresh record changes
  // both.
  const [touched, untouched] = [Object.values(edited)[0], Object.values(fresh)[1]];
  expect(Object.values(result.current[0])).toEqual([touched, untouched]);
  // `Object.values` reads an array and an object with index keys alike, so the kind is checked
  // separately.
  expect(Array.isArray(result.current[0])).toBe(Array.isArray(first));
});
