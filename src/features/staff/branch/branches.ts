import { useStore } from 'zustand';
import { defaultStorage } from '@/platform/storage/storage';
import { fetchBranchPoints } from '../summary/summary-calls';
import { pointParam } from './branch-points';
import { type BranchState, createBranches } from './branch-store';

/** Never reset: the choice is the device's, whoever is signed in. */
export const branches = createBranches({ fetchPoints: fetchBranchPoints, storage: defaultStorage });

export function useBranchStore<T>(selector: (state: BranchState) => T): T {
  return useStore(branches.store, selector);
}

/** The subject of every load that is about one branch. */
export const useBranchPoint = () => useBranchStore(({ list, saved }) => pointParam(list, saved));
