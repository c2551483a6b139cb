import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';
import { TestEnvironment } from 'jest-environment-node';

const WEDNESDAY_MORNING = Date.UTC(2026, 2, 11, 3);

/** What a test file gets from outside Jest's sandbox, where `fetch` is still Node's. */
export interface Outside {
  parkUrl: string;
  parkTime: number;
  fetch: typeof fetch;
  /** A POST where there is a body, else a GET. */
  call(url: string, options: { body?: object; accessToken?: string }): Promise<unknown>;
}

const call: Outside['call'] = async (url, { body, accessToken = '' }) => {
  const answer = await fetch(url, {
    method: body ? 'POST' : 'GET',
    headers: { 'content-type': 'application/json', authorization: `Bearer ${accessToken}` },
    body: JSON.stringify(body),
  });
  if (!answer.ok) throw new Error(`${url}: ${await answer.text()}`);
  return answer.json();
};

/** One test file is one start of the app, with a park of its own. */
export default class PhoneEnvironment extends TestEnvironment {
  customExportConditions = ['require', 'react-native'];

  private host = spawn(process.execPath, ['--import=tsx', 'packages/local-park/src/test-host.ts'], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  private hostEnd = once(this.host, 'exit');

  /** A phone ends them with the app's process. A store's may be weeks away: a banner's end. */
  private timers: NodeJS.Timeout[] = [];

  async setup() {
    await super.setup();
    this.global.setTimeout = new Proxy(setTimeout, {
      apply: (start, _, given) => {
        const timer = Reflect.apply(start, undefined, given);
        this.timers.push(timer);
        return timer;
      },
    });
    const parks = `${await this.hostUrl()}/parks`;
    const { port } = (await call(parks, { body: { now: WEDNESDAY_MORNING } })) as { port: number };
    const parkUrl = `http://127.0.0.1:${port}`;
    this.global.outside = { parkUrl, parkTime: WEDNESDAY_MORNING, fetch, call } satisfies Outside;
    Object.assign(this.global.process.env, {
      EXPO_PUBLIC_API_URL: `${parkUrl}/api`,
      EXPO_PUBLIC_USE_RN_FETCH: '1',
    });
  }

  async teardown() {
    this.timers.forEach(clearTimeout);
    this.host.kill();
    await Promise.all([this.hostEnd, super.teardown()]);
  }

  private async hostUrl() {
    for await (const line of createInterface({ input: this.host.stdout })) return line;
    throw new Error('the park host ended before it was ready');
  }
}
