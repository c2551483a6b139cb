/**
 * Builds the team chat paths; callers pass raw room names, encoded here.
 */
export const TEAM_CHAT_PATHS = {
  rooms: '/admin/team-chat',
  unread: '/admin/team-chat/unread',
  room: (room: string) => `/admin/team-chat/${encodeURIComponent(room)}`,
  read: (room: string) => `/admin/team-chat/${encodeURIComponent(room)}/read`,
} as const;
