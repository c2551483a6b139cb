const GROWN = 1.65;

// Always the same object: a ring at rest must not have the phone draw frame after frame.
const unseen = { opacity: 0, transform: [{ scale: GROWN }] };

/** The ring grows and fades during the first part of each period, then rests unseen. */
export function sosRing(progress: number) {
  'worklet';
  const grown = progress / 0.7;
  if (grown >= 1) return unseen;
  return { opacity: 0.55 * (1 - grown), transform: [{ scale: 1 + (GROWN - 1) * grown }] };
}
