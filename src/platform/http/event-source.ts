import EventSource from 'react-native-sse';
import { NO_STORE } from './no-store';

export interface EventStream {
  close(): void;
}

export interface EventStreamOptions {
  headers: Record<string, string>;
  events: readonly string[];
  /** Pause before the stream is opened again after the server ended it. */
  reopenMs: number;
  onEvent(type: string, data: string | null): void;
  /** `status` is the HTTP status of a refusal, null when the connection failed. */
  onError(status: number | null): void;
}

/** Server-sent events with headers of our own, which a browser's own event source can't send. */
export function openEventStream(url: string, options: EventStreamOptions): EventStream {
  const source = new EventSource<string>(url, {
    headers: { ...options.headers, ...NO_STORE },
    pollingInterval: options.reopenMs,
  });

  for (const type of options.events) {
    source.addEventListener(type, (event) => {
      options.onEvent(type, 'data' in event ? event.data : null);
    });
  }
  source.addEventListener('error', (event) => {
    const status = 'xhrStatus' in event ? event.xhrStatus : 0;
    options.onError(status > 0 ? status : null);
  });

  return {
    close() {
      source.removeAllEventListeners();
      source.close();
    },
  };
}
