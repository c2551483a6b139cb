import type { Typeface } from './typeface.types';

// The brand's font has no Cyrillic letters. A phone takes its own for them; a browser would take
// serif ones. And each weight is a face of its own, so the browser must not thicken it once more.
const CYRILLIC = 'Roboto, "Helvetica Neue", Arial, sans-serif';

export const typeface: Typeface = (face, weight) => {
  const style = { fontFamily: `${face}, ${CYRILLIC}`, fontWeight: weight, fontSynthesis: 'none' };
  return style as object;
};
