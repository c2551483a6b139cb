/*
 * Shows a greyed and blurred photo of a bike under a drawn cloth, with a label on a dark pill. The
 * height that the safe areas and the rest of home leave free limits how large it gets. The layers
 * are painted in the order of the tree, so the photo must come before the cloth and the pill after
 * both.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { LinearGradient, Path, Stop, Svg } from 'react-native-svg';
import { Picture } from '@/ui/display/picture';
import { CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';

/**
 * Width over height. The area keeps this ratio, so a limit on its width limits its height as well.
 */
const RATIO = 1.5;
/** What home shows around the bike, from the header down to the button and the tabs under it. */
const AROUND = 452;
/**
 * The least that the height limit can be, so that the bike doesn't shrink to a sliver on a very
 * short screen.
 */
const MIN_HEIGHT = 110;

/** A bike that isn't the rider's yet: only its outline shows under a cloth. */
export function CoveredBike({ photo, label }: { photo: number | null; label: string }) {
  const { height } = useSafeAreaFrame();
  const { top, bottom } = useSafeAreaInsets();
  // On a short screen the button under it would hide behind the tabs.
  const room = Math.max(height - top - bottom - AROUND, MIN_HEIGHT);
  // A frame 700 high with insets of 48 and 0 leaves a room of 200, so the area is at most 300
  // wide. One 500 high without insets leaves 48, which is raised to 110 and gives 165.
  return (
    <View style={[styles.area, { maxWidth: room * RATIO }]}>
      {photo !== null && (
        <View style={styles.ghost}>
          <Picture
            source={photo}
            contentFit="contain"
            blurRadius={2}
            style={StyleSheet.absoluteFill}
          />
        </View>
      )}
      <Cloth />
      <View style={styles.pill}>
        <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.label}>
          {label}
        </Text>
      </View>
    </View>
  );
}

/**
 * Drawn on the 340 by 210 grid of Cloth's viewBox. The cloth style repeats that ratio, so the
 * drawing fills its box without empty margins; change them together.
 */
const DRAPE =
  'M10 196C14 150 16 92 30 58c8-16 22-18 42-18 20 0 38 2 54 12 18 10 34 12 46 2 10-9 12-26 22-38 14-14 66-16 80 0 12 12 16 28 28 46 12 26 24 76 28 134-22 12-40-2-60 4s-36 8-56 2-38 6-60 4-40-10-62-6-58 8-82-4Z';
const FOLDS = 'M116 80c-4 40-8 80-6 118M246 30c-6 56-10 114-6 170';

function Cloth() {
  return (
    <View style={styles.cloth}>
      <Svg width="100%" height="100%" viewBox="0 0 340 210">
        <LinearGradient id="cloth" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor="#f2f4f3" />
          <Stop offset="1" stopColor="#aeb6b4" />
        </LinearGradient>

        <Path d={DRAPE} fill="url(#cloth)" />
        <Path d={FOLDS} fill="none" stroke="#cfd5d3" strokeWidth={2.2} strokeLinecap="round" />
      </Svg>
    </View>
  );
}

/**
 * The ghost and the cloth are out of the flow, which leaves the pill as the one child that the
 * area sets at its bottom.
 */
const styles = StyleSheet.create({
  area: {
    alignSelf: 'center',
    width: '100%',
    aspectRatio: RATIO,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  ghost: {
    position: 'absolute',
    top: '22%',
    left: '17%',
    bottom: 0,
    width: '74%',
    opacity: 0.7,
    filter: 'grayscale(1) brightness(1.15) contrast(0.5)',
  },
  cloth: { position: 'absolute', top: '20%', width: '80%', aspectRatio: 340 / 210 },
  pill: {
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: radii.pill,
    backgroundColor: 'rgba(11,11,12,0.82)',
  },
  label: { ...fonts.semibold, fontSize: 13, color: '#ffffff' },
});
