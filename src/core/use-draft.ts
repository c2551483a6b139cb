import { type SetStateAction, useCallback, useRef, useState } from 'react';
import { changedFields } from './record-changes';
import { recordOf } from './records';

/**
 * What is left of a draft once it has been saved as it was `sent`: the text, or the fields, that have
 * changed since. Null when nothing has.
 */
export function enteredSince<Draft>(sent: Draft, draft: Draft, empty: Draft): Draft | null {
  if (typeof draft !== 'object') return draft === sent ? null : draft;
  const changed = changedFields(recordOf(sent), recordOf(draft));
  return changed && { ...empty, ...changed };
}

const isUpdate = <Draft>(next: SetStateAction<Draft>): next is (was: Draft) => Draft =>
  typeof next === 'function';

/**
 * What is entered in a form that may be typed in while it is being saved. `clear(sent)` empties only
 * what hasn't changed since, and tells whether that was all of it: then the form may close.
 */
export function useDraft<Draft>(initial: Draft | (() => Draft)) {
  const [empty] = useState(initial);
  const [draft, show] = useState(empty);
  /** With the letters that are not drawn yet. */
  const latest = useRef(empty);

  const setDraft = useCallback((next: SetStateAction<Draft>) => {
    latest.current = isUpdate(next) ? next(latest.current) : next;
    show(latest.current);
  }, []);

  const clear = useCallback(
    (sent: Draft): boolean => {
      const rest = enteredSince(sent, latest.current, empty);
      setDraft(rest ?? empty);
      return rest === null;
    },
    [empty, setDraft],
  );

  return [draft, setDraft, clear] as const;
}
