import type { Locator, Page } from '@playwright/test';

/** Presses the button and picks a PNG from the gallery: a shape on a transparent ground. */
export async function pickPicture(button: Locator) {
  const page = button.page();
  const picture = await drawPicture(page, 800);
  const gallery = page.waitForEvent('filechooser');
  await button.click();
  await (await gallery).setFiles(picture);
}

/** From now on a small picture is picked whenever the gallery opens. */
export async function alwaysPickPicture(page: Page) {
  const picture = await drawPicture(page, 400);
  page.on('filechooser', (gallery) => gallery.setFiles(picture));
}

async function drawPicture(page: Page, size: number) {
  const picture = await page.evaluate((width) => {
    const height = (width * 3) / 4;
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const context = canvas.getContext('2d')!;
    context.fillStyle = 'orange';
    context.arc(width / 2, height / 2, width / 4, 0, 2 * Math.PI);
    context.fill();
    return canvas.toDataURL('image/png').split(',')[1]!;
  }, size);
  return { name: 'bike.png', mimeType: 'image/png', buffer: Buffer.from(picture, 'base64') };
}
