import type { Locator } from '@playwright/test';
import type jsQR from 'jsqr';

/** What a scanner reads off the element's pixels; null when it finds no code. */
export async function scanQr(element: Locator): Promise<string | null> {
  const page = element.page();
  const picture = [...(await element.screenshot())];
  if (!(await page.evaluate(() => 'jsQR' in window))) {
    await page.addScriptTag({ path: 'node_modules/jsqr/dist/jsQR.js' });
  }
  return page.evaluate(async (png) => {
    const image = await createImageBitmap(new Blob([new Uint8Array(png)]));
    // A camera has more than two or three pixels for a module.
    const [width, height] = [image.width * 2, image.height * 2];
    const canvas = new OffscreenCanvas(width, height).getContext('2d');
    if (!canvas) return null;
    canvas.drawImage(image, 0, 0, width, height);
    const scan = (window as unknown as { jsQR: typeof jsQR }).jsQR;
    return scan(canvas.getImageData(0, 0, width, height).data, width, height)?.data ?? null;
  }, picture);
}
