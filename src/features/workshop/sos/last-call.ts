/*
 * Creates the last-call record when the module loads, which also starts its overdue timer;
 * components read it through a selector.
 */
import { useStore } from 'zustand';
import { parkClock } from '@/core/park-now';
import { privateStorage } from '@/platform/storage/storage';
import { createLastCall, type LastCallState } from './last-call-store';

export const lastCall = createLastCall(privateStorage, parkClock);

export const useLastCall = <T>(selector: (state: LastCallState) => T): T =>
  useStore(lastCall.store, selector);
