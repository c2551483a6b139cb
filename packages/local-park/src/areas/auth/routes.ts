/*
 * Signs numbers in by a code or by a call, and keeps the session going afterwards. Both ways end
 * in proven(), which gives a rider tokens at once and sends staff on to the password route, where
 * a ticket is traded for tokens. The phone passes mobile() before a code or a call starts, so a
 * blacklisted number is stopped there. Refresh and logout go by the refresh token; the session and
 * view-role routes go by the session of the request.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import {
  CallInCheckRequest,
  CallInCheckResponse,
  CallInRequest,
  CallInStarted,
  CodeRequest,
  CodeSent,
  PasswordRequest,
  type PasswordStep,
  RefreshRequest,
  SessionInfo,
  TokenPair,
  VerifyRequest,
  VerifyResponse,
  ViewRoleRequest,
} from '@tavo/contract/schemas/auth';
import { EmptyRecord } from '@tavo/contract/schemas/common';
import { normalizeRussianMobile } from '@tavo/domain/phones';
import { viewRoles } from '@tavo/domain/roles';
import { sessionOf } from '../../server/guard';
import { roleOf, type Session } from '../../records/sessions';
import type { Park } from '../../park';
import { refuseBlacklisted } from '../../records/blacklist';
import { Refusal } from '../../server/refusal';
import { toStaff } from '../../telling/events';
import type { Routes } from '../../area';

const PASSWORD_LENGTH_MIN = 8;
/**
 * Two lookaheads ask for at least one letter of any alphabet and one digit: "пароль12" passes,
 * "12345678" does not. \p{L} needs the u flag.
 */
const LETTERS_AND_DIGITS = /^(?=.*\p{L})(?=.*\d)/u;

export const authRoutes: Routes = (app, park) => {
  const { codes, sessions, accounts } = park;

  app.post(
    AUTH_PATHS.code,
    { schema: { body: CodeRequest, response: { 200: CodeSent } } },
    async ({ body }) => {
      // A request without a channel counts as sms.
      if (body.channel && body.channel !== 'sms') throw new Refusal(400, 'invalid_channel');
      return codes.send(mobile(park, body.phone));
    },
  );

  app.post(
    AUTH_PATHS.verify,
    { schema: { body: VerifyRequest, response: { 200: VerifyResponse } } },
    async ({ body }) => {
      const phone = mobile(park, body.phone);
      // The result isn't looked at: a refused code has to throw, because the next line already
      // lets the number in.
      codes.check(phone, body.code);
      return proven(park, phone);
    },
  );

  app.post(
    AUTH_PATHS.callIn,
    { schema: { body: CallInRequest, response: { 200: CallInStarted } } },
    async ({ body }) => codes.startCall(mobile(park, body.phone)),
  );

  app.post(
    AUTH_PATHS.callInCheck,
    { schema: { body: CallInCheckRequest, response: { 200: CallInCheckResponse } } },
    async ({ body }) => {
      const phone = codes.checkCall(body.checkId);
      // The number comes from the started call, not from the request, which brings only the
      // checkId. Without a number yet, the answer is "waiting" and the client may ask again.
      return phone ? proven(park, phone) : { status: 'waiting' as const };
    },
  );

  app.post(
    AUTH_PATHS.password,
    { schema: { body: PasswordRequest, response: { 200: TokenPair } } },
    async ({ body }) => {
      // hadPassword is the ticket's word, account.staff.password the state now. No password now:
      // the posted one is set. One then and now: the two are compared. None then but one now: 409,
      // so that the later device doesn't overwrite it.
      const { phone, hadPassword } = codes.ticket(body.ticket);
      const account = accounts.open(phone);
      if (!account.staff) throw new Refusal(403, 'forbidden');
      const { password } = account.staff;
      if (password === null) {
        // Comes before the assignment, so a weak password is never stored.
        refuseWeak(body.password);
        account.staff.password = body.password;
      } else if (hadPassword) {
        codes.checkPassword(phone, body.password, password);
      } else {
        // Set meanwhile on another device.
        throw new Refusal(409, 'password_exists');
      }
      // Reached only once the password is accepted; a weak one throws earlier, before the ticket
      // is closed.
      codes.closeTicket(body.ticket);
      return sessions.signIn(account);
    },
  );

  app.post(
    AUTH_PATHS.refresh,
    { schema: { body: RefreshRequest, response: { 200: TokenPair } } },
    async ({ body }) => {
      const pair = sessions.refresh(body.refreshToken);
      if (!pair) throw new Refusal(401, 'unauthorized');
      return pair;
    },
  );

  app.post(
    AUTH_PATHS.logout,
    { schema: { body: RefreshRequest, response: { 200: EmptyRecord } } },
    async ({ body }) => {
      sessions.end(body.refreshToken);
      return {};
    },
  );

  app.get(AUTH_PATHS.session, { schema: { response: { 200: SessionInfo } } }, async (request) =>
    sessionInfo(sessionOf(park, request)),
  );

  app.post(
    AUTH_PATHS.viewRole,
    { schema: { body: ViewRoleRequest, response: { 200: SessionInfo } } },
    async (request) => {
      const session = sessionOf(park, request);
      const { staff } = session.account;
      const { role } = request.body;
      if (!staff || !viewRoles(staff.role).includes(role)) throw new Refusal(403, 'forbidden');
      // Kept on the account's staff record, not on this one session.
      staff.viewedRole = role;
      if (role === 'rider') {
        // Someone who now looks at the park as a rider must stop hearing what staff are told. Only
        // this account's staff streams are cut.
        park.events.cut((owner) => toStaff(owner) && owner.accountId === session.account.id);
      }
      return sessionInfo(session);
    },
  );
};

/** The digits of a number that may sign in. */
function mobile(park: Park, phone: string): string {
  const digits = normalizeRussianMobile(phone);
  if (!digits) throw new Refusal(400, 'invalid_phone');
  refuseBlacklisted(park, digits);
  return digits;
}

/** The number is theirs: riders are in, staff go on to their password. */
function proven(park: Park, phone: string): TokenPair | PasswordStep {
  const account = park.accounts.open(phone);
  if (!account.staff) return park.sessions.signIn(account);
  // The flag tells a first password, still to be set, from one to be entered.
  return park.codes.passwordStep(phone, account.staff.password !== null);
}

function refuseWeak(password: string) {
  if (password.length >= PASSWORD_LENGTH_MIN && LETTERS_AND_DIGITS.test(password)) return;
  const message = `Пароль — не короче ${PASSWORD_LENGTH_MIN} символов, буквы и цифры`;
  throw new Refusal(400, 'weak_password', { message });
}

/**
 * role is what the session acts as and staffRole what the member is, so the two can differ; a
 * rider has null for both staff fields.
 */
const sessionInfo = (session: Session): SessionInfo => ({
  role: roleOf(session),
  staffRole: session.account.staff?.role ?? null,
  staffTitle: session.account.staff?.title ?? null,
});
