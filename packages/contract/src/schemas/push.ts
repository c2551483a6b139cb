import Type, { type Static } from 'typebox';
import { PUSH_CHAT_DISMISSAL_LIMIT } from '../push';
import { closed, Count, nullable, Time, Uuid } from './common';

export const PushToken = Type.String({ minLength: 8, maxLength: 4096, pattern: '^\\S+$' });
export type PushToken = Static<typeof PushToken>;

export const PushProvider = Type.Enum(['rustore', 'fcm']);
export type PushProvider = Static<typeof PushProvider>;

export const PushTokenRequest = closed({
  token: PushToken,
  /** RuStore's when absent. */
  provider: Type.Optional(PushProvider),
  link: Type.Optional(Type.Literal(true)),
  /** The device dismisses chat notices when the server says that they were read. */
  managedChat: Type.Optional(Type.Literal(true)),
});
export type PushTokenRequest = Static<typeof PushTokenRequest>;

export const PushTokenRemoveRequest = closed({ token: PushToken });
export type PushTokenRemoveRequest = Static<typeof PushTokenRemoveRequest>;

export const PushChannelResponse = closed({
  /** Whether the user's device registers a Firebase token too. */
  fcm: Type.Boolean(),
  managedChat: Type.Optional(Type.Literal(true)),
});
export type PushChannelResponse = Static<typeof PushChannelResponse>;

export const PushAckRequest = closed({ id: Uuid });
export type PushAckRequest = Static<typeof PushAckRequest>;

export const PushTestResponse = closed({
  ids: Type.Array(Uuid, { maxItems: 50 }),
  devices: Type.Integer({ minimum: 0, maximum: 1000 }),
  /** Nothing was sent: the user hasn't accepted the consent that pushes need. */
  consentNeeded: Type.Optional(Type.Literal(true)),
  delayMs: Type.Optional(Type.Integer({ minimum: 1, maximum: 120_000 })),
});
export type PushTestResponse = Static<typeof PushTestResponse>;

export const PushChatDismissalRequest = closed({
  ids: Type.Array(Uuid, { maxItems: PUSH_CHAT_DISMISSAL_LIMIT }),
  /** The base path of the chat on screen. */
  openedChat: Type.Optional(
    Type.String({
      minLength: 1,
      maxLength: 120,
      pattern:
        '^/(?:me/chat|support/messages|(?:support/threads|admin/chats|admin/team-chat)/[a-zA-Z0-9%_-]+)$',
    }),
  ),
});
export type PushChatDismissalRequest = Static<typeof PushChatDismissalRequest>;

/** Those of the notices asked about whose chats have been read. */
export const PushChatDismissals = closed({
  ids: Type.Array(Uuid, { maxItems: PUSH_CHAT_DISMISSAL_LIMIT }),
});
export type PushChatDismissals = Static<typeof PushChatDismissals>;

export const RiderPushStatus = closed({
  devices: Count,
  /** When the newest device was registered. */
  deviceSince: nullable(Time),
  /** Without the consent no pushes are sent. */
  consentOk: Type.Boolean(),
  sent: Count,
  lastDeliveredAt: nullable(Time),
  lastDelayMs: nullable(Count),
  unconfirmed: Count,
  unconfirmedSince: nullable(Time),
  lastTestAt: nullable(Time),
  /** Null when the test push was never confirmed. */
  lastTestDelayMs: nullable(Count),
});
export type RiderPushStatus = Static<typeof RiderPushStatus>;
