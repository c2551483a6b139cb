/*
 * Describes the support chat from both sides, the agents' away switch and the FAQ. A user reads
 * SupportThreadPage and sends SupportSendRequest; an agent picks a SupportThreadRow from the inbox
 * and opens a SupportAgentThreadPage, which holds the same messages plus the author. Shared fields
 * are reused by spreading the properties of another schema, which gives one flat object instead of
 * a nested one.
 */
import Type, { type Static } from 'typebox';
import { FAQ_ANSWER_MAX, FAQ_ORDER_MAX, FAQ_QUESTION_MAX, SUPPORT_TEXT_MAX } from '../support';
import { Role, StaffTitle } from './auth';
import { ChatMessageDetails } from './chat';
import { closed, Count, Instant, LowerUuid, nullable, page, PageQuery } from './common';

export const SupportIdParams = closed({ id: LowerUuid });
export type SupportIdParams = Static<typeof SupportIdParams>;

export const SupportPageQuery = PageQuery;
export type SupportPageQuery = Static<typeof SupportPageQuery>;

export const SupportSendRequest = closed({
  text: Type.String({ minLength: 1, maxLength: SUPPORT_TEXT_MAX }),
});
export type SupportSendRequest = Static<typeof SupportSendRequest>;

export const SupportAuthorRole = Role;
export type SupportAuthorRole = Static<typeof SupportAuthorRole>;

export const SupportStatusView = closed({
  online: Type.Boolean(),
  away: Type.Boolean(),
  nextOnlineAt: nullable(Instant),
});
export type SupportStatusView = Static<typeof SupportStatusView>;

/**
 * The status fields sit at the top level next to agent, not under a key of their own. A field
 * added to SupportStatusView therefore appears here too and mustn't reuse the name agent, unread
 * or agentUnread.
 */
export const SupportMe = closed({
  agent: Type.Boolean(),
  ...SupportStatusView.properties,
  /** Answers that the user hasn't read in his own thread. */
  unread: Count,
  /** Unread questions in the agents' inbox. */
  agentUnread: Count,
});
export type SupportMe = Static<typeof SupportMe>;

/**
 * The details are spread last, so a field in ChatMessageDetails with the name of one above, such
 * as text, would replace it without an error.
 */
export const SupportMessage = closed({
  id: Type.String(),
  fromSupport: Type.Boolean(),
  text: Type.String(),
  createdAt: Instant,
  ...ChatMessageDetails.properties,
});
export type SupportMessage = Static<typeof SupportMessage>;

export const SupportThreadPage = page(SupportMessage);
export type SupportThreadPage = Static<typeof SupportThreadPage>;

export const SupportUnread = closed({ unread: Count });
export type SupportUnread = Static<typeof SupportUnread>;

/**
 * The author's role comes from the wider Role, which takes in riders, and that is why the title
 * has to allow null.
 */
export const SupportAuthor = closed({
  role: SupportAuthorRole,
  /** Null for riders. */
  title: nullable(StaffTitle),
  name: Type.String(),
  phoneTail: Type.String(),
});
export type SupportAuthor = Static<typeof SupportAuthor>;

export const SupportThreadRow = closed({
  id: Type.String(),
  author: SupportAuthor,
  lastAt: Instant,
  lastText: nullable(Type.String()),
  lastFromSupport: Type.Boolean(),
  unread: Count,
});
export type SupportThreadRow = Static<typeof SupportThreadRow>;

export const SupportThreadList = page(SupportThreadRow);
export type SupportThreadList = Static<typeof SupportThreadList>;

/**
 * Spreading copies the page's fields only. Object-level options set on SupportThreadPage wouldn't
 * come along and would have to be repeated here.
 */
export const SupportAgentThreadPage = closed({
  id: Type.String(),
  author: SupportAuthor,
  ...SupportThreadPage.properties,
});
export type SupportAgentThreadPage = Static<typeof SupportAgentThreadPage>;

/**
 * Carries the wanted state, not a toggle, so sending the same request twice still asks for the
 * same thing.
 */
export const SupportAwayRequest = closed({ away: Type.Boolean() });
export type SupportAwayRequest = Static<typeof SupportAwayRequest>;

export const FaqItem = closed({
  id: Type.String(),
  question: Type.String(),
  answer: Type.String(),
  position: Count,
});
export type FaqItem = Static<typeof FaqItem>;

export const FaqList = closed({ items: Type.Array(FaqItem) });
export type FaqList = Static<typeof FaqList>;

/**
 * Holds no position: the order is changed through FaqOrderRequest.
 */
export const FaqUpsertRequest = closed({
  question: Type.String({ minLength: 1, maxLength: FAQ_QUESTION_MAX }),
  answer: Type.String({ minLength: 1, maxLength: FAQ_ANSWER_MAX }),
});
export type FaqUpsertRequest = Static<typeof FaqUpsertRequest>;

/** Every entry's id, in the new order. */
export const FaqOrderRequest = closed({
  ids: Type.Array(LowerUuid, { minItems: 1, maxItems: FAQ_ORDER_MAX, uniqueItems: true }),
});
/**
 * uniqueItems refuses a repeated id, so [a, b, a] fails. Whether the list covers all entries can't
 * be seen from the request alone and takes a comparison with the stored ones.
 */
export type FaqOrderRequest = Static<typeof FaqOrderRequest>;
