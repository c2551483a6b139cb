/*
 * Shows the models as a row of cards that can be swiped, and keeps the pager and the caller's
 * selection in step. A swipe reports its index through onSnap; a selection made elsewhere comes
 * back as selectedIndex and moves the pager without animation. Card width and spacing come from
 * the screen width.
 */
import { memo, useCallback, useEffect, useRef, useState } from 'react';
import {
  Carousel,
  type CarouselPanGesture,
  type CarouselRef,
  type CarouselRenderItemInfo,
} from 'react-native-reanimated-carousel';
import { carouselGeometry, type PickerSlide } from '../picker-slides';
import { ModelCard } from './model-card';
import type { CardMode } from './mode-toggle';

interface ModelCarouselProps {
  slides: PickerSlide[];
  screenW: number;
  selectedIndex: number;
  /** The model whose card shows its 3D view. */
  mode3d: string | null;
  onSnap: (index: number) => void;
  onMode: (modelId: string, mode: CardMode) => void;
}

const HEIGHT = 470;
const NEIGHBOUR_SHRINK = 0.03;

export const ModelCarousel = memo(function ModelCarousel({
  slides,
  screenW,
  selectedIndex,
  mode3d,
  onSnap,
  onMode,
}: ModelCarouselProps) {
  const pager = useRef<CarouselRef>(null);
  // Frozen at the first rendering, because it only sets where the pager starts; later selections
  // go through the effect below.
  const [firstIndex] = useState(selectedIndex);
  const { cardW, side, step } = carouselGeometry(screenW);

  // After a swipe the selected index is usually the one on display, so nothing moves. An index
  // outside the slides, such as -1, is ignored; slides.length is a dependency so that it is tried
  // again when the list changes.
  useEffect(() => {
    const isShown = pager.current?.getCurrentIndex() === selectedIndex;
    if (isShown || selectedIndex < 0 || selectedIndex >= slides.length) return;
    pager.current?.scrollTo({ index: selectedIndex, animated: false });
  }, [selectedIndex, slides.length]);

  // Runs on the UI thread for each card. At progress 0 the card sits at side in full size; at 1 it
  // is one step further and scaled to 0.97, and the cap keeps cards beyond that at 0.97 too.
  const place = useCallback(
    (progress: number) => {
      'worklet';
      const scale = 1 - NEIGHBOUR_SHRINK * Math.min(Math.abs(progress), 1);
      return { transform: [{ translateX: progress * step + side }, { scale }] };
    },
    [side, step],
  );

  // Asking for the 3D view on a neighbouring card also brings that card to the middle. The mode is
  // reported in either case.
  const changeMode = useCallback(
    (modelId: string, mode: CardMode) => {
      const index = slides.findIndex(({ model }) => model.id === modelId);
      if (mode === '3d' && index >= 0 && pager.current?.getCurrentIndex() !== index) {
        pager.current?.scrollTo({ index, animated: true });
      }
      onMode(modelId, mode);
    },
    [onMode, slides],
  );

  const renderItem = useCallback(
    ({ item }: CarouselRenderItemInfo<PickerSlide>) => (
      <ModelCard slide={item} width={cardW} show3d={mode3d === item.model.id} onMode={changeMode} />
    ),
    [cardW, changeMode, mode3d],
  );

  return (
    <Carousel
      ref={pager}
      data={slides}
      keyExtractor={keyOf}
      renderItem={renderItem}
      defaultIndex={firstIndex}
      itemSize={step}
      itemAnimation={place}
      onSnapToItem={onSnap}
      onConfigurePanGesture={leaveScrollingAlone}
      style={{ width: screenW, height: HEIGHT }}
    />
  );
});

const keyOf = ({ model }: PickerSlide) => model.id;

/** Until a finger moves sideways, it scrolls the form. */
function leaveScrollingAlone(gesture: CarouselPanGesture) {
  // The pan starts after 10 points to either side; on the web, pan-y leaves vertical movement to
  // the browser.
  gesture.activeOffsetX([-10, 10]);
  gesture.config.touchAction = 'pan-y';
}
