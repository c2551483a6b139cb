/*
 * Draws the marks that calendar days and legend swatches have in common. `MarkedBox` paints the
 * fill and lays the outlines over it, and `Dot` is placed inside by the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { Marks } from '../calendar-looks';

interface MarkedBoxProps {
  marks: Marks;
  /**
   * A numeric radius is required because the outlines compute theirs from it.
   */
  style: ViewStyle & { borderRadius: number };
  children?: ReactNode;
}

const LINE = 2;

/** The fill, border and ring of a day, or of its entry in the legend. */
export function MarkedBox({ marks, style, children }: MarkedBoxProps) {
  const { background, border, dashed, ring } = marks;
  // An inner outline gets a smaller radius to stay parallel to the box's corner: a radius of 5
  // with an inset of 2 gives 3.
  const outline = (borderColor: string, inset: number): ViewStyle => ({
    position: 'absolute',
    inset,
    borderColor,
    borderWidth: LINE,
    borderRadius: style.borderRadius - inset,
  });
  // The ring moves inwards by the line's width when there is a border, so a maintenance day that
  // is also today shows both. Outlines are absolute and leave the content in place.
  return (
    <View style={[styles.box, style, { backgroundColor: background }]}>
      {border !== undefined && <View style={[outline(border, 0), dashed && styles.dashed]} />}
      {ring !== undefined && <View style={outline(ring, border === undefined ? 0 : LINE)} />}
      {children}
    </View>
  );
}

export function Dot({ marks, size, style }: { marks: Marks; size: number; style?: ViewStyle }) {
  const { dot, dotHollow } = marks;
  // Without a dot colour nothing is drawn, so callers can render `Dot` unconditionally.
  if (dot === undefined) return null;
  const paint = dotHollow ? { borderWidth: 1.5, borderColor: dot } : { backgroundColor: dot };
  return <View style={[{ width: size, height: size, borderRadius: size / 2 }, paint, style]} />;
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  dashed: { borderStyle: 'dashed' },
});
