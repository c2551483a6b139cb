import { bytecode } from './bench/bytecode';
import { resting } from './bench/resting';
import { rounds } from './bench/rounds';
import { scrolling } from './bench/scrolling';
import { type Figure, openStage } from './bench/stage';
import { start } from './bench/start';
import { taps } from './bench/taps';
import { typing } from './bench/typing';
import { buildWeb, WEB_ROOT } from './build-web';

const MEASURES = { start, bytecode, taps, typing, scrolling, resting, rounds };

/**
 * What the app costs on a processor four times slower than this one. `npm run bench -- taps typing`
 * takes only those measures. A miss fails nothing: the figures depend on the machine.
 */
async function bench(names: string[]) {
  await buildWeb();
  const stage = await openStage(WEB_ROOT);
  for (const [name, measure] of Object.entries(MEASURES)) {
    if (names.length === 0 || names.includes(name)) (await measure(stage)).forEach(print);
  }
  await stage.close();
}

function print({ what, measured, aim, isMet }: Figure) {
  console.log(`${isMet ? 'met   ' : 'MISSED'} ${what.padEnd(52)} ${measured}, aim ${aim}`);
}

bench(process.argv.slice(2)).catch((error: unknown) => {
  console.error(error);
  process.exit(1);
});
