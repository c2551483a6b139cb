/*
 * Holds the one chat alert on display and takes it down after a set time. `watch` ties it to an
 * unread counter: a rise starts a lookup, and the alert found is shown if the session is still the
 * same.
 */
import { createStore } from 'zustand/vanilla';
import { quietly } from '@/core/quietly';
import type { Session } from '@/core/session/create-session';
import type { UnreadCounter } from '../conversation/unread-store';
import type { ChatAlert } from './alert-views';

export const ALERT_SHOW_MS = 4000;

export function createChatAlerts(
  session: Pick<Session, 'captureAuthContext' | 'isAuthContextCurrent'>,
) {
  const store = createStore<{ alert: ChatAlert | null }>(() => ({ alert: null }));
  // Outlives `dismiss`, so an alert that was closed doesn't come back when the next lookup finds
  // the same message.
  let lastKey: string | null = null;
  let hiding: ReturnType<typeof setTimeout> | undefined;

  function dismiss() {
    clearTimeout(hiding);
    store.setState({ alert: null });
  }

  /** Never the same one twice in a row. */
  function show(alert: ChatAlert) {
    if (alert.key === lastKey) return;
    lastKey = alert.key;
    // The old timer would take down the new alert too early: with alerts at 0 and 3 seconds, the
    // second would vanish at 4 instead of 7.
    clearTimeout(hiding);
    hiding = setTimeout(dismiss, ALERT_SHOW_MS);
    store.setState({ alert });
  }

  return {
    store,
    dismiss,

    /** Whenever the count rises, shows what `findAlert` finds. Its first answer is no rise. */
    watch(counter: UnreadCounter, findAlert: () => Promise<ChatAlert | null>) {
      counter.store.subscribe(async (now, before) => {
        // Going from "not loaded" to 5 unread is old news, and a falling count means that
        // something was read.
        if (!before.loaded || now.unread <= before.unread) return;
        // Taken before the wait, so that a result for an account that has since signed out is
        // dropped.
        const context = session.captureAuthContext();
        const alert = await quietly(findAlert);
        if (alert && session.isAuthContextCurrent(context)) show(alert);
      });
    },

    reset() {
      dismiss();
      lastKey = null;
    },
  };
}
