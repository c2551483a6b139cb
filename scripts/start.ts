/*
 * Brings the browser build up to date before handing its folder to the local park; a failed build
 * throws, so the park never starts.
 */
import { buildWeb, WEB_ROOT } from './build-web';
import { run } from './run';

const PARK = 'packages/local-park/src/main.ts';

async function start() {
  await buildWeb();
  const port = process.env.PORT ?? '4000';
  const inTerminal = process.stdout.isTTY && !process.env.CI;
  const open = inTerminal ? ['--open'] : [];
  return run('npx', ['tsx', PARK, '--port', port, '--web', WEB_ROOT, ...open]);
}

start().then((code) => process.exit(code));
