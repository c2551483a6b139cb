/*
 * Runs `shareText` against a stubbed `navigator`: a dismissed dialog must resolve, while a refusal
 * or a missing `share` must reject.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { shareText } from './share';

// Without this the `navigator` of one test would leak into the next.
afterEach(() => void vi.unstubAllGlobals());

const failingWith = (name: string) => ({ share: () => Promise.reject(new DOMException('', name)) });

test('closing the dialog is no failure', async () => {
  vi.stubGlobal('navigator', failingWith('AbortError'));
  await expect(shareText('Код')).resolves.toBeUndefined();
});

test.each([
  ['refuses', failingWith('NotAllowedError')],
  ['has none', {}],
])('it fails in a browser that %s', async (_, navigator) => {
  vi.stubGlobal('navigator', navigator);
  await expect(shareText('Код')).rejects.toThrow();
});
