/*
 * Turns the support data of the server into what the screens show: status sentences, the unread
 * badge, chat items and rows of the agent's inbox. The functions keep no state and take the
 * current moment as an argument, so the same input reads the same in a test. A conversation is
 * drawn for one of two viewers, its author or an agent, and that choice decides whose messages
 * stand on the viewer's own side.
 */
import type {
  SupportAuthor,
  SupportMe,
  SupportMessage,
  SupportThreadRow,
} from '@tavo/contract/schemas/support';
import { STAFF_TITLE_WORD, staffSignature } from '@tavo/domain/roles';
import { supportNextDay } from '@tavo/domain/support-hours';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import {
  type ChatAuthor,
  type ChatItem,
  itemsOf,
  lastTime,
  previewOf,
  type ThreadRow,
} from '../conversation/chat-items';

const texts = ru.support226;

/**
 * An unknown status reads as offline.
 */
export function onlineLabel(me: SupportMe | null) {
  const online = me?.online === true;
  return { online, text: online ? texts.online : texts.offline };
}

/** The desk's hours and days are the park's. */
export function statusText(me: SupportMe | null, now: number): string {
  // The order matters: `online` wins even if `away` is set too, and `away` goes before the next
  // opening, which is then not promised.
  if (me?.online) return texts.onlineLong;
  if (me?.away) return texts.offlineAway;
  if (me === null || me.nextOnlineAt === null) return texts.offlineGeneric;
  // For an opening on Monday the 16th this gives a weekday on the 14th, tomorrow on the 15th and
  // today on the 16th.
  const day = supportNextDay(now, me.nextOnlineAt);
  if (day.kind === 'weekday') return texts.offlineOn(texts.weekdayOn[day.isoWeekday] ?? '');
  return day.kind === 'today' ? texts.offlineToday : texts.offlineTomorrow;
}

/**
 * With 2 unread and 3 in the inbox a rider gets 2, an agent 5.
 */
export const entryBadge = (me: SupportMe | null): number =>
  me === null ? 0 : me.unread + (me.agent ? me.agentUnread : 0);

/** Who is an agent is the server's word. */
export const isRefusal = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 403;

type SupportViewer = 'author' | 'agent';

/**
 * Both sides come from the same messages: what is `mine` for the author is not for the agent, and
 * the other way round.
 */
function authorOf({ fromSupport }: SupportMessage, viewer: SupportViewer): ChatAuthor {
  const isAgent = viewer === 'agent';
  if (!fromSupport) return { key: 'author', label: null, mine: !isAgent, isViewer: !isAgent };
  // Nothing tells one agent from another.
  const label = isAgent ? texts.you : texts.supportAuthor;
  // For an agent a desk message is `mine` but not `isViewer`, since a colleague may have written
  // it.
  return { key: 'desk', label, mine: isAgent, isViewer: false };
}

export const supportItems = (
  messages: readonly SupportMessage[],
  viewer: SupportViewer,
  now: Date,
): ChatItem[] => itemsOf(messages, (message) => authorOf(message, viewer), now);

/**
 * Staff are signed by title, or by role if they have none, and their name is not used. A rider's
 * blank name gives way to a fallback, and an empty phone tail is filtered out so that no dot is
 * left hanging.
 */
export function authorTitle({ role, title, name, phoneTail }: SupportAuthor): string {
  if (role !== 'rider') return staffSignature(title ?? role, phoneTail, texts.roleOf);
  return [name.trim() || texts.noName, phoneTail].filter(Boolean).join(' · ');
}

export const authorSubtitle = ({ role, title }: SupportAuthor): string =>
  role === 'rider' ? texts.roleOf.rider : STAFF_TITLE_WORD[title ?? role];

export const supportThreadView = (row: SupportThreadRow, now: Date): ThreadRow => ({
  id: row.id,
  title: authorTitle(row.author),
  preview: previewOf(row.lastText, row.lastFromSupport, texts),
  time: lastTime(row.lastAt, now),
  unread: row.unread,
});
