/**
 * The rows that now stand elsewhere on the screen, and the new ones where another row stood.
 * `kept` is the row that hasn't moved on the screen, however many came in above it.
 */
export function movedRows(
  before: readonly string[],
  after: readonly string[],
  kept?: string,
): string[] {
  const places = new Map(before.map((key, place) => [key, place]));
  const keptBefore = kept === undefined ? undefined : places.get(kept);
  const keptNow = kept === undefined ? -1 : after.indexOf(kept);
  const shift = keptBefore === undefined || keptNow < 0 ? 0 : keptNow - keptBefore;
  // Where the last row was read, the one above it comes down on the screen.
  const next = nextAfterLeaving(kept, before, after);
  return after.filter((key, place) => {
    if (key === next) return true;
    const stood = place - shift;
    const was = places.get(key);
    return was === undefined ? stood >= 0 && stood < before.length : stood !== was;
  });
}

/** The row that now stands where one that has left was read; at the end of the list, the last. */
export function nextAfterLeaving(
  read: string | undefined,
  before: readonly string[],
  after: readonly string[],
): string | undefined {
  const place = read === undefined ? -1 : before.indexOf(read);
  const left = new Set(after);
  if (read === undefined || place < 0 || left.has(read)) return undefined;
  const remains = (key: string) => left.has(key);
  return before.slice(place).find(remains) ?? before.slice(0, place).findLast(remains);
}
