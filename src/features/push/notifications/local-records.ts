/*
 * Makes and keeps the notifications that the device words itself. Each builder checks its own
 * condition, derives an id from the event and returns a record, or null if there is nothing new to
 * say. The stable id is what prevents repeats, so the caller must pass the current list.
 * `prependNotification` then puts the record first and trims; the list is expected newest first.
 * Nothing is changed in place.
 */
import { fmtDayMonth, isValidDate, plural } from '@tavo/domain/calendar';
import { ru } from '@/i18n';

const texts = ru.notificationRecords;

export const MAX_NOTIFICATIONS = 50;
/** In UTF-16 units. */
export const NOTIFICATION_FIELD_MAX = { id: 60, title: 120, text: 400, at: 40 } as const;
export const RENT_ENDING_NOTICE_DAYS = 3;
export const MAINTENANCE_NOTICE_DAYS = 3;

/**
 * Trimming finds the reminders by these prefixes, so the ids must go on starting with them.
 */
const RENT_ENDING = 'rent-end-';
const MAINTENANCE_SOON = 'maint-soon-';

/** A notification worded on the device, not by the server. */
export interface LocalNotification {
  id: string;
  title: string;
  text: string;
  /** An ISO time. */
  at: string;
  read: boolean;
}

type List = readonly LocalNotification[];

export interface NoticedTicket {
  id: string;
  status: string;
  category?: string | null;
  slot?: string | null;
  reply?: string | null;
  repliedAt?: string | number | null;
}

/**
 * Removes control characters, line breaks included; anything but a string becomes an empty one.
 */
const clean = (value: unknown) =>
  typeof value === 'string' ? value.replace(/[\u0000-\u001f\u007f]/g, '') : '';
const cleanId = (id: unknown) => clean(id).slice(0, NOTIFICATION_FIELD_MAX.id);
const isTime = (time: string) => isValidDate(new Date(time));

/** Never longer than the limit, and never through the middle of an emoji. */
function shorten(text: string, limit: number): string {
  // The limit can reach zero or below when the text around a quote fills the whole field.
  if (limit <= 0) return '';
  if (text.length <= limit) return text;
  // One unit is kept for the ellipsis. If the cut leaves the first half of a surrogate pair at the
  // end, that half goes too, so the result may be one unit shorter than the limit.
  return `${text.slice(0, limit - 1).replace(/[\ud800-\udbff]$/, '')}…`;
}

export function buildNotification(
  id: unknown,
  title: unknown,
  text: unknown,
  at: unknown,
): LocalNotification {
  return {
    id: cleanId(id),
    title: shorten(clean(title), NOTIFICATION_FIELD_MAX.title),
    text: shorten(clean(text), NOTIFICATION_FIELD_MAX.text),
    at: clean(at).slice(0, NOTIFICATION_FIELD_MAX.at),
    read: false,
  };
}

/** The newest of either reminder stays however old it is: forgotten, it would be made again. */
export function trimNotifications(list: List): LocalNotification[] {
  // `findIndex` takes the first match, which is the newest only because new records go to the
  // front. Older reminders of the same kind compete for ordinary room.
  const reminders = [RENT_ENDING, MAINTENANCE_SOON]
    .map((prefix) => list.findIndex(({ id }) => id.startsWith(prefix)))
    .filter((index) => index >= 0);
  // Places are set aside for the reminders beforehand. With 60 records and one reminder at index
  // 54, 49 others and the reminder stay, 50 in all.
  let room = MAX_NOTIFICATIONS - reminders.length;
  // `||` skips the countdown for a reminder, so it doesn't use up ordinary room.
  return list.filter((_, index) => reminders.includes(index) || room-- > 0);
}

export function prependNotification(list: List, record: LocalNotification): LocalNotification[] {
  // A record with a blank id, title or text is not added, though the list is still trimmed.
  const isWhole = [record.id, record.title, record.text].every((field) => field.trim() !== '');
  return trimNotifications(isWhole ? [record, ...list.filter(({ id }) => id !== record.id)] : list);
}

export const unreadCount = (list: List) => list.filter(({ read }) => !read).length;

/**
 * Returns the same list when nothing is unread, so a caller can tell by identity that there is
 * nothing to save.
 */
