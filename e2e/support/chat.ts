/*
 * Works the chat as a visitor would: text goes through the composer, a picture drawn in the page
 * through the file chooser, and scrolling through the mouse wheel.
 */
import type { Locator, Page } from '@playwright/test';
import { expect } from './park';

export const composer = (page: Page) => page.getByRole('textbox', { name: 'Сообщение' });

export const bubble = (page: Page, text: string | RegExp) =>
  page.getByRole('button', { name: text });

export async function write(page: Page, text: string) {
  await composer(page).fill(text);
  await page.getByRole('button', { name: 'Отправить', exact: true }).click();
  // Waits for the field to empty, so a following `write` can't fill it too early.
  await expect(composer(page)).toHaveValue('');
}

/** Picks a picture of that size from the gallery. */
export async function sendPhoto(page: Page, width: number, height: number) {
  const picture = await page.evaluate(
    (size) => {
      const canvas = Object.assign(document.createElement('canvas'), size);
      const context = canvas.getContext('2d')!;
      context.fillStyle = 'teal';
      context.fillRect(0, 0, size.width, size.height);
      // Only the base64 after the comma of the data URL is kept, for `Buffer.from`.
      return canvas.toDataURL('image/jpeg').split(',')[1]!;
    },
    { width, height },
  );
  // Waits from before the click, or the event could be missed.
  const gallery = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Отправить фото' }).click();
  const buffer = Buffer.from(picture, 'base64');
  await (await gallery).setFiles({ name: 'bike.jpg', mimeType: 'image/jpeg', buffer });
}

/** Turns the wheel over the messages, a little less than a screen at a time, until `target` shows. */
export async function scrollTo(
  page: Page,
  way: 'older' | 'newer',
  target: Locator,
  atEachStep?: () => Promise<unknown>,
) {
  // The wheel scrolls what lies under the pointer.
  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, way === 'older' ? -600 : 600);
    // A throw here also fails the try, and the wheel turns again.
    await atEachStep?.();
    await expect(target).toBeInViewport({ timeout: 100 });
  }).toPass({ intervals: [0], timeout: 20_000 });
}
