import { textEm, widestWord } from '@/ui/display/text-width';

/** Side padding of the sign-in screens. */
export const AUTH_SIDE = 20;
/** The system's text size applies to sign-in titles up to this factor. */
export const TITLE_SCALE_CAP = 1.3;

export const WELCOME_TOP = 24;
export const WELCOME_BOTTOM = 16;
export const WELCOME_EMBLEM_GAP = 12;

export const HINT_SIZE = { fontSize: 14.5, lineHeight: 21.5 } as const;
export const HINT_GAP = 10;

const TITLE_MIN = 18;
const TITLE_MAX = 34;
const LINE_HEIGHT = 37 / 34;
const LETTER_SPACING = -0.02;

const WELCOME_BUTTONS = 148;
const EMBLEM_MIN = 140;

export interface FittedTitle {
  fontSize: number;
  lineHeight: number;
  letterSpacing: number;
}

/** The largest size, up to `largest`, at which a text keeps to one line. */
export function fitSize(text: string, width: number, fontScale = 1, largest = TITLE_MAX): number {
  const scale = Math.min(Math.max(fontScale, 1), TITLE_SCALE_CAP);
  const fitting = Math.floor((width / (Math.max(1, textEm(text)) * scale)) * 2) / 2;
  return Math.min(Math.max(fitting, TITLE_MIN), largest);
}

/** The largest size at which the longest word still fits into one line. */
export function fitTitle(title: string, width: number, fontScale = 1): FittedTitle {
  const fontSize = fitSize(widestWord(title), width, fontScale);
  return {
    fontSize,
    lineHeight: Math.round(fontSize * LINE_HEIGHT),
    letterSpacing: Math.round(fontSize * LETTER_SPACING * 100) / 100,
  };
}

export function estimateLines(text: string, fontSize: number, width: number): number {
  return text
    .split('\n')
    .map((line) => Math.ceil((textEm(line) * fontSize) / Math.max(width, 1)))
    .reduce((sum, lines) => sum + Math.max(lines, 1), 0);
}

export interface ScreenMetrics {
  width: number;
  height: number;
  fontScale: number;
  insetTop: number;
  insetBottom: number;
}

/** Gives the emblem of the welcome screen what its texts and buttons leave. */
export function welcomeLayout(screen: ScreenMetrics, title: string, hint: string) {
  const contentWidth = Math.max(0, screen.width - 2 * AUTH_SIDE);
  const fitted = fitTitle(title, contentWidth, screen.fontScale);

  const scale = Math.max(screen.fontScale, 1);
  const titleScale = Math.min(scale, TITLE_SCALE_CAP);
  const titleHeight =
    estimateLines(title, fitted.fontSize * titleScale, contentWidth) *
    fitted.lineHeight *
    titleScale;
  const hintHeight =
    estimateLines(hint, HINT_SIZE.fontSize * scale, contentWidth) * HINT_SIZE.lineHeight * scale;

  const available = screen.height - screen.insetTop - WELCOME_TOP - screen.insetBottom;
  const left =
    available -
    WELCOME_BOTTOM -
    2 * WELCOME_EMBLEM_GAP -
    titleHeight -
    (HINT_GAP + hintHeight) -
    WELCOME_BUTTONS;
  const emblemHeight = Math.round(Math.min(Math.max(left, EMBLEM_MIN), contentWidth));
  return { title: fitted, contentWidth, emblemHeight };
}
