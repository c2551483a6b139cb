/*
 * Describes the requests and answers for signing in, for tokens and for a person's device
 * sessions. Each exported schema has a type of the same name derived from it, so the runtime check
 * and the compile-time type change together. A code or an incoming call leads to the same two
 * outcomes: a `TokenPair`, or a `PasswordStep` whose ticket goes back in a `PasswordRequest`.
 * Device sessions are listed in pages through `DeviceQuery`.
 */
import { ROLES, STAFF_TITLES } from '@tavo/domain/roles';
import Type, { type Static } from 'typebox';
import { closed, EmptyRecord, instantCursor, nullable, page, Time, Uuid } from './common';

/**
 * The values come from the domain package, so a role added there is accepted here at once.
 */
export const Role = Type.Enum(ROLES);
export type Role = Static<typeof Role>;

/**
 * Listed by hand, unlike `Role`: a new staff role in `ROLES` is not part of this schema until it
 * is added here too.
 */
export const StaffRole = Type.Enum(['technician', 'manager', 'owner']);
export type StaffRole = Static<typeof StaffRole>;

export const StaffTitle = Type.Enum(STAFF_TITLES);
export type StaffTitle = Static<typeof StaffTitle>;

export const CodeChannel = Type.Enum(['vk', 'telegram', 'call', 'sms']);
export type CodeChannel = Static<typeof CodeChannel>;

/**
 * Includes `unknown`, which `DeviceMetadata` does not accept as a platform.
 */
export const DeviceType = Type.Enum(['android', 'ios_web', 'web', 'unknown']);
export type DeviceType = Static<typeof DeviceType>;

export const DeviceBrowser = Type.Enum(['safari', 'chrome', 'firefox', 'edge', 'other', 'unknown']);
export type DeviceBrowser = Static<typeof DeviceBrowser>;

/**
 * Bounds the length only. Spaces, a plus sign or letters pass, so code that reads the number can't
 * assume bare digits.
 */
const phone = Type.String({ minLength: 1, maxLength: 32 });

export const CodeRequest = closed({ phone, channel: Type.Optional(CodeChannel) });
export type CodeRequest = Static<typeof CodeRequest>;

export const VerifyRequest = closed({
  phone,
  code: Type.String({ minLength: 1, maxLength: 16 }),
});
export type VerifyRequest = Static<typeof VerifyRequest>;

/**
 * A ticket issued in a `PasswordStep` has to be 20 to 100 characters long, or it could not be sent
 * back here. The password is limited to 256 characters, with no rule on its contents.
 */
export const PasswordRequest = closed({
  ticket: Type.String({ minLength: 20, maxLength: 100 }),
  password: Type.String({ minLength: 1, maxLength: 256 }),
});
export type PasswordRequest = Static<typeof PasswordRequest>;

/**
 * The refresh tokens in a `TokenPair` have no limit of their own, but one longer than 128
 * characters would be refused here.
 */
export const RefreshRequest = closed({
  refreshToken: Type.String({ minLength: 1, maxLength: 128 }),
});
export type RefreshRequest = Static<typeof RefreshRequest>;

export const CallInRequest = closed({ phone });
export type CallInRequest = Static<typeof CallInRequest>;

export const CallInCheckRequest = closed({ checkId: Uuid });
export type CallInCheckRequest = Static<typeof CallInCheckRequest>;

export const ViewRoleRequest = closed({ role: Role });
export type ViewRoleRequest = Static<typeof ViewRoleRequest>;

/**
 * Both times are durations in seconds from the answer, not moments, unlike the `ExpiresAt` fields
 * of `TokenPair`.
 */
export const CodeSent = closed({
  channel: CodeChannel,
  expiresInSec: Type.Integer(),
  resendInSec: Type.Integer(),
});
export type CodeSent = Static<typeof CodeSent>;

/** `role` is the role acted in; `staffRole` the staff member's own, null for riders. */
const roles = {
  role: Role,
  staffRole: nullable(Role),
  staffTitle: nullable(StaffTitle),
};

/**
 * Shares `roles` with `TokenPair`, so a field added there appears in both answers.
 */
export const SessionInfo = closed(roles);
export type SessionInfo = Static<typeof SessionInfo>;

export const TokenPair = closed({
  accessToken: Type.String(),
  accessExpiresAt: Type.Integer(),
  refreshToken: Type.String(),
  refreshExpiresAt: Type.Integer(),
  ...roles,
});
export type TokenPair = Static<typeof TokenPair>;

/** Staff sign in with a password too: they set one up at first, then enter it. */
export const PasswordStep = closed({
  passwordStep: Type.Enum(['setup', 'check']),
  ticket: Type.String(),
});
export type PasswordStep = Static<typeof PasswordStep>;

/**
 * The two forms have no key in common, so a client can tell them apart by the presence of
 * `accessToken` or `passwordStep`.
 */
export const VerifyResponse = Type.Union([TokenPair, PasswordStep]);
export type VerifyResponse = Static<typeof VerifyResponse>;

/**
 * The number to call is 11 to 14 digits without a plus sign. The `checkId` is what
 * `CallInCheckRequest` sends back to ask about the call.
 */
export const CallInStarted = closed({
  checkId: Uuid,
  callTo: Type.String({ pattern: '^[0-9]{11,14}$' }),
  expiresInSec: Type.Integer(),
});
export type CallInStarted = Static<typeof CallInStarted>;

export const CallInWaiting = closed({ status: Type.Literal('waiting') });
export type CallInWaiting = Static<typeof CallInWaiting>;

/**
 * Adds a waiting form to the two of `VerifyResponse`. Its `status` key occurs in neither of them,
 * so it is enough to recognise it.
 */
export const CallInCheckResponse = Type.Union([CallInWaiting, TokenPair, PasswordStep]);
export type CallInCheckResponse = Static<typeof CallInCheckResponse>;

/**
 * Both fields may be missing. A browser may be given as `unknown`, but an unrecognised platform
 * has to be left out.
 */
export const DeviceMetadata = closed({
  platform: Type.Optional(Type.Enum(['android', 'ios_web', 'web'])),
  browser: Type.Optional(DeviceBrowser),
});
export type DeviceMetadata = Static<typeof DeviceMetadata>;

/**
 * Query values arrive as text, so the range 1 to 50 is a pattern: `7` and `50` pass, while `0`,
 * `07` and `51` fail. The result is still a string and has to be converted before use as a number.
 */
export const DeviceQuery = closed({
  limit: Type.Optional(Type.String({ maxLength: 2, pattern: '^(?:[1-9]|[1-4][0-9]|50)$' })),
  cursor: Type.Optional(instantCursor('_', 16, 60)),
});
export type DeviceQuery = Static<typeof DeviceQuery>;

export const DeviceParams = closed({ id: Uuid });
export type DeviceParams = Static<typeof DeviceParams>;

export const DeviceRevokeOthers = EmptyRecord;
export type DeviceRevokeOthers = Static<typeof DeviceRevokeOthers>;

/**
 * `loginAt` may be null but `firstObservedAt` may not, so a session whose sign-in time isn't known
 * still has a starting moment to show.
 */
export const DeviceSession = closed({
  id: Uuid,
  deviceType: DeviceType,
  browser: DeviceBrowser,
  loginAt: nullable(Time),
  firstObservedAt: Time,
  lastActiveAt: nullable(Time),
  expiresAt: Time,
  closedAt: nullable(Time),
  isCurrent: Type.Boolean(),
});
export type DeviceSession = Static<typeof DeviceSession>;

export const DevicePage = page(DeviceSession);
export type DevicePage = Static<typeof DevicePage>;
