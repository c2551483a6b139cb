/*
 * Creates the app's one record of an unanswered call, kept in private storage and timed by the
 * device's clock.
 */
import { useStore } from 'zustand';
import { privateStorage } from '@/platform/storage/storage';
import { createUnanswered } from './unanswered-store';

export const unanswered = createUnanswered(privateStorage, () => Date.now());

/**
 * Stays false until load() has found a stored call or one is kept.
 */
export const useHasUnanswered = () => useStore(unanswered.store, ({ call }) => call !== null);
