import { StyleSheet, type ViewStyle } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

export const WINDOW = { width: 360, height: 780, scale: 3, fontScale: 1 };

const laidOut = new WeakSet<ReactTestInstance>();

/** Nothing measures here: a view that asks is told, once, a size that is merely plausible. */
export function layOut(view: ReactTestInstance) {
  const { onLayout, onContentSizeChange, style, collapsable } = view.props;
  if (!(onLayout || onContentSizeChange) || laidOut.has(view)) return;
  laidOut.add(view);

  const { height, flex, position } = StyleSheet.flatten<ViewStyle>(style) ?? {};
  const fills = flex === 1 || (position === 'absolute' && collapsable);
  const size = { width: WINDOW.width, height: Number(height) || (fills ? WINDOW.height : 100) };
  onLayout?.({ nativeEvent: { layout: { x: 0, y: 0, ...size } }, persist() {} });
  // A sheet that scrolls takes its height from this.
  if (String(view.type) === 'RCTScrollView') onContentSizeChange?.(WINDOW.width, 400);
}
