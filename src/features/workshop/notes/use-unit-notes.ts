/*
 * Loads one unit's notes and holds the list that the screen shows. A change made here goes into
 * that list at once, and a reload then brings the server's answer.
 */
import type { UnitNoteList } from '@tavo/contract/schemas/workshop';
import { useCallback } from 'react';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { useIsShown } from '@/ui/navigation/use-is-shown';
import { showToast } from '@/ui/sheets/toast-store';
import { applyUnitNoteChange, reconcileUnitNotes, type UnitNoteChange } from './note-list';

/** A unit's notes, kept fresh by the workshop's events and by the changes made on this screen. */
export function useUnitNotes<List extends UnitNoteList>(
  unitId: string,
  fetcher: () => Promise<List>,
  pageKey: string | null = null,
  openOnly = false,
) {
  const tick = useLiveTick('workshop.updated');
  const isShown = useIsShown();

  async function fetchOwn() {
    const list = await fetcher();
    // An answer for another unit becomes a failed load instead of foreign notes on this page.
    if (list.unitId !== unitId) throw new Error('workshop_unit_mismatch');
    return list;
  }
  // A new page key or a new tick makes a different string, e.g. 'a 3' becomes 'a 4'.
  const load = useLoadOf<List>(unitId, fetchOwn, `${pageKey ?? ''} ${tick}`, reconcileUnitNotes);
  const { updateData, reload } = load;

  const applyChange = useCallback(
    (change: UnitNoteChange, toastText?: string) => {
      // A change to another unit's notes must not touch this list.
      if (change.unitId !== unitId) return;
      updateData((shown) => applyUnitNoteChange(shown, change, openOnly));
      void reload();
      if (toastText && isShown()) showToast(toastText);
    },
    [unitId, openOnly, updateData, reload, isShown],
  );

  return { ...load, applyChange, tick };
}
