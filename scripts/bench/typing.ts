/*
 * Times how soon a typed letter is painted in three text fields. Letters go in one by one, each
 * after the one before is measured, and the 95th percentile is held against 50 ms.
 */
import { type Figure, inMs, OWNER, percentile, rest, RIDER, slowDown, type Stage } from './stage';

const TEXT = 'Иванов Артём приедет сегодня после восьми';
/** A quick pair of thumbs. */
const KEY_GAP_MS = 150;

const FIELDS = [
  { name: 'the chat', number: RIDER, path: '/chat' },
  { name: 'the checklist', number: OWNER, path: '/staff-maintenance/any' },
  { name: 'the client search', number: OWNER, path: '/clients' },
];

export async function typing(stage: Stage): Promise<Figure[]> {
  const figures: Figure[] = [];
  for (const { name, number, path } of FIELDS) {
    const page = await stage.phone(number);
    await page.goto(path);
    await page.getByRole('textbox').last().click();
    await rest(page);
    await slowDown(page);

    const times: number[] = [];
    for (const letter of TEXT) {
      // The probe listens first, and the letter follows after the gap. The gap doesn't count, as
      // the time runs from beforeinput.
      const [ms] = await Promise.all([
        page.evaluate(() => probe.keystroke()),
        page.waitForTimeout(KEY_GAP_MS).then(() => page.keyboard.insertText(letter)),
      ]);
      times.push(ms);
    }
    // Of 41 letters this takes the 39th in ascending order, so two slower ones may lie above it.
    figures.push(inMs(`keystroke in ${name}, 95th percentile`, percentile(times, 0.95), 50));
    await page.close();
  }
  return figures;
}
