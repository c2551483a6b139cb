export { FAQ_ANSWER_MAX, FAQ_QUESTION_MAX, SUPPORT_TEXT_MAX } from '@tavo/domain/support-hours';

/** The most entries that one reordering of the FAQ may carry. */
export const FAQ_ORDER_MAX = 100;

/**
 * Callers pass raw ids; the three builders encode them.
 */
export const SUPPORT_PATHS = {
  me: '/support/me',
  thread: '/support/thread',
  messages: '/support/messages',
  read: '/support/read',
  faq: '/support/faq',
  // An id of `order` would give the very path of `faqOrder`; ids in UUID form, as the FAQ ordering
  // tests use, cannot.
  faqItem: (id: string) => `/support/faq/${encodeURIComponent(id)}`,
  faqOrder: '/support/faq/order',
  threads: '/support/threads',
  agentThread: (id: string) => `/support/threads/${encodeURIComponent(id)}`,
  agentThreadRead: (id: string) => `/support/threads/${encodeURIComponent(id)}/read`,
  away: '/support/away',
} as const;
