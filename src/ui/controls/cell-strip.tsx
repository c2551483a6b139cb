import { type ComponentRef, type ReactElement, useLayoutEffect, useRef, useState } from 'react';
import { type ScrollView as Scroller, StyleSheet, useWindowDimensions } from 'react-native';
// Inside a sheet, Android's own scroll view loses the drag to the sheet's.
import { ScrollView } from 'react-native-gesture-handler';

import { CONTROL_TEXT_SCALE } from '../theme/tokens';
import { cellWidth } from './cell-width';

interface CellStripProps<Item> {
  items: readonly Item[];
  /** The chosen one is in view when the strip appears. */
  isChosen: (item: Item) => boolean;
  /** What a cell needs at the normal text size. */
  least: number;
  gap?: number;
  /** The screen's margin, for a strip that runs across it up to the edges. */
  margin?: number;
  children: (item: Item, minWidth: number) => ReactElement;
}

/** A line of days or times that scrolls sideways. */
export function CellStrip<Item>(props: CellStripProps<Item>) {
  const { items, isChosen, least, gap = 8, margin = 0, children } = props;
  const { width: windowWidth, fontScale } = useWindowDimensions();
  const [room, setRoom] = useState(windowWidth);
  const strip = useRef<ComponentRef<typeof ScrollView> & Scroller>(null);
  const [chosen] = useState(() => items.findIndex(isChosen));

  const scale = Math.min(Math.max(fontScale, 1), CONTROL_TEXT_SCALE);
  const width = cellWidth({ room, count: items.length, least: least * scale, gap, inset: margin });
  const step = width + gap;
  const seen = Math.floor((room - margin) / step);
  // By whole cells, so that the edge cuts one in half here too.
  const start = chosen < seen ? 0 : (chosen - Math.floor(seen / 2)) * step;
  useLayoutEffect(() => {
    if (start > 0) strip.current?.scrollTo({ x: start, animated: false });
  }, [start]);

  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      // A browser gives the strip of a hidden tab no width.
      onLayout={({ nativeEvent: { layout } }) => setRoom((known) => layout.width || known)}
      style={[styles.strip, { marginHorizontal: -margin }]}
      contentContainerStyle={{ gap, paddingHorizontal: margin }}
    >
      {items.map((item) => children(item, width))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ strip: { flexGrow: 0 } });
