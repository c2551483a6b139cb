import { useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { touchAction } from '@/platform/gestures/touch-action';
import type { Finger, Playback } from '../playback';

/**
 * Hears the finger itself, since a `Pressable` reports it late in a browser. It has no children:
 * a touch is measured within the view that it hits.
 */
export function TouchArea({ playback, label }: { playback: Playback; label: string }) {
  const width = useRef(1);
  const fingerOf = ({ nativeEvent }: GestureResponderEvent): Finger => ({
    x: nativeEvent.locationX / width.current,
    y: nativeEvent.pageY,
    at: nativeEvent.timestamp,
  });
  return (
    <View
      accessible
      aria-label={label}
      style={styles.area}
      onLayout={({ nativeEvent }) => (width.current = Math.max(1, nativeEvent.layout.width))}
      onStartShouldSetResponder={() => true}
      onResponderGrant={(event) => playback.press(fingerOf(event))}
      onResponderRelease={(event) => playback.release(fingerOf(event))}
      onResponderTerminate={playback.cancelTouch}
    />
  );
}

const styles = StyleSheet.create({ area: { ...StyleSheet.absoluteFill, ...touchAction('none') } });
