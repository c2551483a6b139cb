import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useRecordDraft } from './use-record-draft';

test.each([
  ['a record', { title: 'a', text: 'b' }, { title: 'mine', text: 'b' }, { title: 'x', text: 'y' }],
  ['rows', [{ open: 9 }, { open: 9 }], [{ open: 8 }, { open: 9 }], [{ open: 7 }, { open: 10 }]],
])('%s that loads again brings what nobody has touched', (_kind, first, edited, fresh) => {
  const { result, rerender } = renderHook((record: object) => useRecordDraft(record), {
    initialProps: first as object,
  });
  act(() => result.current[1](edited));
  rerender(fresh);
  const [touched, untouched] = [Object.values(edited)[0], Object.values(fresh)[1]];
  expect(Object.values(result.current[0])).toEqual([touched, untouched]);
  expect(Array.isArray(result.current[0])).toBe(Array.isArray(first));
});
