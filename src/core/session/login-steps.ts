/*
 * Carries a sign-in from asking for a code or a call-in to handing over its tokens. A step that
 * starts one raises the shared generation, waits for storage writes to drain, asks the api and
 * compares the number again before it publishes anything; a stale step throws a 401 instead. What
 * was granted lives on as the store's `flow` and as a pending step in memory and on the device,
 * from which the flow can be restored. Accepting an answer raises the generation once more, so
 * work begun under the attempt goes stale too.
 */
import type {
  CallInCheckResponse,
  CodeSent,
  TokenPair,
  VerifyResponse,
} from '@tavo/contract/schemas/auth';
import { quietly } from '../quietly';
import type { AuthApi } from './auth-api';
import { type CallInHandlers, type LoginOutcome, pollCallInWith } from './call-in-poll';
import {
  canResume,
  codeSentBefore,
  type GrantedCode,
  parsePending,
  type PendingCall,
  type PendingCodeStep,
  pendingFromSent,
  pendingLeft,
  serializePending,
} from './pending-step';
import { type SessionCore, unauthorized } from './session-core';
import type { LoginFlow } from './session-state';
import type { StoredItem } from './session-storage';

/** Each attempt to sign in is a generation of the session: a newer one makes it stale. */
export function createLoginSteps(core: SessionCore, api: AuthApi, pending?: StoredItem<string>) {
  // Only the store may be taken out of `core` for good: `generation`, `accepting` and `closing`
  // change, and a copy would hide that.
  const { store } = core;

  function beginLoginAttempt(): number {
    const attempt = ++core.generation;
    const isSignedIn = () => store.getState().status === 'signedIn';
    if (core.accepting || !isSignedIn()) core.dropTokens();
    core.accepting = false;
    // A start that this attempt overtook has nothing left to restore: it must not go on loading.
    store.setState({ status: isSignedIn() ? 'signedIn' : 'signedOut' });
    // The condition is checked when the wipe's turn comes in the write queue, so a newer attempt
    // or an acceptance begun meanwhile keeps what is stored.
    void quietly(() =>
      core.wipeStorage(() => core.generation === attempt && !core.accepting && !isSignedIn()),
    );
    return attempt;
  }

  const isLoginAttemptCurrent = (attempt: number) =>
    core.generation === attempt && core.closing === null;

  function cancelLoginAttempt(attempt: number) {
    if (isLoginAttemptCurrent(attempt)) resetFlow();
  }

  function resetFlow() {
    beginLoginAttempt();
    core.dropPending();
    store.setState({ flow: null });
  }

  /** Waits for the wipe of the last sign-in, so that it can't hit the tokens of this one. */
  async function attemptReady(attempt: number): Promise<void> {
    await core.writesDrained();
    assertCurrent(attempt);
  }

  function assertCurrent(attempt: number) {
    if (!isLoginAttemptCurrent(attempt)) throw unauthorized();
  }

  // The default attempt begins at the call, before the first wait. A caller that passes its own
  // attempt continues it without raising the generation.
  async function requestLoginCode(
    phone: string,
    attempt = beginLoginAttempt(),
  ): Promise<CodeSent & { attempt: number }> {
    await attemptReady(attempt);
    let sent: CodeSent;
    try {
      // A cooldown counts as a grant: with `retryAfterSec` 45 it gives a resend in 45 seconds and
      // 240 seconds of life. Other failures are thrown on to the catch below.
      sent = await api.requestCode(phone, 'sms').catch(codeSentBefore);
    } catch (error) {
      if (isLoginAttemptCurrent(attempt)) restartCallIn();
      throw error;
    }
    assertCurrent(attempt);
    setCodeSent(phone, sent);
    return { ...sent, attempt };
  }

  /** The call-in screen polls for as long as it sees the same record: a copy starts it anew. */
  function restartCallIn() {
    const { flow } = store.getState();
    if (flow?.call) store.setState({ flow: { ...flow, call: { ...flow.call } } });
  }

  async function startCallIn(phone: string, attempt = beginLoginAttempt()) {
    await attemptReady(attempt);
    const { checkId, callTo, expiresInSec } = await api.callIn(phone);
    assertCurrent(attempt);
    const call = { checkId, callTo };
    setCodeSent(phone, { channel: 'call', expiresInSec, resendInSec: 0 }, { call });
    return { ...call, expiresAt: core.now() + expiresInSec * 1000, attempt };
  }

  function codeSent(phone: string, sent: GrantedCode, options?: { call?: PendingCall }) {
    beginLoginAttempt();
    setCodeSent(phone, sent, options);
  }

  function setCodeSent(phone: string, sent: GrantedCode, { call }: { call?: PendingCall } = {}) {
    const step = pendingFromSent(phone, sent, core.now(), call);
    store.setState({ flow: flowOf(step) });
    keepPending(step);
  }

  function keepPending(step: PendingCodeStep) {
    // The memory copy is set at once and the save isn't awaited; `restorePending` falls back on it
    // when the device gives no usable step.
    core.pendingStep = step;
    void quietly(() => pending?.save(serializePending(step)));
  }

  async function codeAccepted(answer: VerifyResponse): Promise<LoginOutcome> {
    const needsPassword = 'passwordStep' in answer;
    const generation = core.beginAccept();
    // The step is spent even if a password is still to come: `markLeft` then finds nothing to
    // keep.
    core.dropPending();
    if (!needsPassword) {
      await core.acceptTokens(answer, generation);
      return 'signedIn';
    }
    // No tokens follow on this path, so `applyTokens` won't lower the flag.
    core.accepting = false;
    const { flow } = store.getState();
    if (flow) store.setState({ flow: { ...flow, passwordStep: answer } });
    return 'password';
  }

  const passwordAccepted = (pair: TokenPair) => core.acceptTokens(pair);

  /** The user left the app, to read the code or to call. */
  function markLeft() {
    if (!core.pendingStep || !store.getState().flow) return;
    const step = pendingLeft(core.pendingStep, core.now());
    // Measured at the moment of leaving, only the remaining life decides: a step that expires at
    // 1_600_000 is dropped when left at 1_580_001, with 19_999 ms to go.
    if (canResume(step, step.leftAt)) keepPending(step);
    else core.dropPending();
  }

  async function restorePending(generation: number): Promise<void> {
    const stored = parsePending(await quietly(() => pending?.load() ?? null));
    // An attempt begun during the load has a flow of its own, which must not be overwritten.
    if (core.generation !== generation) return;
    const step = stored ?? core.pendingStep;
    if (step && canResume(step, core.now())) {
      core.pendingStep = step;
      store.setState({ flow: flowOf(step) });
    } else {
      core.dropPending();
      store.setState({ flow: null });
    }
  }

  /** Waits for the user's call; the screen stops it when it goes away. */
  function pollCallIn(
    checkId: string,
    handlers: CallInHandlers,
    onResume?: (check: () => void) => () => void,
  ): () => void {
    const { generation } = core;
    const { flow } = store.getState();
    let acceptedIn: number | null = null;

    const isCurrent = () =>
      core.generation === generation &&
      !core.accepting &&
      core.closing === null &&
      store.getState().status === 'signedOut' &&
      store.getState().flow === flow &&
      flow?.call?.checkId === checkId &&
      flow.passwordStep === null;
    const isAccepting = () => core.accepting && core.generation === acceptedIn;

    if (!isCurrent()) return () => {};

    async function check(): Promise<CallInCheckResponse> {
      if (!isCurrent()) throw unauthorized();
      return api.callInCheck(checkId);
    }

    async function accept(answer: VerifyResponse): Promise<LoginOutcome> {
      if (!isCurrent()) throw unauthorized();
      // Not awaited yet: `codeAccepted` raises the generation before its first wait, so the next
      // line reads the number of this very acceptance.
      const accepted = codeAccepted(answer);
      const acceptance = core.generation;
      acceptedIn = acceptance;
      const outcome = await accepted;
      if (core.generation !== acceptance) throw unauthorized();
      return outcome;
    }

    const stopPolling = pollCallInWith({ check, accept, onResume }, checkId, handlers);
    return () => {
      stopPolling();
      // After a finished sign-in or a move to the password step neither holds, so stopping the
      // poll leaves that result alone. Stopping in the middle of an acceptance cancels it.
      if (isCurrent() || isAccepting()) resetFlow();
    };
  }

  return {
    beginLoginAttempt,
    isLoginAttemptCurrent,
    cancelLoginAttempt,
    resetFlow,
    requestLoginCode,
    startCallIn,
    codeSent,
    codeAccepted,
    passwordAccepted,
    markLeft,
    restorePending,
    pollCallIn,
  };
}

function flowOf({ phone, channel, resendAt, expiresAt, call }: PendingCodeStep): LoginFlow {
  return {
    phone,
    channel,
    resendAt,
    passwordStep: null,
    ...(call && { call: { ...call, expiresAt } }),
  };
}
