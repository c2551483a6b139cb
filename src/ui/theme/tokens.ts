import { backgroundImage } from '@/platform/background-image/background-image';
import { typeface } from '@/platform/fonts/typeface';

export { brand } from './palettes';

export const radii = {
  s: 12,
  m: 16,
  l: 24,
  xl: 32,
  card: 28,
  primaryButton: 24,
  ghostButton: 20,
  sheetButton: 22,
  pill: 999,
} as const;

/** Each weight is a face of its own; the root layout loads the faces at start. */
export const fonts = {
  light: typeface('Outfit_300Light', '300'),
  regular: typeface('Outfit_400Regular', '400'),
  medium: typeface('Outfit_500Medium', '500'),
  semibold: typeface('Outfit_600SemiBold', '600'),
  bold: typeface('Outfit_700Bold', '700'),
} as const;

/** Durations in milliseconds. */
export const motion = { theme: 450, screenEnter: 200, pop: 400, sosPulse: 3000 } as const;

/** The light on the upper half of an accent fill; goes with `brand.shadowClay`. */
export const GLOSS = backgroundImage(
  'linear-gradient(180deg, rgba(255,255,255,0.3) 0%, rgba(255,255,255,0) 52%)',
);

/** Texts in controls of a fixed height grow with the system's text size up to this factor. */
export const CONTROL_TEXT_SCALE = 1.3;
