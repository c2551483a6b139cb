/*
 * Runs the park as a process of its own and asks for its health over the loopback and over another
 * address of the machine, to see whom `TAVO_PARK_HOST` lets in.
 */
import { spawn } from 'node:child_process';
import { networkInterfaces } from 'node:os';
import { createInterface } from 'node:readline';
import { fileURLToPath } from 'node:url';
import { expect, it, onTestFinished } from 'vitest';

const MAIN = fileURLToPath(new URL('main.ts', import.meta.url));

/** An address of this machine that is not the loopback's own. */
const OUTER =
  Object.values(networkInterfaces())
    .flat()
    .find((face) => face?.family === 'IPv4' && !face.internal)?.address ?? '127.0.0.2';

async function startPark(host: string | undefined): Promise<string> {
  // `spawn` leaves out variables that are undefined, so the first case runs on the default host
  // even if the outer environment names one.
  const env = { ...process.env, TAVO_PARK_HOST: host };
  // Port 0 takes any free port, so the real one has to be read from the output.
  const park = spawn(process.execPath, ['--import=tsx', MAIN, '--port', '0'], { env });
  onTestFinished(() => void park.kill());
  for await (const line of createInterface({ input: park.stdout })) {
    const port = /localhost:(\d+)/.exec(line)?.[1];
    if (port) return port;
  }
  throw new Error('the park ended before it was open');
}

it.each([
  ['this machine only', undefined, false],
  ['the network when it is told to', '0.0.0.0', true],
])('answers %s', { timeout: 60_000 }, async (_name, host, outside) => {
  const port = await startPark(host);
  // A refused connection counts as no answer instead of failing the test.
  const answers = (address: string) =>
    fetch(`http://${address}:${port}/api/health`).then(
      ({ ok }) => ok,
      () => false,
    );
  expect([await answers('127.0.0.1'), await answers(OUTER)]).toEqual([true, outside]);
});
