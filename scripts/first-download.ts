import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

// Lightens the first page of a browser build, and has it fetch at once what the first screen needs.
const root = process.argv[2] ?? 'dist';
const page = join(root, 'index.html');
const html = readFileSync(page, 'utf8');

// Expo lets the page wait for the code that several routes share; here it gets that code's address
// instead, and src/late-import.web.ts loads it later.
const script = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
const shared = script.exec(html)?.[1];
if (shared === undefined) throw new Error(`${page} has no script with shared code`);

// Nothing shows without the fonts, and the app asks for them only once its code runs.
const fonts = readdirSync(join(root, 'assets'), { recursive: true, encoding: 'utf8' })
  .filter((path) => /Outfit_[^/]*\.ttf$/.test(path))
  .map((path) => `<link rel="preload" as="font" crossorigin href="/assets/${path}">`);
if (fonts.length === 0) throw new Error(`${root} has no fonts`);

const head = [`<meta name="shared-code" content="${shared}">`, ...fonts, '</head>'].join('');
writeFileSync(page, html.replace(script, '').replace('</head>', head));
