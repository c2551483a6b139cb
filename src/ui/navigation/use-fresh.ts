import { useStore } from 'zustand';
import type { StoreApi } from 'zustand/vanilla';
import { useRetry } from '@/core/use-retry';
import { useOnFocus } from './use-on-focus';

interface Loaded {
  store: Pick<StoreApi<{ error: unknown }>, 'getState' | 'getInitialState' | 'subscribe'>;
  load(): unknown;
  retry(): unknown;
}

/** For who shows what a store loads: asks for it whenever the screen comes into view, until it is there. */
export function useFresh({ store, load, retry }: Loaded): void {
  useOnFocus(load);
  useRetry(
    useStore(store, ({ error }) => error),
    retry,
  );
}
