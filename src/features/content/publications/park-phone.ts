import { createStore } from 'zustand/vanilla';
import { quietly } from '@/core/quietly';
import type { KeyValueStore } from '@/platform/storage/storage.types';

const KEY = 'tavo.parkPhone';

/**
 * The number that riders call the park at: 10 digits, the same for everybody. It outlives a
 * sign-out: whoever calls for help may have nothing else left.
 */
export function createParkPhone(storage: KeyValueStore) {
  const store = createStore<{ phone: string | null }>(() => ({ phone: null }));

  return {
    store,
    keep(phone: string | null) {
      store.setState({ phone });
      void quietly(() => (phone ? storage.setItem(KEY, phone) : storage.removeItem(KEY)));
    },
    async restore() {
      const kept = await quietly(() => storage.getItem(KEY));
      store.setState(({ phone }) => ({ phone: phone ?? kept }));
    },
  };
}
