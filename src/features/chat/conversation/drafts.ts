import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { session } from '@/core/session/session';

interface Draft {
  text: string;
  /** On its way to the park, maybe from a screen that has closed: it stays as it is. */
  isSending: boolean;
}

const NO_DRAFT: Draft = { text: '', isSending: false };

/** What is typed for each chat, by the chat's path on the server. It outlasts the chat's screen. */
const drafts = createStore<Readonly<Record<string, Draft>>>(() => ({}));

const draftOf = (chatBase: string) => drafts.getState()[chatBase] ?? NO_DRAFT;

// Not the role: staff who come back from a look at the app as a rider find their drafts.
let signIn = session.captureAuthContext();
session.store.subscribe(() => {
  const current = session.captureAuthContext();
  if (current !== signIn) drafts.setState({}, true);
  signIn = current;
});

export const useDraftOf = (chatBase: string) =>
  useStore(drafts, (texts) => texts[chatBase] ?? NO_DRAFT);

export function typeDraft(chatBase: string, text: string) {
  if (!draftOf(chatBase).isSending) drafts.setState({ [chatBase]: { text, isSending: false } });
}

/** Whether it was sent: then it is gone. */
export async function sendDraft(chatBase: string, send: (text: string) => Promise<boolean>) {
  const draft = draftOf(chatBase);
  if (draft.isSending) return false;
  const leaving = { ...draft, isSending: true };
  drafts.setState({ [chatBase]: leaving });
  const isSent = await send(draft.text);
  // Else it has gone with its sign-in, and another may stand here.
  if (draftOf(chatBase) === leaving) drafts.setState({ [chatBase]: isSent ? NO_DRAFT : draft });
  return isSent;
}
