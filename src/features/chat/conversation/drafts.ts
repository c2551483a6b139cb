import { useLayoutEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { session } from '@/core/session/session';
import type { HasArrived } from './arrival';
import type { ChatItem } from './chat-items';
import { draftProblem, sendFailureText } from './message-rules';

interface Draft {
  text: string;
  /** On its way to the park, maybe from a screen that has closed: it stays as it is. */
  isSending: boolean;
  /** Why the text that stands here could not be sent, as far as the answer tells. */
  failure: { text: string; hasArrived: HasArrived } | null;
}

const NO_DRAFT: Draft = { text: '', isSending: false, failure: null };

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

/** A text that the chat's `items` show was sent after all: it goes, and its failure with it. */
export function useDraftOf(chatBase: string, items: readonly ChatItem[]) {
  const draft = useStore(drafts, (texts) => texts[chatBase] ?? NO_DRAFT);
  useLayoutEffect(() => {
    if (draft.failure?.hasArrived(items)) drafts.setState({ [chatBase]: NO_DRAFT });
  }, [chatBase, items, draft]);
  return draft;
}

export function typeDraft(chatBase: string, text: string) {
  if (!draftOf(chatBase).isSending) drafts.setState({ [chatBase]: { ...NO_DRAFT, text } });
}

/** Whether it was sent: then it is gone. */
export async function sendDraft(
  chatBase: string,
  hasArrived: HasArrived,
  send: (text: string) => Promise<unknown>,
) {
  const { text, isSending, failure: earlier } = draftOf(chatBase);
  if (isSending || draftProblem(text) !== null) return false;
  const leaving = { ...NO_DRAFT, text, isSending: true };
  // Else it has gone with its sign-in, and another may stand here.
  const replace = (next: Draft) =>
    draftOf(chatBase) === leaving && drafts.setState({ [chatBase]: next });
  drafts.setState({ [chatBase]: leaving });
  try {
    await send(text.trim());
    replace(NO_DRAFT);
    return true;
  } catch (error) {
    // Of a text that is sent again, the first may have arrived.
    const failure = { hasArrived, ...earlier, text: sendFailureText(error) };
    replace({ ...NO_DRAFT, text, failure });
    return false;
  }
}
