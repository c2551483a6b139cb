import type { Park } from '../../park';

export const authControls = ({ accounts, codes, sessions }: Park) => ({
  /** Signs the number in on a device of its own; the refresh token is all that a device keeps. */
  signIn: ({ phone }: { phone: string }) => sessions.signIn(accounts.open(phone)).refreshToken,
  /** The call that a sign-in waits for comes in. */
  callArrives: ({ phone }: { phone: string }) => codes.callArrives(phone),
  lastCode: ({ phone }: { phone: string }) => codes.sentTo(phone) ?? null,
  revoke: ({ phone }: { phone: string }) => sessions.endAllOf(accounts.known(phone)),
  expireAccess: () => sessions.expireAccess(),
  accessLife: ({ ms }: { ms: number | null }) => sessions.setAccessLife(ms),
});
