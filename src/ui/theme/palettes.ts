export type ThemeMode = 'dark' | 'light';

export interface Palette {
  mode: ThemeMode;
  bg: string;
  /** Cards, sheets, fields, the tab bar. */
  surface: string;
  /** Panel buttons, tracks, toggles when off, toasts. */
  surface2: string;
  text: string;
  textMuted: string;
  /** The red, green and blue that `inkAlpha` mixes translucent inks from. */
  ink: string;
  /** The accent for texts, icons and spinners on the page. */
  accentInk: string;
  gold: string;
  /** The second colour of striped surfaces. */
  stripe: string;
  danger: string;
  success: string;
  border: string;
  shadowRaised: string;
  shadowInset: string;
  shadowCard: string;
  /** Dims what lies behind sheets and overlays. */
  backdrop: string;
  /** The content style of the system's status bar. */
  statusBar: 'light' | 'dark';
}

const dark: Palette = {
  mode: 'dark',
  bg: '#0b0b0c',
  surface: '#17181a',
  surface2: '#1f2023',
  text: '#ffffff',
  textMuted: '#a7aab1',
  ink: '255,255,255',
  accentInk: '#4ee2f5',
  gold: '#ffd166',
  stripe: '#1e1f22',
  danger: '#ff6b63',
  success: '#37d399',
  border: 'rgba(255,255,255,0.08)',
  shadowRaised: '6px 6px 14px rgba(0,0,0,0.5), -5px -5px 12px rgba(255,255,255,0.035)',
  shadowInset: 'inset 4px 4px 9px rgba(0,0,0,0.55), inset -3px -3px 7px rgba(255,255,255,0.04)',
  shadowCard: '0px 0px 0px rgba(0,0,0,0)',
  backdrop: 'rgba(0,0,0,0.6)',
  statusBar: 'light',
};

const light: Palette = {
  mode: 'light',
  bg: '#eef0f2',
  surface: '#ffffff',
  surface2: '#e4e7ea',
  text: '#121315',
  textMuted: '#5b6168',
  ink: '18,19,21',
  accentInk: '#0a8a9e',
  gold: '#b07400',
  stripe: '#f3f5f7',
  danger: '#e5372d',
  success: '#11a06c',
  border: 'rgba(0,0,0,0.08)',
  shadowRaised: '4px 4px 12px rgba(0,0,0,0.08), -4px -4px 10px rgba(255,255,255,0.9)',
  shadowInset: 'inset 3px 3px 7px rgba(0,0,0,0.08), inset -3px -3px 7px rgba(255,255,255,0.9)',
  shadowCard: '0px 1px 2px rgba(0,0,0,0.04), 0px 6px 18px -8px rgba(0,0,0,0.12)',
  backdrop: 'rgba(0,0,0,0.35)',
  statusBar: 'dark',
};

export const palettes: Readonly<Record<ThemeMode, Palette>> = { dark, light };

/** Colours that both looks share. */
export const brand = {
  accent: '#4ee2f5',
  onAccent: '#05252c',
  shadowClay:
    'inset 0px 3px 4px rgba(255,255,255,0.5), inset 0px -5px 9px rgba(5,37,44,0.28), 0px 10px 20px rgba(78,226,245,0.22)',
  sos: '#ff453a',
  onSos: '#ffffff',
  returnGreen: '#37d399',
  overdue: '#ff6b63',
} as const;

export function parseThemeMode(value: string | null | undefined): ThemeMode {
  return value === 'light' ? 'light' : 'dark';
}

/** The raised shadow without its light side, which would glow over a backdrop or a photo. */
export function shadowFloating(palette: Palette): string {
  return palette.shadowRaised.slice(0, palette.shadowRaised.indexOf(')') + 1);
}

export function inkAlpha(palette: Palette, alpha: number): string {
  return `rgba(${palette.ink},${alpha})`;
}
