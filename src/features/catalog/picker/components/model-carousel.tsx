/*
 * Shows the cards side by side and moves them with one shared `position`, counted in cards. The
 * pager writes it during a drag or a slide, and each card derives its own transform from it
 * without a React render. The index that a swipe settles on leaves through `onSnap` and is
 * expected back as `selectedIndex`.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { carouselGeometry, type PickerSlide } from '../picker-slides';
import type { CardMode } from './mode-toggle';
import { ModelCard } from './model-card';
import { useCardPager } from './use-card-pager';

interface ModelCarouselProps {
  slides: readonly PickerSlide[];
  screenW: number;
  selectedIndex: number;
  /** The model whose card shows its 3D view. */
  mode3d: string | null;
  onSnap: (index: number) => void;
  onMode: (modelId: string, mode: CardMode) => void;
}

export const ModelCarousel = memo(function ModelCarousel({
  slides,
  screenW,
  selectedIndex,
  mode3d,
  onSnap,
  onMode,
}: ModelCarouselProps) {
  // The step must come from the same geometry that places the cards, or they would not keep up
  // with the finger.
  const { position, pan, slideTo } = useCardPager({
    count: slides.length,
    selectedIndex,
    step: carouselGeometry(screenW).step,
    onSnap,
  });

  const changeMode = useCallback(
    (modelId: string, mode: CardMode) => {
      const index = slides.findIndex(({ model }) => model.id === modelId);
      // A card at the edge comes to the middle when its 3D view is turned on. `slideTo` calls
      // `onSnap` at once, so `onMode` goes last and its choice of view stands. For the card
      // already at rest `slideTo` does nothing.
      if (mode === '3d' && index >= 0) slideTo(index);
      onMode(modelId, mode);
    },
    [onMode, slideTo, slides],
  );

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View style={[styles.viewport, { width: screenW }]}>
        {slides.map((slide, index) => (
          <MovingCard
            key={slide.model.id}
            slide={slide}
            index={index}
            position={position}
            screenW={screenW}
            isInMiddle={index === selectedIndex}
            show3d={mode3d === slide.model.id}
            onMode={changeMode}
          />
        ))}
      </View>
    </GestureDetector>
  );
});

interface MovingCardProps {
  slide: PickerSlide;
  index: number;
  position: SharedValue<number>;
  screenW: number;
  isInMiddle: boolean;
  show3d: boolean;
  onMode: (modelId: string, mode: CardMode) => void;
}

const NEIGHBOUR_SHRINK = 0.03;

/** Keeps a card where the swipe has it; of the cards beside the middle one only edges are seen. */
const MovingCard = memo(function MovingCard({
  slide,
  index,
  position,
  screenW,
  isInMiddle,
  show3d,
  onMode,
}: MovingCardProps) {
  const { cardW, side, step } = carouselGeometry(screenW);
  // With index 2 and position 1.5 the progress is 0.5: the card lies half a step right of the
  // middle at scale 0.985. From a distance of one card on, the scale stays at 0.97.
  const placed = useAnimatedStyle(() => {
    const progress = index - position.get();
    const scale = 1 - NEIGHBOUR_SHRINK * Math.min(Math.abs(progress), 1);
    return { transform: [{ translateX: progress * step + side }, { scale }] };
  });
  // Screen readers skip the cards at the sides, though these are still drawn and can be touched.
  return (
    <Animated.View
      aria-hidden={!isInMiddle}
      importantForAccessibility={isInMiddle ? 'auto' : 'no-hide-descendants'}
      style={[styles.place, placed]}
    >
      <ModelCard slide={slide} width={cardW} show3d={show3d} onMode={onMode} />
    </Animated.View>
  );
});

/**
 * Absolute cards give the viewport no height, so it is fixed here. All start at the left edge, and
 * the transform alone sets them apart.
 */
const styles = StyleSheet.create({
  viewport: { height: 470, overflow: 'hidden' },
  place: { position: 'absolute', left: 0, top: 0 },
});
