/*
 * Works out the inbox's tabs, the chosen tab and the total badge, leaving out clients for those
 * who may not see them.
 */
import { badgeText } from '@/features/staff/panel/badge-text';
import { ru } from '@/i18n';

export type ChatsTab = 'clients' | 'team';

/**
 * Without a badge the label stands alone.
 */
function option(key: ChatsTab, label: string, unread: number) {
  const badge = badgeText(unread);
  return { key, label: badge === null ? label : ru.inbox223.tabCount(label, badge) };
}

export function chatsTabs(clientsUnread: number, teamUnread: number, canClients: boolean) {
  const team = option('team', ru.inbox223.tabTeam, teamUnread);
  return canClients ? [option('clients', ru.inbox223.tabClients, clientsUnread), team] : [team];
}

/**
 * A missing or unknown tab means clients, if allowed.
 */
export const chatsTabOf = (tab: string | undefined, canClients: boolean): ChatsTab =>
  canClients && tab !== 'team' ? 'clients' : 'team';

/**
 * With 3 and 2 unread, the badge is made from 5, or from 2 without clients.
 */
export const chatsBadge = (clientsUnread: number, teamUnread: number, canClients: boolean) =>
  badgeText(teamUnread + (canClients ? clientsUnread : 0));
