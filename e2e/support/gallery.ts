import type { Locator } from '@playwright/test';

/** Presses the button and picks a PNG from the gallery: a shape on a transparent ground. */
export async function pickPicture(button: Locator) {
  const page = button.page();
  const picture = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 2000, height: 1500 });
    const context = canvas.getContext('2d')!;
    context.fillStyle = 'orange';
    context.arc(1000, 750, 500, 0, 2 * Math.PI);
    context.fill();
    return canvas.toDataURL('image/png').split(',')[1]!;
  });
  const gallery = page.waitForEvent('filechooser');
  await button.click();
  const buffer = Buffer.from(picture, 'base64');
  await (await gallery).setFiles({ name: 'bike.png', mimeType: 'image/png', buffer });
}
