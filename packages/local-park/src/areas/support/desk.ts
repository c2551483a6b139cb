/*
 * Holds the support desk's state and the two seats from which a thread is written. An author has
 * one thread, kept under the account's id and made when first asked for. The author's seat and the
 * agent's seat share its log: tellOfChange sends an event to both sides, and announce pushes the
 * message to the other side. Who is an agent is worked out at each use, so a switch of role counts
 * at once.
 */
import { randomUUID } from 'node:crypto';
import { SUPPORT_PATHS } from '@tavo/contract/support';
import type { FaqItem } from '@tavo/contract/schemas/support';
import { staffMessageSummary } from '@tavo/domain/staff-names';
import { isSupportAgent, supportPreview } from '@tavo/domain/support-hours';
import type { FastifyRequest } from 'fastify';
import { ownRecords } from '../../area';
import { OWNER } from '../../cast/staff';
import type { Park } from '../../park';
import type { Account } from '../../records/accounts';
import { roleOf } from '../../records/sessions';
import { sessionOf } from '../../server/guard';
import { Refusal } from '../../server/refusal';
import { toAccount, toAllRiders, toStaff } from '../../telling/events';
import { pushTo } from '../../telling/pushes';
import { type Message, pushedChat, type Seat } from '../chats/message-log';
import { pushOfRider } from '../chats/seats';

const AGENTS = [OWNER];

/**
 * Holds the author's account itself and not just its id, so the author can still be told of the
 * thread after it has left the map.
 */
export interface Thread {
  id: string;
  author: Account;
  log: Message[];
}

export const desk = ownRecords(() => ({
  away: false,
  /** In the order shown. */
  faq: [] as Omit<FaqItem, 'position'>[],
  /** By their authors' ids. */
  threads: new Map<string, Thread>(),
}));

/** Not while looking at the app as a rider. */
export const isAgent = (account: Account) =>
  isSupportAgent(account.phone, AGENTS) && roleOf({ account }) !== 'rider';

/**
 * An agent who is viewing the app as a rider is refused with a 403 like anyone else.
 */
export function agentOf(park: Park, request: FastifyRequest): Account {
  const { account } = sessionOf(park, request);
  if (!isAgent(account)) throw new Refusal(403, 'forbidden');
  return account;
}

const agents = (park: Park) => park.accounts.all().filter(isAgent);

/** The status or the questions have changed. */
export function tellOfDesk({ events }: Park) {
  // One send with a joint condition, so a listener that met both halves would still get the event
  // once.
  events.send((owner) => toAllRiders(owner) || toStaff(owner), 'support.changed');
}

/**
 * Asking is enough to create: a thread with an empty log is stored even if no message follows. For
 * an existing thread, set puts back the same object and leaves the map's order alone.
 */
export function threadOf(park: Park, author: Account): Thread {
  const { threads } = desk(park);
  const thread = threads.get(author.id) ?? { id: randomUUID(), author, log: [] };
  threads.set(author.id, thread);
  return thread;
}

export function tellOfThread(park: Park, { id, author }: Thread) {
  // An agent can be the author too; the Set keeps that account from being told twice.
  for (const account of new Set([author, ...agents(park)])) {
    park.events.send(toAccount(account.id), 'support.updated', { id });
  }
}

export function authorSeat(park: Park, thread: Thread): Seat {
  const { id, author, log } = thread;
  return {
    log,
    account: author,
    side: 'author',
    base: SUPPORT_PATHS.messages,
    tellOfChange: () => tellOfThread(park, thread),
    announce(message) {
      // Staff can write to support as well. They are introduced by their staff title, riders by
      // the text that pushOfRider makes.
      const push = author.staff
        ? { title: staffMessageSummary(author.staff.title), text: supportPreview(message.text) }
        : pushOfRider('support', author, message);
      // An agent who writes in their own thread gets no push about it, while the other agents do.
      for (const agent of agents(park).filter((one) => one !== author)) {
        // The pushed chat is built from each agent's own seat, so every agent needs a separate
        // push.
        const chat = pushedChat(agentSeat(park, agent, thread), message);
        pushTo(park, [agent], { ...push, route: 'staff-support', id, chat });
      }
    },
  };
}

/**
 * The two seats build one another, but only inside announce; doing so while a seat is being made
 * would never end.
 */
export function agentSeat(park: Park, agent: Account, thread: Thread): Seat {
  return {
    log: thread.log,
    account: agent,
    side: 'desk',
    base: SUPPORT_PATHS.agentThread(thread.id),
    tellOfChange: () => tellOfThread(park, thread),
    // Pushes to the author alone. Other agents learn of the answer through the event from
    // tellOfChange.
    announce(message) {
      pushTo(park, [thread.author], {
        route: 'support',
        title: 'Ответ техподдержки',
        text: supportPreview(message.text),
        chat: pushedChat(authorSeat(park, thread), message),
      });
    },
  };
}
