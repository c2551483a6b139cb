import { createStore } from 'zustand/vanilla';

export interface NetworkState {
  /** Whether the server answered last time. */
  online: boolean;
  /** Time of the newest data on screen. */
  dataAt: number | null;
}

export function createNetworkStatus(now: () => number = Date.now) {
  const store = createStore<NetworkState>(() => ({ online: true, dataAt: null }));
  const reconnectListeners = new Set<() => void>();

  return {
    store,

    /** The server answered; `fresh` when it brought data. */
    reportOk(fresh = true) {
      const wasOffline = !store.getState().online;
      store.setState(fresh ? { online: true, dataAt: now() } : { online: true });
      if (!wasOffline) return;
      for (const listener of [...reconnectListeners]) {
        try {
          listener();
        } catch {
          // One listener's failure must not keep the others from reconnecting.
        }
      }
    },

    reportNetworkError() {
      if (store.getState().online) store.setState({ online: false });
    },

    /** Data saved at `time` is on screen. */
    noteCachedAt(time: number) {
      const { dataAt } = store.getState();
      if (dataAt === null || dataAt < time) store.setState({ dataAt: time });
    },

    onReconnect(listener: () => void): () => void {
      reconnectListeners.add(listener);
      return () => {
        reconnectListeners.delete(listener);
      };
    },
  };
}

export const networkStatus = createNetworkStatus();
