import { useStore } from 'zustand';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { createUnitDrafts, type UnitDraft } from './note-drafts-store';

const drafts = createUnitDrafts();

resetOnSessionChange(drafts.clear);

export const { of: unitDrafts, keep: keepUnitDrafts } = drafts;

/** One part of a unit's draft: typing in the other draws nothing anew. */
export function useUnitDrafts<Part extends keyof UnitDraft>(unitId: string, part: Part) {
  const value = useStore(drafts.store, () => unitDrafts(unitId)[part]);
  const keep = (next: UnitDraft[Part]) =>
    keepUnitDrafts(unitId, { ...unitDrafts(unitId), [part]: next });
  return [value, keep] as const;
}
