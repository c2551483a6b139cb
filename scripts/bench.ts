import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium, type Page } from '@playwright/test';
import { ensureBrowser } from './browser';
import { run } from './run';

const OUT = '.cache/bench';
const RUNS = 5;
const CPU_SLOWDOWN = 4;

/** A phone's bundle must name a server; a browser's asks the page that served it. */
const PLATFORMS = { web: {}, android: { EXPO_PUBLIC_API_URL: 'https://park.example/api' } };

/** An app and the text on the first screen of somebody who isn't signed in. */
const APPS = [
  { name: 'empty app', folder: 'scripts/bench/empty-app', firstText: 'ready' },
  { name: 'ТАВО', folder: '.', firstText: 'Войти' },
];

/**
 * What a rider waits for, beside an app with one word on its screen: the JavaScript loaded before
 * the first screen, the time to it on a slow processor, and the size of the phone's bytecode.
 */
async function bench() {
  const executablePath = ensureBrowser();
  const rows: Record<string, Record<string, string>> = {};
  for (const app of APPS) {
    const out = join(process.cwd(), OUT, app.name);
    await exportApp(app.folder, out);
    const { bytes, ms } = await visit(join(out, 'web'), app.firstText, executablePath);
    rows[app.name] = {
      'JavaScript at start, gzip': `${Math.round(bytes / 1024)} KB`,
      'first screen': `${Math.round(ms)} ms`,
      'Android bytecode': `${(bytecodeSize(join(out, 'android')) / 1024 / 1024).toFixed(1)} MB`,
    };
  }
  console.table(rows);
}

async function exportApp(folder: string, out: string) {
  for (const [platform, settings] of Object.entries(PLATFORMS)) {
    const to = ['-p', platform, '--output-dir', join(out, platform)];
    const code = await run('npx', ['expo', 'export', ...to], settings, folder);
    if (code !== 0) throw new Error(`${folder} can't be exported`);
  }
  // As `npm run build:web` does.
  if (folder === '.') await run('npx', ['tsx', 'scripts/first-download.ts', join(out, 'web')]);
}

async function visit(root: string, firstText: string, executablePath: string) {
  const server = serve(root);
  const { port } = server.address() as AddressInfo;
  const browser = await chromium.launch({ executablePath });
  const times: number[] = [];
  let bytes = 0;
  for (let i = 0; i < RUNS; i += 1) {
    const page = await browser.newPage();
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
    const start = performance.now();
    await page.goto(`http://localhost:${port}/`);
    await page.getByText(firstText, { exact: true }).first().waitFor();
    times.push(performance.now() - start);
    const scripts = await scriptsBeforeFirstPaint(page);
    bytes = scripts.reduce((sum, path) => sum + gzipSync(readFileSync(join(root, path))).length, 0);
    await page.close();
  }
  await browser.close();
  server.close();
  return { bytes, ms: times.sort((a, b) => a - b)[Math.floor(RUNS / 2)] ?? 0 };
}

/** What comes after the first text or picture keeps nobody waiting. */
const scriptsBeforeFirstPaint = (page: Page) =>
  page.evaluate(async () => {
    const painted = await new Promise<number>((resolve) => {
      new PerformanceObserver((paints) => {
        for (const paint of paints.getEntriesByName('first-contentful-paint')) {
          resolve(paint.startTime);
        }
      }).observe({ type: 'paint', buffered: true });
    });
    return performance
      .getEntriesByType('resource')
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < painted)
      .map(({ name }) => decodeURIComponent(new URL(name).pathname));
  });

/** The files of an export; every other address is a route, and there is no park behind it. */
function serve(root: string) {
  const types: Record<string, string> = { '.js': 'text/javascript', '.html': 'text/html' };
  return createServer((request, response) => {
    const path = decodeURIComponent((request.url ?? '/').replace(/\?.*$/, ''));
    const file = extname(path) ? join(root, path) : join(root, 'index.html');
    if (path.startsWith('/api/') || !existsSync(file)) return response.writeHead(404).end('{}');
    response.setHeader('content-type', types[extname(file)] ?? 'application/octet-stream');
    return response.end(readFileSync(file));
  }).listen(0);
}

function bytecodeSize(root: string): number {
  const folder = join(root, '_expo/static/js/android');
  return readdirSync(folder).reduce((sum, name) => sum + statSync(join(folder, name)).size, 0);
}

bench().catch((error: unknown) => {
  console.error(error);
  process.exit(1);
});
