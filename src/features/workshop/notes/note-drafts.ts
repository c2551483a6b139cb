import { useStore } from 'zustand';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { enteredSince } from '@/core/use-draft';
import { createUnitDrafts, EMPTY_UNIT_DRAFT, type UnitDraft } from './note-drafts-store';

const drafts = createUnitDrafts();

resetOnSessionChange(drafts.clear);

/** `useDraft` for one part of what outlives a unit's page: typing in the other draws nothing anew. */
export function useUnitDrafts<Part extends keyof UnitDraft>(unitId: string, part: Part) {
  const valueNow = () => drafts.of(unitId)[part];
  const keep = (next: UnitDraft[Part]) =>
    drafts.keep(unitId, { ...drafts.of(unitId), [part]: next });
  const clear = (sent: UnitDraft[Part]) =>
    keep(enteredSince(sent, valueNow(), EMPTY_UNIT_DRAFT[part]) ?? EMPTY_UNIT_DRAFT[part]);
  return [useStore(drafts.store, valueNow), keep, clear] as const;
}
