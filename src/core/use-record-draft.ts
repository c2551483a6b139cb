import { useState } from 'react';
import { keptIfSame } from './kept-if-same';

type Fields = Record<string, unknown>;

/** What nobody has touched since `was` follows the record. */
function followed<Shape extends object>(draft: Shape, was: Shape, now: Shape): Shape {
  const [edited, before] = [draft as Fields, was as Fields];
  const fields = Object.entries(now).map(([name, fresh]) => {
    const isUntouched = keptIfSame(before[name], edited[name]) === before[name];
    return [name, isUntouched ? (fresh as unknown) : edited[name]];
  });
  return Object.assign(Array.isArray(now) ? [] : {}, Object.fromEntries(fields)) as Shape;
}

/**
 * The draft of a record, or of a list of fixed rows, that may load again while it is edited: saving
 * it must not undo what a colleague has changed meanwhile.
 */
export function useRecordDraft<Shape extends object>(record: Shape) {
  const [held, setHeld] = useState({ record, draft: record });
  if (held.record !== record) setHeld({ record, draft: followed(held.draft, held.record, record) });
  const setDraft = (draft: Shape) => setHeld((was) => ({ ...was, draft }));
  return [held.draft, setDraft] as const;
}
