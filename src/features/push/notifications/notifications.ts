/*
 * Creates the one notification feed that the app shares and ties it to the session. When the
 * session changes the feed is reset, so one user's items don't stay for the next.
 */
import type { Notification } from '@tavo/contract/schemas/notifications';
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { createNotificationsApi } from './notifications-api';
import { createNotifications } from './notifications-store';
import type { ReadFeedState } from './read-feed';

export const notifications = createNotifications({
  api: createNotificationsApi(request),
  authorized: session.authorized,
});

resetOnSessionChange(notifications.reset);

/**
 * The component renders again when the selected value changes, so select no more than it needs.
 */
export function useNotifications<T>(selector: (state: ReadFeedState<Notification>) => T): T {
  return useStore(notifications.store, selector);
}
