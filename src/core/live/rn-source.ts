/*
 * Opens a channel's stream through the platform's event source, with the token in a header, and
 * passes on just the record's id from each event's data.
 */
import { type EventStream, openEventStream } from '@/platform/http/event-source';
import { eventId } from './event-id';
import { EVENT_TYPES } from './events';
import type { StreamHandlers } from './live-channel';

export function openRnSource(
  url: string,
  accessToken: string,
  { onEvent, onError }: StreamHandlers,
): EventStream {
  return openEventStream(url, {
    headers: { Authorization: `Bearer ${accessToken}` },
    events: EVENT_TYPES,
    onEvent: (type, data) => onEvent(type, eventId(data)),
    onError,
  });
}
