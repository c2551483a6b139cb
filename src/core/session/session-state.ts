import type { CodeChannel, PasswordStep, Role, StaffTitle } from '@tavo/contract/schemas/auth';

/** `offline`: the start could neither reach the server nor fall back on what it knew last time. */
export type SessionStatus = 'loading' | 'signedIn' | 'signedOut' | 'offline';

export interface SessionRoles {
  /** The role the app acts as; for staff who view the app as a lower role, that one. */
  role: Role;
  /** The staff member's own role; null for riders. */
  staffRole: Role | null;
  staffTitle: StaffTitle | null;
}

export interface SessionState {
  status: SessionStatus;
  role: Role | null;
  staffRole: Role | null;
  staffTitle: StaffTitle | null;
  /** The sign-in step that waits for the user. */
  flow: LoginFlow | null;
}

export interface LoginFlow {
  /** Ten digits beginning with 9. */
  phone: string;
  channel: CodeChannel;
  resendAt: number;
  passwordStep: PasswordStep | null;
  /** Present while the user signs in by calling the park. */
  call?: CallInStep;
}

export interface CallInStep {
  checkId: string;
  /** The digits to dial, country code first. */
  callTo: string;
  expiresAt: number;
}

/** Names one sign-in: work that belongs to it checks that it is still the current one. */
export type AuthContext = number;
