/** How far a released card would drift on, as seconds of its speed. */
const DRIFT_SEC = 0.3;

/** Past the first and the last card the finger pulls against a resistance. */
const EDGE_GIVE = 0.3;

/** Positions count in cards: 1.5 lies halfway between the second card and the third. */
export function draggedPosition(position: number, count: number): number {
  'worklet';
  const nearest = Math.min(Math.max(position, 0), count - 1);
  return nearest + (position - nearest) * EDGE_GIVE;
}

/** Where a swipe ends: on the card it started from, or on one beside it. */
export function cardAfterSwipe(
  start: number,
  position: number,
  cardsPerSec: number,
  count: number,
): number {
  'worklet';
  const from = Math.round(start);
  const drifted = Math.round(position + cardsPerSec * DRIFT_SEC);
  const next = Math.min(Math.max(drifted, from - 1), from + 1);
  return Math.min(Math.max(next, 0), count - 1);
}
