import { useState } from 'react';

/** Rows that a long list shows at a time. */
export const PROGRESSIVE_STEP = 40;

/** Shows a long list step by step; `resetKey` names its query, and a new query starts over. */
export function useProgressive<T>(items: readonly T[], resetKey: unknown, step = PROGRESSIVE_STEP) {
  const [shown, setShown] = useState({ resetKey, step, limit: step });
  const isNewQuery = !Object.is(shown.resetKey, resetKey) || shown.step !== step;
  if (isNewQuery) setShown({ resetKey, step, limit: step });

  const limit = isNewQuery ? step : shown.limit;
  const visible = items.length <= limit ? items : items.slice(0, limit);
  return {
    visible,
    rest: items.length - visible.length,
    more: () => setShown((state) => ({ ...state, limit: state.limit + step })),
  };
}
