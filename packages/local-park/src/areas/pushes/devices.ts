/*
 * Keeps push tokens on sessions and sends self-check pushes. Adding a token first strips it from
 * all sessions, then replaces what the session held for that provider.
 */
import type { PushProvider } from '@tavo/contract/schemas/push';
import type { Park } from '../../park';
import type { Account } from '../../records/accounts';
import type { Session } from '../../records/sessions';
import { pushTo } from '../../telling/pushes';

/** Time enough to put the app away. */
export const SELF_CHECK_DELAY_MS = 20_000;

/** A token belongs to the sign-in that registered it last, which has one for each provider. */
export function addToken(park: Park, session: Session, token: string, provider: PushProvider) {
  // Read before the removal below, which would lose it. A token that the same session registers
  // again keeps its first date; one that moves from another session starts afresh.
  const since = session.pushTokens.find((known) => known.token === token)?.since;
  removeToken(park.sessions.all(), token);
  session.pushTokens = [
    ...session.pushTokens.filter((known) => known.provider !== provider),
    { token, provider, since: since ?? park.clock.now() },
  ];
}

/**
 * The caller sets the reach by the sessions it passes: all of them when a token moves, the
 * account's own when its user removes one.
 */
export function removeToken(sessions: readonly Session[], token: string) {
  for (const session of sessions) {
    session.pushTokens = session.pushTokens.filter((known) => known.token !== token);
  }
}

/**
 * The push is made at once but under a clock 20 seconds ahead, so its id is known before its time
 * comes.
 */
export const sendSelfCheck = (park: Park, account: Account) =>
  park.clock.asOf(park.clock.now() + SELF_CHECK_DELAY_MS, () =>
    pushTo(park, [account], {
      title: 'Проверка уведомлений',
      text: 'Уведомления ТАВО приходят на этот телефон.',
      route: account.staff ? 'staff-feed' : 'notifications',
      isSelfCheck: true,
    }),
  );
