/*
 * Runs the type checks, lint, the browser build and three test suites, then prints and stores a
 * summary. Two records are kept apart: exit codes fill the list of failed steps, which alone
 * decides the script's own exit code, and the JSON reports supply the counts. A failed step
 * doesn't stop the ones after it, but a failed browser build throws and ends the run without a
 * summary.
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import type { JSONReport, JSONReportSuite } from '@playwright/test/reporter';
import { ensureBrowser } from './browser';
import { buildWeb } from './build-web';
import { run } from './run';

const REPORTS = '.cache/tests';
const UNIT = `${REPORTS}/unit.json`;
const PHONE = `${REPORTS}/phone.json`;
const JOURNEYS = `${REPORTS}/journeys.json`;

/** Everything that must hold before a change lands. Closes with the count of all tests. */
async function test() {
  // Without this, a runner that dies early would be counted with the report of the run before.
  rmSync(REPORTS, { recursive: true, force: true });
  mkdirSync(REPORTS, { recursive: true });
  const failed: string[] = [];

  async function step(name: string, args: string[], env?: Record<string, string>) {
    console.log(`\n— ${name}`);
    // Noted, not thrown, so that one run shows every step that is out of order.
    if ((await run('npx', args, env)) !== 0) failed.push(name);
  }

  // Side by side: a busy machine only slows these down. The phone's tests wait for what they need.
  await Promise.all([
    step('types on the phone', ['tsc', '--noEmit', '-p', 'tsconfig.json']),
    step('types in the browser', ['tsc', '--noEmit', '-p', 'tsconfig.web.json']),
    step('lint', ['npm', 'run', '--silent', 'lint']),
    buildWeb(),
    step("the phone's half", [
      ...['npm', 'run', '--silent', 'test:phone', '--'],
      ...['--json', `--outputFile=${PHONE}`],
    ]),
  ]);
  await step('unit tests', [
    ...['vitest', 'run', '--reporter=default', '--reporter=json'],
    `--outputFile.json=${UNIT}`,
  ]);
  const browser = ensureBrowser();
  await step('browser journeys', ['playwright', 'test'], {
    TAVO_BROWSER: browser,
    PLAYWRIGHT_JSON_OUTPUT_NAME: JOURNEYS,
  });

  const summary = summarize();
  writeFileSync(`${REPORTS}/summary.txt`, `${summary}\n`);
  if (failed.length > 0) console.log(`\nNot in order: ${failed.join(', ')}`);
  console.log(`\n${summary}`);
  return failed.length > 0 ? 1 : 0;
}

/**
 * A missing report adds nothing to either number, so "0 failed" can stand beside a step that is
 * not in order.
 */
function summarize() {
  const journeys = read<JSONReport>(JOURNEYS);
  const unsteady = journeys?.suites.flatMap(unsteadyIn) ?? [];
  // Playwright counts flaky tests apart from the expected ones, so they are added here: 40
  // expected and 2 flaky make 42 passed.
  let passed = (journeys?.stats.expected ?? 0) + unsteady.length;
  let failed = journeys?.stats.unexpected ?? 0;
  for (const path of [UNIT, PHONE]) {
    const report = read<{ numPassedTests: number; numFailedTests: number }>(path);
    passed += report?.numPassedTests ?? 0;
    failed += report?.numFailedTests ?? 0;
  }
  const lines = unsteady.map((name) => `Unsteady, passed at the second try: ${name}`);
  return [...lines, `${passed} passed, ${failed} failed`].join('\n');
}

/**
 * Suites nest, a describe block inside its file, so the search goes down through all levels.
 */
const unsteadyIn = ({ specs, suites = [] }: JSONReportSuite): string[] => [
  ...specs
    .filter(({ tests }) => tests.some(({ status }) => status === 'flaky'))
    .map(({ file, title }) => `${file}: ${title}`),
  ...suites.flatMap(unsteadyIn),
];

/** A runner that broke down leaves no report. */
function read<Report>(path: string): Report | null {
  // A report cut off halfway fails to parse and counts as none, like a missing one.
  try {
    return JSON.parse(readFileSync(path, 'utf8')) as Report;
  } catch {
    return null;
  }
}

test().then((code) => process.exit(code));
