import type { NewUnitNoteRequest, NotePointKey } from '@tavo/contract/schemas/workshop';
import { inspectionPointLabel } from '@tavo/domain/intake-points';
import { createStore } from 'zustand/vanilla';
import { canSaveNoteText } from './note-views';

export interface NoteDraft {
  point: NotePointKey | null;
  text: string;
  remindAt: number | null;
}

export interface UnitDraft {
  note: NoteDraft;
  /** What is typed for the unit's history. */
  did: string;
}

export const EMPTY_NOTE_DRAFT: NoteDraft = { point: null, text: '', remindAt: null };
export const EMPTY_UNIT_DRAFT: UnitDraft = { note: EMPTY_NOTE_DRAFT, did: '' };

/** Picking the chosen one again clears it. */
export const pickNotePoint = (draft: NoteDraft, key: NotePointKey): NoteDraft => ({
  ...draft,
  point: draft.point === key ? null : key,
});

export const pickNoteTimer = (draft: NoteDraft, at: number): NoteDraft => ({
  ...draft,
  remindAt: draft.remindAt === at ? null : at,
});

/** A point without a text is a note too: it goes by the point's name. */
export function noteDraftBody({ point, remindAt, ...draft }: NoteDraft): NewUnitNoteRequest | null {
  const text = draft.text.trim() || (point === null ? '' : inspectionPointLabel(point));
  return canSaveNoteText(text) ? { point, text, ...(remindAt !== null && { remindAt }) } : null;
}

const isEmpty = ({ note, did }: UnitDraft) =>
  did === '' && note.text === '' && note.point === null && note.remindAt === null;

/** What is half typed on each unit's page; in memory only. */
export function createUnitDrafts() {
  const store = createStore<{ byUnit: ReadonlyMap<string, UnitDraft> }>(() => ({
    byUnit: new Map(),
  }));

  return {
    store,
    of: (unitId: string): UnitDraft => store.getState().byUnit.get(unitId) ?? EMPTY_UNIT_DRAFT,

    keep(unitId: string, draft: UnitDraft) {
      const byUnit = new Map(store.getState().byUnit);
      if (!isEmpty(draft)) byUnit.set(unitId, draft);
      else if (!byUnit.delete(unitId)) return;
      store.setState({ byUnit });
    },

    clear: () => store.setState({ byUnit: new Map() }),
  };
}
