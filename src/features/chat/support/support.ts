/*
 * Joins the support store to the app's session and request function, once for the whole app, so
 * every screen and the live events share one state. Screens read it through the hooks at the end,
 * and load lists or edit questions through calls that run inside `authorized`.
 */
import type { FaqItem, FaqUpsertRequest } from '@tavo/contract/schemas/support';
import { useCallback } from 'react';
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { hasFields, type SendOnce } from '@/core/send-once';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { useParkHour } from '@/core/use-now';
import { useOnFocus } from '@/ui/navigation/use-on-focus';
import { createSupportApi } from './support-api';
import { createSupport } from './support-store';

const { authorized } = session;
const api = createSupportApi(request);
const support = createSupport({ api, authorized });

// A change of session clears the status and both chats, while the ticks carry on.
resetOnSessionChange(support.reset);

export const { supportChat, agentChat, setSupportAway, onSupportEvent } = support;

export const loadFaq = () => authorized(api.faq);

export const loadAgentThreads = () => authorized(api.threads);

/**
 * The same trimming serves for sending and for comparing.
 */
const trimmed = ({ question, answer }: FaqUpsertRequest) => ({
  question: question.trim(),
  answer: answer.trim(),
});

export const faqEditor = {
  // `once` gets the questions listed so far, a way to load the present ones and a test for this
  // very text, which is what it takes to tell whether an earlier try got through. The test uses
  // the trimmed fields, because "Да " as typed would not match the "Да" that was sent.
  create: (once: SendOnce, texts: FaqUpsertRequest, listed: readonly FaqItem[]) =>
    authorized((token) =>
      once.send({
        listed,
        load: async () => (await api.faq(token)).items,
        isSent: hasFields(trimmed(texts)),
        send: () => api.faqCreate(token, trimmed(texts)),
      }),
    ),
  update: (id: string, texts: FaqUpsertRequest) =>
    authorized((token) => api.faqUpdate(token, id, trimmed(texts))),
  remove: (id: string) => authorized((token) => api.faqDelete(token, id)),
  order: (ids: readonly string[]) => authorized((token) => api.faqOrder(token, ids)),
};

/** The desk's status, asked for whenever the screen gains the focus, and as the desk opens or closes. */
export function useSupportMe() {
  // The callback doesn't use the hour. It is a dependency so that a new park hour makes a new
  // callback, and the status is asked for again while the screen stays open.
  const hour = useParkHour();
  // eslint-disable-next-line react-hooks/exhaustive-deps
  useOnFocus(useCallback(() => support.loadSupportMe(), [hour]));
  // Picking `me` alone keeps a growing tick from rendering the screen again.
  return useStore(support.store, ({ me }) => me);
}

export const useFaqTick = () => useStore(support.store, ({ faqTick }) => faqTick);

export const useSupportTick = () => useStore(support.store, ({ supportTick }) => supportTick);
