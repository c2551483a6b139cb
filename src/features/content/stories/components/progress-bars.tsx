/*
 * Draws a row of bars at the top of the player, one for each story in the queue. The row listens
 * to the queue alone and each bar to its own percentage, so progress redraws the bar that moves
 * and not its neighbours. Touches pass through the row to what lies below.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { palettes } from '@/ui/theme/theme';
import type { Playback } from '../playback';
import { segmentProgress } from '../player-model';

interface ProgressBarsProps {
  playback: Playback;
  top: number;
}

export function ProgressBars({ playback, top }: ProgressBarsProps) {
  const queue = useStore(playback.store, (state) => state.queue);
  return (
    <View style={[styles.row, { top }]}>
      {queue.map((id, position) => (
        <Bar key={id} playback={playback} position={position} />
      ))}
    </View>
  );
}

function Bar({ playback, position }: { playback: Playback; position: number }) {
  // Rounding inside the selector saves renders: a progress of 0.412 and one of 0.414 both give 41,
  // and the bar is drawn again only when the whole number changes.
  const percent = useStore(playback.store, ({ player }) =>
    Math.round(segmentProgress(player, position) * 100),
  );
  return (
    <View style={styles.track}>
      <View testID="story-progress" style={[styles.fill, { width: `${percent}%` }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: 12,
    right: 12,
    flexDirection: 'row',
    gap: 4,
    pointerEvents: 'none',
  },
  track: {
    flex: 1,
    height: 3,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,0.35)',
  },
  fill: { height: 3, backgroundColor: palettes.dark.text },
});
