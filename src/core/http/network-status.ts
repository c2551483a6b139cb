import { createStore } from 'zustand/vanilla';
import { startStopwatch } from '../stopwatch';

export interface NetworkState {
  /** Whether the server answered last time. */
  online: boolean;
}

/** A loss that another answer ends sooner was one call's own: it may fail again and again. */
const LOSS_MS = 5000;

/** After so long without an answer it is news all the same that the server is there. */
const SILENCE_MS = 60_000;

export function createNetworkStatus() {
  const store = createStore<NetworkState>(() => ({ online: true }));
  let sinceAnswer = () => Infinity;
  let sinceLoss = () => 0;
  const reconnectListeners = new Set<() => void>();

  return {
    store,

    /** The server answered, whatever it said. */
    reportOk() {
      const silence = sinceAnswer();
      sinceAnswer = startStopwatch();
      if (store.getState().online) return;
      store.setState({ online: true });
      if (sinceLoss() < LOSS_MS && silence < SILENCE_MS) return;
      for (const listener of [...reconnectListeners]) {
        try {
          listener();
        } catch {
          // One listener's failure must not keep the others from reconnecting.
        }
      }
    },

    reportNetworkError() {
      if (!store.getState().online) return;
      sinceLoss = startStopwatch();
      store.setState({ online: false });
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
