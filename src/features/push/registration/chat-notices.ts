/*
 * Removes notifications of chats that the server says are read. Each call to reconcile restarts a
 * short timer; when it runs out, the notices of the system tray and of the RuStore bridge are
 * gathered, grouped by push id and asked about in chunks. The sign-in is captured at the call and
 * checked again before each request and dismissal, so work begun for one user stops when that
 * sign-in ends.
 */
import { PUSH_CHAT_DISMISSAL_LIMIT, type PushRoute } from '@tavo/contract/push';
import { quietly } from '@/core/quietly';
import { recordOf } from '@/core/records';
import type { Session } from '@/core/session/create-session';
import type { AuthContext } from '@/core/session/session-state';
import type { NotificationCentre } from '@/platform/push/push.types';
import type { PushApi } from './push-api';
import { pidOf, pushDataOf } from './push-data';
import type { RustoreBridge } from './rustore-bridge';

/**
 * Notices with any other route are neither asked about nor dismissed.
 */
const CHAT_ROUTES: readonly PushRoute[] = [
  'chat',
  'staff-chat',
  'staff-team',
  'support',
  'staff-support',
];
/**
 * Counted from the last call: calls at 0 and 179 ms lead to one clean-up, at 359 ms.
 */
const BURST_MS = 180;

/** A notification that the phone shows. */
export interface ChatNotice {
  data: unknown;
  dismiss(): Promise<unknown>;
}

interface Dependencies {
  api: Pick<PushApi, 'chatDismissals'>;
  session: Pick<Session, 'authorized' | 'captureAuthContext' | 'isAuthContextCurrent'>;
  tray: Pick<NotificationCentre, 'presented' | 'dismiss'>;
  rustore: Pick<RustoreBridge, 'listManagedChatNotices' | 'dismissManagedChatNotice'>;
}

/** Takes the notifications of chats that have been read off the phone. */
export function createChatNotices({ api, session, tray, rustore }: Dependencies) {
  // Shared by all calls of this instance, which is how a later call replaces an earlier one.
  let pending: ReturnType<typeof setTimeout> | undefined;

  /** Another push may have taken the notification's place meanwhile: that one stays. */
  async function dismissIfShown(identifier: string, pid: unknown) {
    // The tray is read afresh, and both the identifier and the push id must match. The identifier
    // alone could belong to a newer message.
    const isShown = (await tray.presented()).some(
      (shown) => shown.identifier === identifier && recordOf(shown.data).pid === pid,
    );
    if (isShown) await tray.dismiss(identifier);
  }

  async function presentedChatNotices(): Promise<ChatNotice[]> {
    // The two sources are read side by side, and one that yields nothing counts as empty, so the
    // other is still cleaned up.
    const [inTray, managed] = await Promise.all([
      quietly(tray.presented),
      quietly(rustore.listManagedChatNotices),
    ]);
    return [
      ...(inTray ?? []).map(({ identifier, data }) => ({
        data,
        dismiss: () => dismissIfShown(identifier, recordOf(data).pid),
      })),
      ...(managed ?? []).map((data) => ({
        data,
        // Uses the id as the notice spells it, not the lower-case form used for grouping.
        dismiss: () => rustore.dismissManagedChatNotice(String(recordOf(data).pid)),
      })),
    ];
  }

  async function cleanUp(authContext: AuthContext, openedChat: string | undefined) {
    const isCurrent = () => session.isAuthContextCurrent(authContext);
    // Checked once more when the token is at hand, as the sign-in may have ended while waiting for
    // it. An empty answer means that nothing is dismissed.
    const ask = (ids: string[]) =>
      session.authorized(async (token) =>
        isCurrent() ? (await api.chatDismissals(token, { ids, openedChat })).ids : [],
      );
    if (isCurrent()) await dismissReadChatNotices(await presentedChatNotices(), ask, isCurrent);
  }

  /** `openedChat` is the base path of the chat on screen. Of a burst of calls the last counts. */
  function reconcileChatNotices(openedChat?: string): void {
    // Taken now and not when the timer fires, so a user who signs in during the wait isn't asked
    // about the last one's notices. Signed out, there is nothing to do.
    const authContext = session.captureAuthContext();
    if (authContext === null) return;
    clearTimeout(pending);
    pending = setTimeout(() => void quietly(() => cleanUp(authContext, openedChat)), BURST_MS);
  }

  return { reconcileChatNotices };
}

/** `ask` gives those of the push ids whose notifications may go. */
export async function dismissReadChatNotices(
  notices: readonly ChatNotice[],
  ask: (pids: string[]) => Promise<string[]>,
  isCurrent: () => boolean,
): Promise<void> {
  // Several notices may share a push id; the id is asked about once and the answer holds for them
  // all. Lower case makes ids that differ only in case meet here.
  const byPid = new Map<string, ChatNotice[]>();
  for (const notice of notices) {
    const route = pushDataOf(notice.data)?.route;
    const pid = pidOf(notice.data)?.toLowerCase();
    if (!route || !pid || !CHAT_ROUTES.includes(route)) continue;
    byPid.set(pid, [...(byPid.get(pid) ?? []), notice]);
  }

  const left = [...byPid.keys()];
  while (left.length > 0 && isCurrent()) {
    // `splice` takes the chunk out of `left`, so the loop ends. With a limit of 100, 250 ids go as
    // 100, 100 and 50.
    const chunk = left.splice(0, PUSH_CHAT_DISMISSAL_LIMIT);
    // Chunks go one after another. If a request fails, the loop ends with that error, and earlier
    // dismissals stand.
    const read = new Set(await ask(chunk));
    // Goes by the ids asked about, so others in the answer have no effect. The answer must spell
    // them in lower case, as they were sent.
    const due = chunk.flatMap((pid) => (read.has(pid) && byPid.get(pid)) || []);
    // Each dismissal is wrapped by itself, so that one failure doesn't hold back the rest of the
    // chunk.
    await Promise.all(due.map(({ dismiss }) => isCurrent() && quietly(dismiss)));
  }
}
