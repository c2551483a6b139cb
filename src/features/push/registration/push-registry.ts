import type { PushProvider } from '@tavo/contract/schemas/push';
import { createStore } from 'zustand/vanilla';
import { createSerialQueue } from '@/core/serial-queue';

export const OPENED_MEMORY = 50;
const TOKEN_MIN = 8;

export interface SentToken {
  token: string;
  /** The sign-in in which the server accepted it. */
  phoneKey: string;
}

export interface PushRegistryState {
  signIns: number;
  rustore: SentToken | null;
  fcm: SentToken | null;
  /** The server's switch for the second channel, as last seen. */
  fcmOn: boolean;
  promptPlanned: boolean;
  /** Ids of the pushes already opened, oldest first. */
  opened: readonly string[];
}

export function shouldSendToken(token: string | null, sent: SentToken | null, phoneKey: string) {
  if (token === null || token.trim().length < TOKEN_MIN) return false;
  return sent?.token !== token || sent.phoneKey !== phoneKey;
}

/** A push with an id opens once; one without may open any number of times. */
export function claimOpen(opened: readonly string[], pid: string | null) {
  if (pid === null) return { mayOpen: true, opened };
  if (opened.includes(pid)) return { mayOpen: false, opened };
  return { mayOpen: true, opened: [...opened, pid].slice(-OPENED_MEMORY) };
}

export type PushRegistry = ReturnType<typeof createPushRegistry>;

/** What the process remembers of pushes, across sign-ins. */
export function createPushRegistry() {
  const { getState, setState, subscribe } = createStore<PushRegistryState>(() => ({
    signIns: 0,
    rustore: null,
    fcm: null,
    fcmOn: false,
    promptPlanned: false,
    opened: [],
  }));
  const phoneKey = () => String(getState().signIns);

  return {
    serialFcm: createSerialQueue().run,

    beginSignIn: () => setState(({ signIns }) => ({ signIns: signIns + 1, promptPlanned: false })),

    shouldSend: (token: string, provider: PushProvider) =>
      shouldSendToken(token, getState()[provider], phoneKey()),

    markSent: (token: string, provider: PushProvider) =>
      setState({ [provider]: { token, phoneKey: phoneKey() } }),

    fcmOn: () => getState().fcmOn,

    setFcm: (on: boolean) => setState(on ? { fcmOn: true } : { fcmOn: false, fcm: null }),

    onFcmChange: (listener: () => void) =>
      subscribe((state, previous) => {
        if (state.fcmOn !== previous.fcmOn) listener();
      }),

    /** Gives the tokens that the server still has. */
    signOut(): string[] {
      const { rustore, fcm } = getState();
      setState({ rustore: null, fcm: null, fcmOn: false, promptPlanned: false });
      return [rustore, fcm].flatMap((sent) => (sent ? [sent.token] : []));
    },

    claimOpen(pid: string | null): boolean {
      const { mayOpen, opened } = claimOpen(getState().opened, pid);
      setState({ opened });
      return mayOpen;
    },

    /** True once in each sign-in. */
    planPrompt(): boolean {
      if (getState().promptPlanned) return false;
      setState({ promptPlanned: true });
      return true;
    },
  };
}
