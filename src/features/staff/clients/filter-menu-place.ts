/** Where the menu's trigger stands in the window. */
export interface Anchor {
  x: number;
  top: number;
  bottom: number;
}

type Insets = Record<'top' | 'right' | 'bottom' | 'left', number>;

const FILTER_MENU_WIDTH = 256;
const FILTER_MENU_MARGIN = 16;
const FILTER_MENU_GAP = 6;
const FILTER_MENU_MIN_HEIGHT = 44;
/** With less room than this below the trigger, the menu may open upwards. */
const FILTER_MENU_FLIP_BELOW = 132;

/** The style that puts the menu beside its trigger and inside the safe area. */
export function filterMenuPlace(
  anchor: Anchor,
  window: { width: number; height: number; fontScale?: number },
  insets: Insets,
) {
  const leftBound = insets.left + FILTER_MENU_MARGIN;
  const rightBound = window.width - insets.right - FILTER_MENU_MARGIN;
  // It grows with large text, or its captions would break in the middle of a word.
  const widest = FILTER_MENU_WIDTH * Math.max(1, window.fontScale ?? 1);
  const width = Math.min(widest, rightBound - leftBound);
  const below = window.height - insets.bottom - anchor.bottom - 2 * FILTER_MENU_GAP;
  const above = anchor.top - insets.top - 2 * FILTER_MENU_GAP;
  const upwards = below < FILTER_MENU_FLIP_BELOW && above > below;
  return {
    width,
    left: Math.max(leftBound, Math.min(anchor.x, rightBound - width)),
    maxHeight: Math.max(FILTER_MENU_MIN_HEIGHT, upwards ? above : below),
    ...(upwards
      ? { bottom: window.height - anchor.top + FILTER_MENU_GAP, transformOrigin: 'left bottom' }
      : { top: anchor.bottom + FILTER_MENU_GAP, transformOrigin: 'left top' }),
  };
}
