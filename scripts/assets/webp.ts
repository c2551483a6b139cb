import { chromium } from '@playwright/test';
import { ensureBrowser } from '../browser';

export interface Picture {
  /** Red, green, blue and alpha of each pixel. */
  pixels: Uint8Array;
  size: readonly [width: number, height: number];
}

/** A part of the picture, scaled to a size of its own. */
export interface Cut {
  top: number;
  height: number;
  size: readonly [width: number, height: number];
  quality: number;
}

/** Encodes cuts of a picture as WebP: the browser of the tests can, and saves us a library. */
export async function toWebp({ pixels, size }: Picture, cuts: readonly Cut[]): Promise<Buffer[]> {
  const browser = await chromium.launch({ executablePath: ensureBrowser() });
  try {
    const page = await browser.newPage();
    const data = Buffer.from(pixels).toString('base64');
    const encoded = await page.evaluate(encode, { data, size, cuts });
    return encoded.map((url) => Buffer.from(url.slice(url.indexOf(',') + 1), 'base64'));
  } finally {
    await browser.close();
  }
}

/** Runs in the page. */
function encode(input: { data: string; size: Picture['size']; cuts: readonly Cut[] }): string[] {
  const [width, height] = input.size;
  const whole = document.createElement('canvas');
  whole.width = width;
  whole.height = height;
  const bytes = Uint8ClampedArray.from(atob(input.data), (char) => char.charCodeAt(0));
  whole.getContext('2d')!.putImageData(new ImageData(bytes, width, height), 0, 0);

  return input.cuts.map((cut) => {
    const canvas = document.createElement('canvas');
    [canvas.width, canvas.height] = cut.size;
    const context = canvas.getContext('2d')!;
    context.imageSmoothingQuality = 'high';
    context.drawImage(whole, 0, cut.top, width, cut.height, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL('image/webp', cut.quality);
  });
}
