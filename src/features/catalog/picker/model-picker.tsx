/*
 * Joins the carousel with its dots and ties the resting card to the booking draft. A snap goes up
 * through `change` and returns as a new `selectedIndex`. Only the 3D view is kept here, as one
 * model id, so no two cards show it together.
 */
import { memo, useCallback, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ChangeDraft } from '@/features/catalog/booking/booking-draft';
import type { CardMode } from './components/mode-toggle';
import { ModelCarousel } from './components/model-carousel';
import { ModelDots } from './components/model-dots';
import { draftOnSnap, mode3dOnSnap, type PickerSlide } from './picker-slides';

interface ModelPickerProps {
  slides: readonly PickerSlide[];
  selectedIndex: number;
  change: ChangeDraft;
}

/** The bikes side by side; the one that comes to rest in the middle is the booked one. */
export const ModelPicker = memo(function ModelPicker({
  slides,
  selectedIndex,
  change,
}: ModelPickerProps) {
  const { width } = useWindowDimensions();
  const [mode3d, setMode3d] = useState<string | null>(null);

  const onSnap = useCallback(
    (index: number) => {
      const model = slides[index]?.model;
      // Without slides the pager's clamp gives -1, which finds no model and leaves the draft
      // alone.
      if (!model) return;
      // Updater functions keep mode and draft out of the dependencies; otherwise a change of
      // either would rebuild the carousel's pan gesture.
      setMode3d((current) => mode3dOnSnap(current, model.id));
      change((draft) => draftOnSnap(draft, model));
    },
    [change, slides],
  );
  const onMode = useCallback(
    (modelId: string, mode: CardMode) => setMode3d(mode === '3d' ? modelId : null),
    [],
  );

  return (
    <View style={styles.column}>
      <ModelCarousel
        slides={slides}
        screenW={width}
        selectedIndex={selectedIndex}
        mode3d={mode3d}
        onSnap={onSnap}
        onMode={onMode}
      />
      <ModelDots count={slides.length} selected={selectedIndex} />
    </View>
  );
});

const styles = StyleSheet.create({ column: { gap: 6 } });
