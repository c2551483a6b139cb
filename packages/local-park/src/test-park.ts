import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { onTestFinished, vi } from 'vitest';
import { createPark, type ParkOptions } from './create-park';
import { seed } from './seed';
import { createServer } from './server/server';
import type { StreamOwner } from './telling/events';
import type { TestControls } from './test-controls';

/** Wednesday, 11 March 2026, 10:00 in the park. */
export const WEDNESDAY_MORNING = Date.UTC(2026, 2, 11, 3);

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** A seeded park for one unit test; its clock stands still on a Wednesday morning. */
export async function openTestPark(options: ParkOptions = {}) {
  const park = createPark(options);
  park.clock.set(WEDNESDAY_MORNING, true);
  seed(park);
  const server = await createServer(park, { testControls: true });
  const sent = vi.spyOn(park.events, 'send');
  onTestFinished(async () => {
    applyPriceOverrides({});
    await server.close();
  });

  /** Calls as the number, signed in anew for each call: tests may move the clock. */
  const as =
    (phone: string) => async (method: Method, path: string, payload?: object, type?: string) => {
      const { accessToken } = park.sessions.signIn(park.accounts.open(phone));
      const headers = {
        authorization: `Bearer ${accessToken}`,
        ...(type && { 'content-type': type }),
      };
      const answer = await server.inject({ method, url: `/api${path}`, payload, headers });
      const isJson = String(answer.headers['content-type']).startsWith('application/json');
      return { status: answer.statusCode, body: isJson ? answer.json() : answer.rawPayload };
    };

  async function control<Name extends keyof TestControls>(
    name: Name,
    ...[payload = {}]: Parameters<TestControls[Name]>
  ): Promise<ReturnType<TestControls[Name]>> {
    const answer = await server.inject({ method: 'POST', url: `/test/${name}`, payload });
    if (answer.statusCode !== 200) throw new Error(`${name}: ${answer.body}`);
    return answer.json();
  }

  /** Listens as the number from now on; each call gives the names of the events since the last. */
  function listen(phone: string, audience: StreamOwner['audience']) {
    const owner = { audience, accountId: park.accounts.open(phone).id, sessionId: '' };
    let seen = sent.mock.calls.length;
    return () => {
      const fresh = sent.mock.calls.slice(seen);
      seen += fresh.length;
      const names = fresh.filter(([target]) => target(owner)).map(([, name]) => name);
      // Every call of `as` is a sign-in, which the account hears of.
      return names.filter((name) => name !== 'devices.updated');
    };
  }

  return { park, server, as, control, listen };
}
