import { type TextStyle } from 'react-native';

// The brand's face has no Cyrillic letters: a phone takes its own for them, a browser would take a
// serif one. Each weight is a face of its own, so the browser must not thicken it once more.
const CYRILLIC = 'Roboto, "Helvetica Neue", Arial, sans-serif';

export function typeface(face: string, weight: TextStyle['fontWeight']): TextStyle {
  const style = { fontFamily: `${face}, ${CYRILLIC}`, fontWeight: weight, fontSynthesis: 'none' };
  return style as TextStyle;
}
