/*
 * Runs the push check against a fake API and a signed-in test session, and reads the outcome as
 * the user would, through `checkResult`. Fake timers drive both the deadlines and `Date.now`, so
 * arrival times are exact.
 */
import type { PushTestResponse } from '@tavo/contract/schemas/push';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { createTestSession, pairOf } from '@/core/session/session-testing';
import { checkResult } from './help-views';
import { createPushCheck } from './push-check-store';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const pid = (n: number) => `0000000a-0000-0000-0000-${String(n).padStart(12, '0')}`;
/**
 * The server's answer for one device, with the push to be sent 20 s after the request.
 */
const planned = (n: number) => ({ ids: [pid(n)], devices: 1, delayMs: 20_000 });

/**
 * `ack` always fails here, so each test also shows that a lost acknowledgement doesn't disturb the
 * check.
 */
async function openCheck() {
  const { session, signIn } = createTestSession();
  await signIn(pairOf('rider', Infinity));
  const api = {
    test: vi.fn(async (): Promise<PushTestResponse> => planned(1)),
    ack: vi.fn(async () => Promise.reject(new Error('down'))),
  };
  const check = createPushCheck({ api, session, now: () => Date.now() });
  return { ...check, api, text: () => checkResult(check.store.getState())?.text };
}

it("times a push from when it was sent; an earlier check's deadline leaves a later one alone", async () => {
  const { runPushCheck, ackPush, api, text } = await openCheck();
  // The second call finds the check already `sending` and returns, which the final count of two
  // requests confirms.
  await Promise.all([runPushCheck(), runPushCheck()]);
  // The push counts as sent at 20 s, so an arrival at 79.6 s took 59.6 s, worded as 1 min 0 s. The
  // unknown id 9 before it changes nothing.
  await vi.advanceTimersByTimeAsync(79_600);
  ackPush({ pid: pid(9) });
  expect(text()).toMatch(/^Ждём/);
  ackPush({ pid: pid(1) });
  expect(text()).toBe('Пришло за 1 мин 0 с');

  api.test.mockResolvedValue(planned(2));
  await runPushCheck();
  // The first check's timer fires 0.4 s into this wait and must not end it. The second deadline is
  // 20 + 60 = 80 s after its own start.
  await vi.advanceTimersByTimeAsync(79_999);
  expect(text()).toMatch(/^Ждём/);
  await vi.advanceTimersByTimeAsync(1);
  expect(text()).toMatch(/^Не пришло/);
  expect(api.test).toHaveBeenCalledTimes(2);
});

it('sees a push that overtook the answer, and acknowledges it once even in vain', async () => {
  const { runPushCheck, ackPush, api, text } = await openCheck();
  const answered = runPushCheck();
  // These arrive while the request is still open: one push twice, then two payloads without a
  // valid id. Arriving before the planned sending time gives a negative delay, shown as 0 s.
  for (const data of [{ pid: pid(1) }, { pid: pid(1) }, { pid: '1' }, null]) ackPush(data);
  await answered;
  await vi.runAllTimersAsync();
  expect(text()).toBe('Пришло за 0 с');
  expect(api.ack).toHaveBeenCalledExactlyOnceWith('access-rider', pid(1));
});

// The 429 error carries no retry time, so the default wait is shown.
it.each([
  [new ApiError(429, 'rate_limited'), 'Проверять можно раз в минуту — ещё 60 с'],
  [new ApiError(503, 'off'), 'Сервер сейчас не отправляет'],
  [new ApiError(0, 'network'), 'проверьте интернет'],
])('tells why no check was sent: %o', async (error, words) => {
  const { runPushCheck, api, text } = await openCheck();
  api.test.mockRejectedValue(error);
  await runPushCheck();
  expect(text()).toContain(words);
});
