import type { UnitNote, UnitNoteList } from '@tavo/contract/schemas/workshop';
import { isOpenNote } from '@tavo/domain/unit-notes';
import { keepPlaces } from '@/core/keep-places';

export interface UnitNoteChange {
  unitId: string;
  id: string;
  /** Null when the note is gone. */
  note: UnitNote | null;
  created?: boolean;
}

export const changedAt = (note: UnitNote) => note.updatedAt ?? note.createdAt;

/** Open notes first, then the newest. */
export function sortNotes(notes: readonly UnitNote[]): UnitNote[] {
  const rank = ({ status }: UnitNote) => (isOpenNote(status) ? 0 : 1);
  return [...notes].sort((a, b) => rank(a) - rank(b) || b.createdAt - a.createdAt);
}

/** A reload never moves a card that is on screen; notes new to it come at the end. */
export function reconcileUnitNotes<List extends UnitNoteList>(
  shown: List | null,
  fresh: List,
): List {
  const sorted = sortNotes(fresh.items.filter(({ unitId }) => unitId === fresh.unitId));
  if (shown?.unitId !== fresh.unitId) return { ...fresh, items: sorted };
  return { ...fresh, items: keepPlaces(shown.items, sorted) };
}

/** Null when the change isn't this list's. */
export function applyUnitNoteChange<List extends UnitNoteList>(
  shown: List | null,
  { unitId, id, note, created }: UnitNoteChange,
  openOnly: boolean,
): List | null {
  if (shown?.unitId !== unitId) return null;
  if (note && (note.id !== id || note.unitId !== unitId)) return null;

  const { items } = shown;
  const known = items.find((item) => item.id === id);
  if (known && note && changedAt(known) > changedAt(note)) return shown;
  if (!note || (openOnly && !isOpenNote(note.status))) {
    return { ...shown, items: items.filter((item) => item !== known) };
  }
  if (!known) return created && !openOnly ? { ...shown, items: [note, ...items] } : shown;
  return { ...shown, items: items.map((item) => (item === known ? note : item)) };
}
