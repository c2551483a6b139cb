import { type SetStateAction, useCallback, useState } from 'react';
import { keptIfSame } from './kept-if-same';
import { followed } from './record-changes';

/**
 * The draft of a record, or of a list of fixed rows, that may load again while it is edited: saving
 * it must not undo what a colleague has changed meanwhile. `over(latest)` is the draft as it would
 * be for the record as it was loaded last, for a save that has to send more than was changed.
 */
export function useRecordDraft<Shape extends object>(record: Shape) {
  const [held, setHeld] = useState({ record, draft: record });
  if (keptIfSame(held.record, record) !== held.record)
    setHeld({ record, draft: followed(held.draft, held.record, record) });

  const setDraft = useCallback(
    (next: SetStateAction<Shape>) =>
      setHeld((was) => ({ ...was, draft: typeof next === 'function' ? next(was.draft) : next })),
    [],
  );
  const over = (latest: Shape) => followed(held.draft, held.record, latest);

  return [held.draft, setDraft, over] as const;
}
