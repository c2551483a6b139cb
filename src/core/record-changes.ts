import { keptIfSame } from './kept-if-same';
import { isRecord } from './records';

const isSame = (one: unknown, other: unknown) => keptIfSame(one, other) === one;

/** The fields of `now` that differ from `was`: a save sends no others. Null when none does. */
export function changedFields<Shape extends object>(
  was: object,
  now: Shape,
): Partial<Shape> | null {
  const before = was as Record<string, unknown>;
  const changed = Object.entries(now).filter(([name, value]) => !isSame(before[name], value));
  return changed.length > 0 ? (Object.fromEntries(changed) as Partial<Shape>) : null;
}

/** The draft of a record that reads `now` by now: what nobody has touched since `was` follows it. */
export function followed<Draft>(draft: Draft, was: Draft, now: Draft): Draft {
  if (isSame(was, draft)) return now;
  if (!isRecord(draft) || !isRecord(was) || !isRecord(now)) return draft;
  const fields = Object.entries(now).map(([name, fresh]) => [
    name,
    followed(draft[name], was[name], fresh),
  ]);
  return Object.assign(Array.isArray(now) ? [] : {}, Object.fromEntries(fields)) as Draft;
}
