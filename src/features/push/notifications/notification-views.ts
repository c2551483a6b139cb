/*
 * Turns notifications into what the screen draws and into the route a tap opens. The functions are
 * pure: the current time comes in as `now`, and one `now` serves a whole list, so its cards agree
 * on which year is this one. The bell's label is worded here too, from the unread count alone.
 */
import type { Notification } from '@tavo/contract/schemas/notifications';
import { fmtDayMonthTime, fmtLong, fmtTime, isValidDate, plural } from '@tavo/domain/calendar';
import type { Href } from 'expo-router';
import { ru } from '@/i18n';

export interface FeedCard {
  id: string;
  title: string;
  text: string | null;
  time: string;
  fresh: boolean;
}

/**
 * With nothing unread the label is the plain title, without a number.
 */
export function bellLabel(unread: number): string {
  const { title, bellUnread, freshWords } = ru.notifications;
  return unread > 0 ? bellUnread(unread, plural(unread, ...freshWords)) : title;
}

/** In the device's time; the year is named unless it is this one. */
export function notificationTime(time: string | number, now: Date): string {
  const date = new Date(time);
  // A time that can't be parsed gives an empty string, so one bad notification doesn't break the
  // whole list.
  if (!isValidDate(date)) return '';
  const isThisYear = date.getFullYear() === now.getFullYear();
  return isThisYear ? fmtDayMonthTime(date) : `${fmtLong(date)}, ${fmtTime(date)}`;
}

/**
 * Text of nothing but spaces becomes null; other text keeps its own spaces, since the trim serves
 * the test alone.
 */
export function feedCard({ id, title, text, createdAt, read }: Notification, now: Date): FeedCard {
  return {
    id,
    title,
    text: text.trim() === '' ? null : text,
    time: notificationTime(createdAt, now),
    fresh: !read,
  };
}

export const feedCards = (list: readonly Notification[], now: Date) =>
  list.map((notification) => feedCard(notification, now));

/** Where a tap leads; null for a notification that is read in the sheet itself. */
export function notificationHref({ destination, ref }: Notification): Href | null {
  // Checked before `ref`, so a notification with both opens the model.
  if (destination?.kind === 'model') {
    return { pathname: '/catalog', params: { modelId: destination.modelId } };
  }
  switch (ref?.kind) {
    case 'order':
      return { pathname: '/rent', params: { focusOrder: ref.id } };
    case 'ticket':
      return { pathname: '/service', params: { focusTicket: ref.id } };
    case 'content':
      return { pathname: '/story', params: { contentId: ref.id } };
    case 'sos':
      return '/home';
    // Takes in a missing `ref` as well as kinds without a screen, such as `broadcast`.
    default:
      return null;
  }
}
