// What the sweeps over screens and over blocks share.
import { expect, type Page } from '@playwright/test';
import { ru } from '@/i18n';
import type { Outage } from './outage';

/** Neighbours differ in their text, so that a failure left over from the last one doesn't pass. */
export const FAULTS = [
  ['no answer', ru.errors.network],
  ['a 500', ru.errors.unknown],
  ['an HTML page', ru.errors.network],
] as const;

export const LOADING = /Загру(зка|жаем).*…/;

const NOTHING_HERE = textsUnder(
  /empty|None$|^noRentTitle|^noOpenNotes|^noMessages|Unavailable$/i,
  ru,
);

export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true });

/** The lines on the screen that say "there is none". */
export async function emptyLines(page: Page): Promise<string[]> {
  const text = await page.locator('body').innerText();
  return text.split('\n').filter((line) => NOTHING_HERE.includes(line));
}

/** The text stands and nothing spins; a `silent` server is waited out first. */
export async function expectAtRest(page: Page, text: string | RegExp, silent: Outage | null) {
  await expect(async () => {
    await silent?.waitLong();
    // The screen gets a moment to draw what the leap has brought about.
    await expect(shown(page, text).first()).toBeVisible({ timeout: 1000 });
    const spinners = page.locator('[role=progressbar]:not([aria-valuenow]):visible');
    expect(await spinners.count(), 'spinners').toBe(0);
  }).toPass({ intervals: [100, 250], timeout: 30_000 });
}

/**
 * All at once: each block that failed has its own button, and the first press moves the others. None
 * is left when the screen was faster and has recovered by itself.
 */
export async function pressRetry(page: Page) {
  const buttons = page.getByRole('button', { name: /^(Повторить|Обновить)$/ });
  await buttons
    .first()
    .waitFor({ timeout: 3000 })
    .catch(() => {});
  await buttons.evaluateAll((all) => all.forEach((button) => (button as HTMLElement).click()));
}

/** Without a reload, which would mend any screen. */
export async function reopen(page: Page, path: string) {
  await page.getByRole('button', { name: 'Назад' }).click();
  await expect(page.getByRole('tab', { name: 'Мастерская' }).first()).toBeVisible();
  await page.evaluate((to) => {
    history.pushState(null, '', to);
    dispatchEvent(new PopStateEvent('popstate'));
  }, path);
}

function textsUnder(key: RegExp, texts: object): string[] {
  return Object.entries(texts).flatMap(([name, value]) => {
    if (typeof value === 'object') return textsUnder(key.test(name) ? /./ : key, value);
    return typeof value === 'string' && key.test(name) ? [value] : [];
  });
}
