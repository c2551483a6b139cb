/*
 * Keeps the short-lived state of signing in, in memory: the last code per phone, calls by check
 * id, tickets by their own id and wrong passwords per phone. Methods that meet a limit or a dead
 * proof throw a `Refusal` with its status and error. A sign-in passes either `send` and `check`,
 * or `startCall` and `checkCall`; for a password, `passwordStep` then makes a ticket that lives
 * until `closeTicket` or its expiry. All ages are measured by the clock passed in, so moving that
 * clock moves every limit here.
 */
import { randomInt, randomUUID } from 'node:crypto';
import type { CallInStarted, CodeSent, PasswordStep } from '@tavo/contract/schemas/auth';
import type { Clock } from '../../clock';
import { Refusal } from '../../server/refusal';
import { createQuota } from '../../server/quota';

const CODE_LIFE_SEC = 300;
const RESEND_SEC = 60;
const CODES_PER_DAY = 10;
const CHECKS_PER_MINUTE = 20;
const WRONG_CODES_MAX = 5;
const CALLS_PER_LIFE = 5;
const CALL_LIFE_SEC = 300;
/**
 * In milliseconds, unlike the lives given in seconds.
 */
const TICKET_LIFE_MS = 10 * 60_000;
const WRONG_PASSWORDS_MAX = 5;
const PASSWORD_LOCK_SEC = 300;
const CALL_TO = '78000001020';

interface SentCode {
  code: string;
  sentAt: number;
  wrong: number;
}

interface Call {
  phone: string;
  startedAt: number;
  arrived: boolean;
}

interface Ticket {
  phone: string;
  madeAt: number;
  /**
   * As it was when the ticket was made; a password set later doesn't change it.
   */
  hadPassword: boolean;
}

/**
 * The proofs of a sign-in under way: codes sent, calls awaited, tickets for the password step.
 * Nobody phones a local park, so an awaited call arrives by itself after `callArrivesMs`.
 */
export function createCodes(clock: Clock, log: (line: string) => void, callArrivesMs: number) {
  const codes = new Map<string, SentCode>();
  const calls = new Map<string, Call>();
  const tickets = new Map<string, Ticket>();
  // `lockedUntil` is 0 while no lock is set.
  const wrongPasswords = new Map<string, { count: number; lockedUntil: number }>();

  // `take` gives the seconds to wait, or 0 when the attempt is allowed.
  const sentToday = createQuota(clock, CODES_PER_DAY, 86_400);
  const checks = createQuota(clock, CHECKS_PER_MINUTE, 60);
  const callsAsked = createQuota(clock, CALLS_PER_LIFE, CALL_LIFE_SEC);

  // Rounds up, so 30.5 seconds into a wait of 60 leaves 30. Zero or less means the time is over.
  const waitLeft = (since: number, sec: number) => Math.ceil(sec - (clock.now() - since) / 1000);

  return {
    send(phone: string): CodeSent {
      const last = codes.get(phone);
      const wait = last ? waitLeft(last.sentAt, RESEND_SEC) : 0;
      // Comes before the daily quota, so a request made too early doesn't use up one of the day's
      // ten.
      if (wait > 0) throw new Refusal(429, 'cooldown', { retryAfterSec: wait });
      if (sentToday.take(phone) > 0) throw new Refusal(429, 'daily_limit');

      // Draws from 0 to 9999 and pads it, so 42 becomes `0042`.
      const code = String(randomInt(10_000)).padStart(4, '0');
      // Replaces the phone's earlier code, which stops working, and starts the wrong tries at 0.
      codes.set(phone, { code, sentAt: clock.now(), wrong: 0 });
      log(`code for +7${phone}: ${code}`);
      return { channel: 'sms', expiresInSec: CODE_LIFE_SEC, resendInSec: RESEND_SEC };
    },

    check(phone: string, code: string) {
      // Every check counts towards the limit, a malformed or right code included.
      const checkWait = checks.take(phone);
      if (checkWait > 0) throw new Refusal(429, 'rate_limited', { retryAfterSec: checkWait });
      if (!/^\d{4}$/.test(code)) throw new Refusal(400, 'malformed_code');
      const sent = codes.get(phone);
      const alive =
        sent && waitLeft(sent.sentAt, CODE_LIFE_SEC) > 0 && sent.wrong < WRONG_CODES_MAX;
      // A missing, expired, used-up or wrong code gets the same answer, so the caller can't tell
      // them apart.
      if (!alive || sent.code !== code) {
        if (sent) sent.wrong += 1;
        throw new Refusal(400, 'invalid_code');
      }
      // A code works once.
      codes.delete(phone);
    },
    /** For tests, which can't read the log as a person does. */
    sentTo: (phone: string) => codes.get(phone)?.code,

    startCall(phone: string): CallInStarted {
      const wait = callsAsked.take(phone);
      if (wait > 0) throw new Refusal(429, 'too_many', { retryAfterSec: wait });
      const checkId = randomUUID();
      // One phone may have several calls waiting, each under its own id.
      calls.set(checkId, { phone, startedAt: clock.now(), arrived: false });
      return { checkId, callTo: CALL_TO, expiresInSec: CALL_LIFE_SEC };
    },
    callArrives(phone: string) {
      // Marks every call still kept for the phone, not just the newest.
      for (const call of calls.values()) if (call.phone === phone) call.arrived = true;
    },
    /** The number that called, or null while the call is awaited. */
    checkCall(checkId: string): string | null {
      const call = calls.get(checkId);
      if (!call || waitLeft(call.startedAt, CALL_LIFE_SEC) <= 0) {
        throw new Refusal(401, 'call_expired');
      }
      if (!call.arrived && clock.now() - call.startedAt < callArrivesMs) return null;
      // The call is spent here, so asking again with the same id gives `call_expired`.
      calls.delete(checkId);
      return call.phone;
    },

    passwordStep(phone: string, hasPassword: boolean): PasswordStep {
      const ticket = randomUUID();
      tickets.set(ticket, { phone, madeAt: clock.now(), hadPassword: hasPassword });
      return { passwordStep: hasPassword ? 'check' : 'setup', ticket };
    },
    ticket(ticket: string): Ticket {
      const found = tickets.get(ticket);
      if (!found || clock.now() - found.madeAt > TICKET_LIFE_MS) {
        throw new Refusal(401, 'ticket_expired');
      }
      // Reading a ticket doesn't spend it, which leaves room for another try after a wrong
      // password.
      return found;
    },
    closeTicket: (ticket: string) => void tickets.delete(ticket),

    checkPassword(phone: string, given: string, right: string) {
      const past = wrongPasswords.get(phone) ?? { count: 0, lockedUntil: 0 };
      const wait = Math.ceil((past.lockedUntil - clock.now()) / 1000);
      // Checked before the password is compared, so the right one doesn't lift a lock.
      if (wait > 0) throw new Refusal(429, 'password_locked', { retryAfterSec: wait });
      if (given === right) return void wrongPasswords.delete(phone);
      const count = past.count + 1;
      const locked = count >= WRONG_PASSWORDS_MAX;
      const lockedUntil = locked ? clock.now() + PASSWORD_LOCK_SEC * 1000 : 0;
      // The fifth wrong password sets the lock and puts the count back to 0, so five more tries
      // follow once it ends.
      wrongPasswords.set(phone, { count: locked ? 0 : count, lockedUntil });
      // The try that sets the lock still answers this; `password_locked` starts with the next one.
      throw new Refusal(401, 'wrong_password');
    },
  };
}

export type Codes = ReturnType<typeof createCodes>;
