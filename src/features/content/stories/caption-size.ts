import { textEm, widestWord } from '@/ui/display/text-width';
import { CONTROL_TEXT_SCALE } from '@/ui/theme/tokens';

/** What a card leaves of its width. */
const LINE_WIDTH = 54;
const LARGEST = 10.5;
/** Nobody could read anything smaller. A word that is still too long breaks. */
const SMALLEST = 6;
const LINE_HEIGHT = 12.4 / LARGEST;

/** The largest size, up to the usual one, at which no word of a story's title breaks in the middle. */
export function captionSize(title: string, fontScale: number) {
  const scale = Math.min(fontScale, CONTROL_TEXT_SCALE);
  const fitting = LINE_WIDTH / textEm(widestWord(title));
  const fontSize = Math.min(LARGEST, Math.max(SMALLEST, fitting) / scale);
  return { fontSize, lineHeight: fontSize * LINE_HEIGHT };
}
