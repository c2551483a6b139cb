import { createStore } from 'zustand/vanilla';

export interface NetworkState {
  /** Whether the server answered last time. */
  online: boolean;
}

export function createNetworkStatus() {
  const store = createStore<NetworkState>(() => ({ online: true }));
  const reconnectListeners = new Set<() => void>();

  return {
    store,

    /** The server answered, whatever it said. */
    reportOk() {
      if (store.getState().online) return;
      store.setState({ online: true });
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

    onReconnect(listener: () => void): () => void {
      reconnectListeners.add(listener);
      return () => {
        reconnectListeners.delete(listener);
      };
    },
  };
}

export const networkStatus = createNetworkStatus();
