/*
 * Checks how the draft's model follows the list of models before and after the park has answered.
 * Each test opens the hook with `isLoaded` false and the list without the U9, then rerenders it
 * with other lists to play the answer.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { setResumeDraft } from '@/core/resume/resume';
import { pickerModels } from '@/features/catalog/picker/picker-models';
import { useBookingDraft } from './use-booking-draft';

const withU9 = pickerModels(new Set());
const withoutU9 = pickerModels();

function openCatalog(wantedLine: string | null) {
  // The resume draft lives outside the hook, so it is cleared first; otherwise one left over could
  // decide the starting model.
  setResumeDraft(null);
  return renderHook(
    ({ models, isLoaded }) => {
      const [draft, setDraft] = useBookingDraft({ models, isLoaded, wantedLine });
      return { modelId: draft.modelId, setDraft };
    },
    { initialProps: { models: withoutU9, isLoaded: false } },
  );
}

it('shows the wanted line as soon as the park does, and then lets the rider go on', () => {
  const { result, rerender } = openCatalog('u9');
  expect(result.current.modelId).toBe('w33-max-30');
  rerender({ models: withU9, isLoaded: true });
  expect(result.current.modelId).toBe('u9-52');

  act(() => result.current.setDraft((draft) => ({ ...draft, modelId: 'u2-45' })));
  // The same models in a new array: the wanted line has been applied once already and must not
  // override the rider's own pick.
  rerender({ models: pickerModels(new Set()), isLoaded: true });
  expect(result.current.modelId).toBe('u2-45');
});

it('moves to the shown card when the park hides the chosen line, but not before it has said so', () => {
  const { result, rerender } = openCatalog('u5');
  const withoutU5 = withoutU9.filter(({ line }) => line !== 'u5');
  // The chosen line is gone from the list, but until `isLoaded` is true this doesn't count and the
  // choice stands.
  rerender({ models: withoutU5, isLoaded: false });
  expect(result.current.modelId).toBe('u5-45');
  rerender({ models: withoutU5, isLoaded: true });
  expect(result.current.modelId).toBe('w33-max-30');
  // With no models left there is no card to move to, so the id becomes null.
  rerender({ models: [], isLoaded: true });
  expect(result.current.modelId).toBeNull();
});
