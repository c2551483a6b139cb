/*
 * Sets up and reads the local park over HTTP on a test's behalf. `control` calls a test endpoint
 * by its name, and `readAs` builds on it: it signs the number in, trades the refresh token for an
 * access token, and reads the path with that.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import type { TokenPair } from '@tavo/contract/schemas/auth';
import type { TestControls } from '@tavo/local-park/test-controls';
import type { Outside } from './environment';

declare const outside: Outside;

export const { parkTime } = outside;

/** Turns one of the park's test controls. */
export function control<Name extends keyof TestControls>(
  name: Name,
  ...[body = {}]: Parameters<TestControls[Name]>
) {
  // The body is `{}` when a control is turned without an argument.
  const answer = outside.call(`${outside.parkUrl}/test/${name}`, { body });
  return answer as Promise<Awaited<ReturnType<TestControls[Name]>>>;
}

/** Reads from the park as the number, on another device. */
export async function readAs(phone: string, path: string): Promise<unknown> {
  const api = `${outside.parkUrl}/api`;
  const body = { refreshToken: await control('signIn', { phone }) };
  const { accessToken } = (await outside.call(api + AUTH_PATHS.refresh, { body })) as TokenPair;
  return outside.call(api + path, { accessToken });
}
