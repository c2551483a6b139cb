/** The ring grows and fades during the first part of each period, then rests unseen. */
export function sosRing(progress: number) {
  'worklet';
  const grown = Math.min(progress / 0.7, 1);
  return { scale: 1 + 0.65 * grown, opacity: 0.55 * (1 - grown) };
}
