import EventSource from 'react-native-sse';
import { NO_STORE } from './no-store';

export interface EventStream {
  close(): void;
}

export interface EventStreamOptions {
  headers: Record<string, string>;
  events: readonly string[];
  onEvent(type: string, data: string | null): void;
  /** `status` is the HTTP status of a refusal, null when the connection failed or the server ended it. */
  onError(status: number | null): void;
}

/** Server-sent events with headers of our own, which a browser's own event source can't send. */
export function openEventStream(url: string, options: EventStreamOptions): EventStream {
  const source = new EventSource<string>(url, {
    headers: { ...options.headers, ...NO_STORE },
    pollingInterval: 1,
  });
  // The library would open an ended stream anew by itself, and nobody could tell whether it has.
  const open = source.open.bind(source);
  source.open = () => {
    source.open = () => options.onError(null);
    open();
  };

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
