import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

// Lightens the first page of a browser build. Expo lets it wait for the code that several routes
// share; here it gets that code's address instead, and src/late-import.web.ts loads it later.
const page = join(process.argv[2] ?? 'dist', 'index.html');
const html = readFileSync(page, 'utf8');
const script = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
const shared = script.exec(html)?.[1];
if (shared === undefined) throw new Error(`${page} has no script with shared code`);

const address = `<meta name="shared-code" content="${shared}">`;
writeFileSync(page, html.replace(script, '').replace('</head>', `${address}</head>`));
