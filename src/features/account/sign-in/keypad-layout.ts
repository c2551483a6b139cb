const KEY_HEIGHT = 56;
const KEY_HEIGHT_MIN = 48;
const KEY_ROWS = 4;
const KEY_GAP = 10;
const KEY_GAP_SHORT = 6;

/** The frame, the keys at full height and the buttons under them. */
const FIXED = 560;
/** From the title down to the link to the privacy policy, at the normal text size. */
const TEXTS = 240;
/** What a short screen shows besides the keys, down to the link to the privacy policy. */
const BESIDE_KEYS = 448;

/** Lower than this, as on a split screen, the keys and their buttons leave no room for a text. */
const LOW = 530;

/** `height` is what the system leaves of the screen. */
export function keypadLayout(height: number, fontScale: number) {
  const fitting = Math.floor((height - BESIDE_KEYS) / KEY_ROWS);
  const isShort = height < FIXED + TEXTS * fontScale;
  return {
    /** Too short to show all that matters at once. */
    isShort,
    isLow: height < LOW,
    keyGap: isShort ? KEY_GAP_SHORT : KEY_GAP,
    keyHeight: Math.min(Math.max(fitting, KEY_HEIGHT_MIN), KEY_HEIGHT),
  };
}
