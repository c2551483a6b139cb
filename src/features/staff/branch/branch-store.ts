/*
 * Keeps the list of branches together with the saved choice, and leaves it to currentPointId to
 * reconcile the two. Storage is read before the first list is fetched, and a choice is written
 * back without waiting.
 */
import type { BranchPointList } from '@tavo/contract/schemas/staff-metrics';
import { createStore } from 'zustand/vanilla';
import { quietly } from '@/core/quietly';
import { isCrmId } from '@/core/records';
import type { KeyValueStore } from '@/platform/storage/storage.types';
import { currentPointId } from './branch-points';

const BRANCH_KEY = 'tavo.branch';

export interface BranchState {
  list: BranchPointList | null;
  /** Kept while the list lacks it: a later list may hold it again. */
  saved: string | null;
}

interface Dependencies {
  fetchPoints(): Promise<BranchPointList>;
  storage: KeyValueStore;
}

/** The park's branches and this device's choice among them. Its failures are silent. */
export function createBranches({ fetchPoints, storage }: Dependencies) {
  const store = createStore<BranchState>(() => ({ list: null, saved: null }));
  let restored: Promise<void> | undefined;

  async function restore() {
    const saved = await quietly(() => storage.getItem(BRANCH_KEY));
    if (isCrmId(saved)) store.setState({ saved });
  }

  return {
    store,

    async loadBranches(): Promise<void> {
      // Concurrent and later calls share one storage read. As the list is set only after it, a
      // stored id can't overwrite a fresh choice.
      await (restored ??= restore());
      const list = await quietly(fetchPoints);
      if (list) store.setState({ list });
    },

    selectBranch(id: string) {
      // Refuses any id while the list is null, and later one that is neither listed nor the
      // default.
      if (currentPointId(store.getState().list, id) !== id) return;
      store.setState({ saved: id });
      void quietly(() => storage.setItem(BRANCH_KEY, id));
    },
  };
}
