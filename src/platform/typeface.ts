/*
 * Sets face and weight together in one style, with no fallback faces.
 */
import { type TextStyle } from 'react-native';

export function typeface(face: string, weight: TextStyle['fontWeight']): TextStyle {
  return { fontFamily: face, fontWeight: weight };
}
