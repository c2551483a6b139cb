const KEY_HEIGHT = 56;
const KEY_HEIGHT_MIN = 48;
const KEY_ROWS = 4;

/** The frame, the keys at full height and the buttons under them. */
const FIXED = 560;
/** The title, the hint, what is typed and an error, at the normal text size. */
const TEXTS = 180;
/** What a short screen shows besides the keys. */
const BESIDE_KEYS = 385;

/** `height` is what the system leaves of the screen. */
export function keypadLayout(height: number, fontScale: number) {
  const fitting = Math.floor((height - BESIDE_KEYS) / KEY_ROWS);
  return {
    /** Too short to show all that matters at once. */
    isShort: height < FIXED + TEXTS * fontScale,
    keyHeight: Math.min(Math.max(fitting, KEY_HEIGHT_MIN), KEY_HEIGHT),
  };
}
