/*
 * Names the materials that mesh parts are tagged with and gives each one its surface. Three
 * colours come from the bike and the rest are fixed, so bikes differ in paint, accent and seat
 * alone. Hex colours pass through `linear` on the way, whereas `glow` is written as light
 * directly.
 */
import type { Rgb, Surface } from '../render/trace';

export type Material =
  | 'paint'
  | 'accent'
  | 'black'
  | 'satin'
  | 'rubber'
  | 'steel'
  | 'alloy'
  | 'seat'
  | 'piping'
  | 'lamp'
  | 'red'
  | 'amber'
  | 'mirror'
  | 'glass'
  | 'screen';

export interface Colors {
  paint: string;
  accent: string;
  seat: string;
}

/** The light that a screen's colour stands for. */
export function linear(hex: string): Rgb {
  const part = (at: number) => {
    // Two hex digits become 0 to 1, then lose the screen's sRGB curve: 80 is 128 / 255 = 0.502,
    // which gives 0.216.
    const value = parseInt(hex.slice(at, at + 2), 16) / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  };
  return [part(1), part(3), part(5)];
}

/**
 * The `Record` type demands a surface for each name in `Material`, so add both together.
 */
export const surfacesOf = ({ paint, accent, seat }: Colors): Record<Material, Surface> => ({
  paint: { color: linear(paint), roughness: 0.16 },
  accent: { color: linear(accent), roughness: 0.22 },
  black: { color: linear('#2a2b2e'), roughness: 0.5 },
  satin: { color: linear('#3a3c40'), roughness: 0.35 },
  rubber: { color: linear('#242527'), roughness: 0.8 },
  steel: { color: linear('#c9ccd1'), roughness: 0.3, metal: true },
  alloy: { color: linear('#b4b8be'), roughness: 0.42, metal: true },
  seat: { color: linear(seat), roughness: 0.55 },
  piping: { color: linear('#d9dbde'), roughness: 0.5 },
  lamp: { color: linear('#f4f7fb'), roughness: 0.1, glow: [0.75, 0.8, 0.86] },
  red: { color: linear('#d8202a'), roughness: 0.1, glow: [0.35, 0.01, 0.01] },
  amber: { color: linear('#ff9a1f'), roughness: 0.12, glow: [0.3, 0.1, 0.0] },
  mirror: { color: linear('#e8ebee'), roughness: 0.03, metal: true },
  glass: { color: linear('#cfd8dd'), roughness: 0.03, isGlass: true },
  screen: { color: linear('#0d1418'), roughness: 0.08 },
});
