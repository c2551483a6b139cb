import type { Locator, Page } from '@playwright/test';
import { expect } from './park';

// The test clock asks for sixty frames a second however slowly they are drawn, and software GL
// never catches up. So journeys about 3D stop the clock and let it run a frame at a time.

export const CODE_OF_3D = '**/late-code-*.js';

/** Lets frames pass until `check` holds. */
export async function frameByFrame(page: Page, check: () => Promise<boolean>) {
  const afterFrame = async () => {
    await page.clock.fastForward(100);
    return check();
  };
  await expect.poll(afterFrame, { timeout: 60_000, intervals: [250] }).toBe(true);
}

/** Ask before `goto`. What it gives tells whether anything is drawn within the next frames. */
export async function watchDrawing(page: Page) {
  await page.addInitScript(() => {
    const gl = WebGL2RenderingContext.prototype;
    const { drawElements } = gl;
    gl.drawElements = function draw(...input) {
      document.body.dataset.drawn = 'yes';
      drawElements.apply(this, input);
    };
  });
  return async function isDrawing() {
    // A frame that was asked for earlier may still come.
    await page.clock.runFor(40);
    await page.evaluate(() => delete document.body.dataset.drawn);
    await page.clock.runFor(40);
    return page.evaluate(() => 'drawn' in document.body.dataset);
  };
}

/** The edges of all that differs from the view's upper left corner: left, top, right, bottom. */
export async function inkEdges(view: Locator): Promise<number[]> {
  const png = (await view.screenshot()).toString('base64');
  return view.evaluate(async (_, data) => {
    const picture = await createImageBitmap(
      await (await fetch(`data:image/png;base64,${data}`)).blob(),
    );
    const { width, height } = picture;
    const context = new OffscreenCanvas(width, height).getContext('2d', {
      willReadFrequently: true,
    })!;
    context.drawImage(picture, 0, 0);
    const greens = context.getImageData(0, 0, width, height).data.filter((_part, i) => i % 4 === 1);
    const ink = [...greens.keys()].filter((i) => Math.abs(greens[i]! - greens[0]!) > 40);
    const [xs, ys] = [ink.map((i) => i % width), ink.map((i) => Math.floor(i / width))];
    return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
  }, png);
}
