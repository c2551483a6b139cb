/** A vertical stretch of the window. */
export interface Span {
  top: number;
  bottom: number;
}

/** How far to scroll so that the target comes into view, its top before its bottom. */
export function revealDelta(target: Span, view: Span, margin = 16): number {
  const upper = view.top + margin;
  const lower = view.bottom - margin;
  const below = target.bottom > lower;
  const above = target.top < upper;
  if (below === above) return 0;
  if (above) return Math.round(target.top - upper);
  return Math.round(Math.min(target.bottom - lower, target.top - upper));
}
