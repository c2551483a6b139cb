import { chromium } from '@playwright/test';
import { build } from 'esbuild';
import { ensureBrowser } from '../../browser';

/**
 * Runs a module in Chromium, with the app's files at hand, and takes the file that its default
 * export gives as a data address.
 */
export async function madeInBrowser(module: string): Promise<Buffer> {
  const { outputFiles } = await build({
    entryPoints: [module],
    bundle: true,
    write: false,
    globalName: 'maker',
    resolveExtensions: ['.web.ts', '.ts', '.js'],
    loader: { '.png': 'dataurl', '.bin': 'dataurl', '.webp': 'empty' },
  });
  const browser = await chromium.launch({ executablePath: ensureBrowser() });
  try {
    const page = await browser.newPage();
    await page.addScriptTag({ content: outputFiles[0]!.text });
    const address = await page.evaluate<string>('maker.default()');
    return Buffer.from(address.slice(address.indexOf(',') + 1), 'base64');
  } finally {
    await browser.close();
  }
}
