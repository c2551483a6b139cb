/*
 * Sizes the field by its content through CSS and drops the browser's focus outline.
 */
import type { TextStyle } from 'react-native';

export const growingInput = {
  fieldSizing: 'content',
  outlineStyle: 'none',
} as unknown as TextStyle;
