import { readFileSync, writeFileSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { ensureBrowser } from '../browser';

// The photo in the local park's seeded chat: a cut of the street's picture, as chats take JPEG only.

const SOURCE = 'assets/stories/tavo-bike-street.webp';
const FILE = 'packages/local-park/src/areas/chats/seed-photo.jpg';

async function main() {
  const browser = await chromium.launch({ executablePath: ensureBrowser() });
  try {
    const page = await browser.newPage();
    await page.setContent(`<img src="data:image/webp;base64,${readFileSync(SOURCE, 'base64')}">`);
    const clip = { x: 8, y: 420, width: 810, height: 654 };
    writeFileSync(FILE, await page.screenshot({ type: 'jpeg', quality: 70, clip, fullPage: true }));
  } finally {
    await browser.close();
  }
}

void main();
