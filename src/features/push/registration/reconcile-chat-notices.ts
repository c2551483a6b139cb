/*
 * Wires the chat notices to the session, the notification centre, the RuStore bridge and a push
 * API built on the shared `request`.
 */
import { request } from '@/core/http/request';
import { session } from '@/core/session/session';
import { notificationCentre } from '@/platform/push/notification-centre';
import { createChatNotices } from './chat-notices';
import { createPushApi } from './push-api';
import { pushNative } from './push-native';

export const { reconcileChatNotices } = createChatNotices({
  api: createPushApi(request),
  session,
  tray: notificationCentre,
  rustore: pushNative,
});
