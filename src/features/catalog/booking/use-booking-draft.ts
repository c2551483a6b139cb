import { useEffect, useState } from 'react';
import { parkNow } from '@/core/park-now';
import { peekResumeDraft, setResumeDraft, takeResumeDraft } from '@/core/resume/resume';
import { session } from '@/core/session/session';
import { firstOpenDay } from '@/features/catalog/orders/pickup-days';
import type { PickerModel } from '@/features/catalog/picker/picker-models';
import { activeIndex, draftOnSnap } from '@/features/catalog/picker/picker-slides';
import { type BookingDraft, draftFromSaved } from './booking-draft';

interface DraftOptions {
  models: readonly PickerModel[];
  /** The park has said which models it shows. */
  isLoaded: boolean;
  /** The bike line that the rider came for. */
  wantedLine: string | null;
}

/** The unfinished booking; it always belongs to the shown card. */
export function useBookingDraft({ models, isLoaded, wantedLine }: DraftOptions) {
  const [draft, setDraft] = useState(() => savedDraft() ?? newDraft(models));
  const [appliedLine, setAppliedLine] = useState<string | null>(null);

  const wanted =
    wantedLine === appliedLine ? undefined : models.find(({ line }) => line === wantedLine);
  if (wanted) {
    setAppliedLine(wantedLine);
    setDraft(draftOnSnap(draft, wanted));
  } else if (isLoaded) {
    const shown = models[activeIndex(models, draft.modelId)];
    const onShown = shown ? draftOnSnap(draft, shown) : withoutModel(draft);
    if (onShown !== draft) setDraft(onShown);
  }

  return [draft, setDraft] as const;
}

/** Lets the draft outlive a restart while the screen is open; null once it became an order. */
export function useKeptDraft(draft: BookingDraft | null) {
  // Only once the screen is shown: until then React may drop a rendering and start over.
  useEffect(() => void takeResumeDraft(session.store.getState().role, Date.now()), []);

  useEffect(() => {
    setResumeDraft(draft);
    return () => setResumeDraft(null);
  }, [draft]);
}

function savedDraft(): BookingDraft | null {
  return draftFromSaved(peekResumeDraft(session.store.getState().role, Date.now()));
}

function newDraft(models: readonly PickerModel[]): BookingDraft {
  return {
    modelId: models[0]?.id ?? null,
    term: 'week',
    startDate: firstOpenDay(parkNow()),
    pickupSlot: null,
    extraBattery: false,
    helmet: true,
    gloves: true,
    comment: '',
  };
}

function withoutModel(draft: BookingDraft): BookingDraft {
  return draft.modelId === null ? draft : { ...draft, modelId: null };
}
