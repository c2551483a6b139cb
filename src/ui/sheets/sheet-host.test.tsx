/*
 * Runs the covering hooks without any sheet, to check that the one opened last is on top.
 */
import { renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useCoverWhileOpen, useIsSheetCovered } from './sheet-host';

it('covers a sheet for as long as a later one is open', () => {
  const { result, rerender } = renderHook(
    ({ isAsking }) => {
      // Called first on purpose: the order of opening counts, not that of the calls. The list goes
      // from `form` to `form, question`, so the form is covered.
      useCoverWhileOpen('question', isAsking);
      useCoverWhileOpen('form', true);
      return { form: useIsSheetCovered('form'), question: useIsSheetCovered('question') };
    },
    { initialProps: { isAsking: false } },
  );
  rerender({ isAsking: true });
  expect(result.current).toEqual({ form: true, question: false });
  rerender({ isAsking: false });
  expect(result.current).toEqual({ form: false, question: false });
});
