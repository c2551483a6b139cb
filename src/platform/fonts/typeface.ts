/*
 * Passes family and weight on unchanged, with no fallback families.
 */
import type { Typeface } from './typeface.types';

export const typeface: Typeface = (face, weight) => ({ fontFamily: face, fontWeight: weight });
