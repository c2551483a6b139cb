import type { Page } from '@playwright/test';
import { AUTH_PATHS } from '@tavo/contract/auth';
import type { TokenPair } from '@tavo/contract/schemas/auth';
import type { Park } from './park';

/**
 * Starts the page on a device where the number is signed in already. Ask before the first
 * `goto`: whatever the browser had stored is gone.
 */
export async function signedIn(page: Page, park: Park, phone: string) {
  const refreshToken = await park.control('signIn', { phone });
  await page.context().setStorageState({
    cookies: [],
    origins: [
      {
        origin: park.url,
        localStorage: [{ name: 'tavo.refreshToken', value: refreshToken }],
      },
    ],
  });
}

/** Opens the path as the number, and waits until the park's events reach it. */
export async function openListening(page: Page, park: Park, phone: string, path: string) {
  await signedIn(page, park, phone);
  // A whole start lies in between, longer than a press may take where four phones start at once.
  const listening = page.waitForResponse(/\/(me|admin)\/events/, { timeout: 0 });
  await page.goto(path);
  await listening;
}

/** Somebody else's device: calls the server as the number, without a screen. */
export async function callAs(
  park: Park,
  phone: string,
  path: string,
  body?: object,
  method = body ? 'POST' : 'GET',
) {
  const refreshToken = await park.control('signIn', { phone });
  const call = async (how: string, to: string, input?: object, accessToken = '') => {
    const answer = await fetch(`${park.url}/api${to}`, {
      method: how,
      headers: {
        ...(input && { 'content-type': 'application/json' }),
        authorization: `Bearer ${accessToken}`,
      },
      body: JSON.stringify(input),
    });
    if (!answer.ok) throw new Error(`${to}: ${await answer.text()}`);
    return answer.status === 204 ? null : answer.json();
  };
  const { accessToken } = (await call('POST', AUTH_PATHS.refresh, { refreshToken })) as TokenPair;
  return call(method, path, body, accessToken);
}
