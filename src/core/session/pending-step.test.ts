/*
 * Checks at their exact limits when a pending sign-in step may be resumed and which stored texts
 * are refused. Tables for the code read from the clipboard and for the display of the number to
 * call follow.
 */
import { describe, expect, test } from 'vitest';
import { callInDisplay } from './call-in';
import { codeFromClipboard } from './code-from-clipboard';
import { canResume, parsePending, type PendingCodeStep, serializePending } from './pending-step';

const step: PendingCodeStep = {
  phone: '9130000000',
  channel: 'call',
  requestedAt: 1_000_000,
  expiresAt: 1_600_000,
  resendAt: 1_000_000,
  leftAt: 1_100_000,
  call: { checkId: 'a-Z_9', callTo: '78005553535' },
};

describe('a pending step can be resumed', () => {
  // The step was left at 1_100_000, so 1_280_000 is exactly the 180_000 ms allowed. It was
  // requested at 1_000_000, and the clock may lag behind that by 60_000 ms.
  test.each([
    ['three minutes after leaving', 1_280_000, true],
    ['later', 1_280_001, false],
    ['with the clock a minute behind', 940_000, true],
    ['with the clock further behind', 939_999, false],
  ])('%s', (_, now, expected) => {
    expect(canResume(step, now)).toBe(expected);
  });

  test.each([
    [20_000, true],
    [19_999, false],
  ])('with %i ms of its life left', (left, expected) => {
    // Leaving is moved to the expiry so that the resume window can't decide the result, only the
    // life left.
    expect(canResume({ ...step, leftAt: step.expiresAt }, step.expiresAt - left)).toBe(expected);
  });
});

describe('a stored step', () => {
  test('comes back as it was, without what doesn’t belong to it', () => {
    const stored = { ...step, extra: 1, call: { ...step.call, extra: 1 } };
    expect(parsePending(JSON.stringify(stored))).toEqual(step);
    const { call, ...codeStep } = step;
    expect(parsePending(serializePending(codeStep))).toEqual(codeStep);
    expect(call).toBeDefined();
  });

  // Each row spoils one field of a valid step. A life of 600_001 ms is one too long, and `call:
  // null` is refused although a step without `call` is accepted.
  test.each([
    { phone: '8130000000' },
    { channel: 'email' },
    { expiresAt: step.requestedAt },
    { expiresAt: step.requestedAt + 600_001 },
    { resendAt: '5' },
    { leftAt: step.requestedAt - 1 },
    { call: null },
    { call: { checkId: 'a'.repeat(65), callTo: '78005553535' } },
    { call: { checkId: 'a', callTo: '1'.repeat(16) } },
  ])('with %j is refused', (wrong) => {
    expect(parsePending(JSON.stringify({ ...step, ...wrong }))).toBeNull();
  });

  // 'null' and '5' are valid JSON but no records; '' and '{' make the parser throw, which also
  // ends in null.
  test.each([null, '', 'null', '5', '{'])('that is %j is none', (text) => {
    expect(parsePending(text)).toBeNull();
  });
});

test.each([
  ['1234', '1234'],
  [' 12-34\n', '1234'],
  ['1 2 3 4', '1234'],
  ['ТАВО: код 4821, никому не говорите', '4821'],
  ['4821 или 1234', null],
  ['12345', null],
  [null, null],
])('the code copied in %j is %j', (text, code) => {
  expect(codeFromClipboard(text)).toBe(code);
});

test.each([
  ['79130001122', '+7 913 000-11-22'],
  ['78005553535', '8 800 555-35-35'],
  ['375291112233', '+375291112233'],
])('%s reads %s', (callTo, text) => {
  expect(callInDisplay(callTo)).toBe(text);
});