export function markAllRead(list: List): List {
  if (unreadCount(list) === 0) return list;
  return list.map((record) => (record.read ? record : { ...record, read: true }));
}

export const hasNotification = (list: List, id: string) => list.some((record) => record.id === id);

/** Null when the list has it already, or `at` is no time. */
function newRecord(list: List, id: string, title: string, text: string, at: string) {
  // The id is cleaned and cut just as the stored one was; compared raw, a long id would never be
  // found.
  if (!isTime(at) || hasNotification(list, cleanId(id))) return null;
  return buildNotification(id, title, text, at);
}

/**
 * The month counts from zero and nothing is padded: 13 March 2026 gives "2026-2-13". Another
 * format would miss the reminders already stored, and they would be made again.
 */
const dayOf = (date: Date) => `${date.getFullYear()}-${date.getMonth()}-${date.getDate()}`;
const daysText = (days: number) => `${days} ${plural(days, ...texts.dayWords)}`;
/**
 * Fractions and negatives are refused: with a limit of 3, only 0, 1, 2 and 3 pass.
 */
const isWithin = (days: number, limit: number) =>
  Number.isInteger(days) && days >= 0 && days <= limit;

export const rentEndingId = (date: Date) => RENT_ENDING + dayOf(date);
export const maintenanceSoonId = (date: Date) => MAINTENANCE_SOON + dayOf(date);

export function rentEndingNotification(list: List, daysLeft: number, end: Date, at: string) {
  if (!isWithin(daysLeft, RENT_ENDING_NOTICE_DAYS) || !isValidDate(end)) return null;
  const text = texts.rentEnding(daysText(daysLeft));
  return newRecord(list, rentEndingId(end), texts.rentEndingTitle, text, at);
}

export function maintenanceSoonNotification(list: List, daysLeft: number, date: Date, at: string) {
  if (!isWithin(daysLeft, MAINTENANCE_NOTICE_DAYS) || !isValidDate(date)) return null;
  // Days 0 and 1 have words of their own; 2 and 3 fall outside the array and are counted out.
  const when = [texts.today, texts.tomorrow][daysLeft] ?? texts.inDays(daysText(daysLeft));
  const text = texts.maintenanceSoon(when, fmtDayMonth(date));
  return newRecord(list, maintenanceSoonId(date), texts.maintenanceSoonTitle, text, at);
}

export function sosNotification(list: List, at: string, bikeNumber?: string | null) {
  if (!isTime(at)) return null;
  // The time is normalized before it enters the id, so one instant written in two ways gives one
  // record. The check above is needed because `toISOString` throws on an invalid date.
  const iso = new Date(at).toISOString();
  return newRecord(list, `sos-${iso}`, texts.sosTitle, texts.sos(clean(bikeNumber).trim()), iso);
}

const ticketWord = ({ category }: NoticedTicket) => texts.ticket(clean(category).trim());

export function ticketAcceptedNotification(list: List, ticket: NoticedTicket, at: string) {
  if (ticket.status !== 'accepted') return null;
  const text = texts.ticketAccepted(ticketWord(ticket), clean(ticket.slot).trim());
  // The id holds no time, so a ticket is announced as accepted once for as long as its record is
  // in the list.
  return newRecord(list, `tk-acc-${ticket.id}`, texts.ticketAcceptedTitle, text, at);
}

export function ticketRepliedNotification(list: List, ticket: NoticedTicket) {
  const { id, status, repliedAt } = ticket;
  const reply = clean(ticket.reply).trim();
  const date = repliedAt ? new Date(repliedAt) : null;
  if (status !== 'replied' || reply === '' || !isValidDate(date)) return null;

  const quoting = (quote: string) => texts.ticketReplied(ticketWord(ticket), quote);
  // Quoting an empty string measures the text around the reply, and the reply gets what is left of
  // the 400 units. Shortening the finished sentence instead would cut off its closing quote.
  const text = quoting(shorten(reply, NOTIFICATION_FIELD_MAX.text - quoting('').length));
  const title = texts.ticketRepliedTitle;
  // `repliedAt` is part of the id, so a later reply to the same ticket makes a new record.
  return newRecord(list, `tk-rep-${repliedAt}-${id}`, title, text, date.toISOString());
}
