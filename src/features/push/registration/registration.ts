import type { Session } from '@/core/session/create-session';
import type { FcmBridge } from './fcm-bridge';
import type { PushApi } from './push-api';
import type { PushRegistry } from './push-registry';
import type { RegistrationRetry } from './registration-retry';
import type { RustoreBridge } from './rustore-bridge';

/** This phone's registration for one sign-in. Once stopped, it never runs again. */
export interface PushRegistration {
  /** Aborted when the registration stops. */
  signal: AbortSignal;
  /** Neither stopped nor replaced, and its sign-in goes on. Ask after every wait. */
  isCurrent(): boolean;
  /** Restarts the RuStore loop. */
  retry(): void;
  fcmRetry: RegistrationRetry;
  stop(): void;
  /** The tokens last learned. */
  token: string | null;
  fcmToken: string | null;
  /** Sends of both providers go one at a time. */
  tokenQueue: { run<T>(send: () => Promise<T>): Promise<T> };
}

/** What every step of a registration works with. */
export interface RegistrationTools {
  api: Pick<PushApi, 'channel' | 'chatChannel' | 'addToken' | 'removeToken'>;
  session: Pick<Session, 'store' | 'authorized' | 'captureAuthContext' | 'isAuthContextCurrent'>;
  registry: PushRegistry;
  rustore: RustoreBridge;
  fcm: FcmBridge;
}

/** One step's leave to go on: its registration, and the deadline that it runs under. */
export const isStale = (registration: PushRegistration, signal: AbortSignal) =>
  signal.aborted || !registration.isCurrent();
