import type { CodeChannel } from '@tavo/contract/schemas/auth';
import { ApiError, DEFAULT_WAIT_SEC } from '../http/api-error';

/** A step can be resumed this long after the user left the app, … */
export const RESUME_WINDOW_MS = 180_000;
/** … and only while this much of its life is left. */
export const MIN_CODE_LEFT_MS = 20_000;

const CLOCK_ALLOWANCE_MS = 60_000;
const LONGEST_LIFE_MS = 600_000;
/** What a code that is less than a minute old has left of its five minutes, at least. */
const FRESH_CODE_LEFT_SEC = 240;

/** A code or call-in under way, kept so that the user may leave the app to read or to call. */
export interface PendingCodeStep {
  phone: string;
  channel: CodeChannel;
  requestedAt: number;
  expiresAt: number;
  resendAt: number;
  leftAt: number;
  call?: PendingCall;
}

export interface PendingCall {
  checkId: string;
  callTo: string;
}

/** What the server granted. */
export interface GrantedCode {
  channel: CodeChannel;
  expiresInSec: number;
  resendInSec: number;
}

/**
 * The park sends no second code while the first is this fresh: the user has one, though the answer
 * that granted it may have been lost. Any other failure stays one.
 */
export function codeSentBefore(failure: unknown): GrantedCode {
  if (!(failure instanceof ApiError) || failure.code !== 'cooldown') throw failure;
  const resendInSec = failure.retryAfterSec ?? DEFAULT_WAIT_SEC;
  return { channel: 'sms', expiresInSec: FRESH_CODE_LEFT_SEC, resendInSec };
}

export function pendingFromSent(
  phone: string,
  sent: GrantedCode,
  requestedAt: number,
  call?: PendingCall,
): PendingCodeStep {
  return {
    phone,
    channel: sent.channel,
    requestedAt,
    expiresAt: requestedAt + sent.expiresInSec * 1000,
    resendAt: requestedAt + sent.resendInSec * 1000,
    leftAt: requestedAt,
    ...(call && { call: { checkId: call.checkId, callTo: call.callTo } }),
  };
}

export function pendingLeft(step: PendingCodeStep, now: number): PendingCodeStep {
  return { ...step, leftAt: Math.max(step.leftAt, now) };
}

export function canResume(step: PendingCodeStep, now: number): boolean {
  if (now < step.requestedAt - CLOCK_ALLOWANCE_MS) return false;
  if (now - step.leftAt > RESUME_WINDOW_MS) return false;
  return step.expiresAt - now >= MIN_CODE_LEFT_MS;
}

export function serializePending(step: PendingCodeStep): string {
  return JSON.stringify(step);
}

export function parsePending(text: string | null): PendingCodeStep | null {
  const stored = parseRecord(text);
  if (!stored) return null;

  const { phone, channel, requestedAt, expiresAt, resendAt, leftAt, call } = stored;
  if (typeof phone !== 'string' || !/^9\d{9}$/.test(phone)) return null;
  if (!isChannel(channel)) return null;
  if (!isTime(requestedAt) || !isTime(expiresAt) || !isTime(resendAt) || !isTime(leftAt)) {
    return null;
  }
  const life = expiresAt - requestedAt;
  if (life <= 0 || life > LONGEST_LIFE_MS || leftAt < requestedAt) return null;

  const step = { phone, channel, requestedAt, expiresAt, resendAt, leftAt };
  if (call === undefined) return step;
  return isPendingCall(call)
    ? { ...step, call: { checkId: call.checkId, callTo: call.callTo } }
    : null;
}

function parseRecord(text: string | null): Record<string, unknown> | null {
  try {
    const value: unknown = JSON.parse(text ?? 'null');
    return typeof value === 'object' ? (value as Record<string, unknown> | null) : null;
  } catch {
    return null;
  }
}

const isTime = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0;

const CHANNELS: readonly unknown[] = ['vk', 'telegram', 'call', 'sms'] satisfies CodeChannel[];
const isChannel = (value: unknown): value is CodeChannel => CHANNELS.includes(value);

function isPendingCall(value: unknown): value is PendingCall {
  if (typeof value !== 'object' || value === null) return false;
  const { checkId, callTo } = value as Record<string, unknown>;
  return (
    typeof checkId === 'string' &&
    /^[\w-]{1,64}$/.test(checkId) &&
    typeof callTo === 'string' &&
    /^\d{11,15}$/.test(callTo)
  );
}
