/*
 * Times cold starts and sets them against those of an empty app, so that a figure tells what our
 * own code adds. Each run visits the empty app, ours as a visitor and ours as a rider, each on a
 * new page; the medians of nine runs become the figures. The empty app gets a stage of its own,
 * which is closed after the runs.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { EMPTY_APP, exportApp } from './exports';
import {
  besideEmpty,
  type Figure,
  median,
  openStage,
  RIDER,
  shownAt,
  slowDown,
  type Stage,
} from './stage';

const RUNS = 9;

type Visit = Awaited<ReturnType<typeof visit>>;

/** Each start is a first one: no file is cached, and the app has kept nothing. */
export async function start(stage: Stage): Promise<Figure[]> {
  const emptyStage = await openStage(await exportApp(EMPTY_APP, 'web'));
  const [empty, visitor, rider]: [Visit[], Visit[], Visit[]] = [[], [], []];
  // By turns, so that a busy machine slows all three alike.
  for (let run = 0; run < RUNS; run += 1) {
    empty.push(await visit(emptyStage, 'ready'));
    visitor.push(await visit(stage, 'Войти'));
    rider.push(await visit(stage, 'Ваш байк', RIDER));
  }
  await emptyStage.close();

  // Time and size get their medians apart, so the two may come from different runs.
  const pair = (ours: Visit[], key: keyof Visit): [number, number] => [
    median(ours.map((each) => each[key])),
    median(empty.map((each) => each[key])),
  ];
  return [
    besideEmpty('JavaScript before the first screen, gzip', pair(visitor, 'kb'), 'KB', 1.31),
    besideEmpty('time to the first screen', pair(visitor, 'ms'), 'ms', 1.3),
    besideEmpty("a rider's start, until home shows the rent", pair(rider, 'ms'), 'ms', 2),
  ];
}

async function visit(stage: Stage, text: string, number?: string) {
  const page = await stage.phone(number);
  await slowDown(page);
  // Returns once the navigation is committed, so that the probe already watches while the app
  // loads.
  await page.goto('/', { waitUntil: 'commit' });
  const ms = await shownAt(page, text);
  // What comes after the screen keeps nobody waiting.
  const scripts = await page.evaluate(
    (until) =>
      performance
        .getEntriesByType('resource')
        .filter(({ name, startTime }) => name.endsWith('.js') && startTime < until)
        .map(({ name }) => decodeURIComponent(new URL(name).pathname)),
    ms,
  );
  await page.close();
  // Gzipped here from the build's files, so the size doesn't depend on how the server sends them.
  const sizes = scripts.map((path) => gzipSync(readFileSync(join(stage.webRoot, path))).length);
  return { ms, kb: sizes.reduce((sum, size) => sum + size, 0) / 1024 };
}
