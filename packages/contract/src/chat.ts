export const CHAT_TEXT_MAX = 2000;
/** How long after sending a message may be edited. */
export const CHAT_EDIT_WINDOW_MS = 24 * 60 * 60 * 1000;
export const CHAT_PHOTO_BYTES_MAX = 8 * 1024 * 1024;

const thread = (riderId: string) => `/admin/chats/${encodeURIComponent(riderId)}`;

export const CHAT_PATHS = {
  mine: '/me/chat',
  mineUnread: '/me/chat/unread',
  mineRead: '/me/chat/read',
  threads: '/admin/chats',
  staffUnread: '/admin/chats/unread',
  thread,
  threadRead: (riderId: string) => `${thread(riderId)}/read`,
} as const;

const message = (base: string, messageId: string) => `${base}/${encodeURIComponent(messageId)}`;

/** What every chat offers below its own path, which is taken as it stands. */
export const CHAT_MESSAGE_PATHS = {
  sendPhoto: (base: string) => `${base}/photo`,
  message,
  photo: (base: string, messageId: string) => `${message(base, messageId)}/photo`,
  receipts: (base: string) => `${base}/receipts`,
} as const;
