/*
 * Shows a small pill over the header while the cache hook has something to say about the data on
 * the screen. `OfflineBanner` hands its data to `useOfflineBanner` and draws nothing when that
 * answers null; otherwise the lines go on to `OfflinePill`, which places them and takes no part in
 * deciding whether they are due. The place picks both an offset from the top and a pair of side
 * margins, so the two tables must agree.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { type ShownData, useOfflineBanner } from '@/core/cache/use-offline-banner';

import { BESIDE_FIRST_BUTTON } from '../navigation/header-layout';
import { inkAlpha, themedStyles } from '../theme/theme';
import { fonts } from '../theme/tokens';

export interface OfflineBannerProps extends ShownData {
  place?: NoticePlace;
}

/** `below` the header's first row, or on a staff tab where the role stands. */
export type NoticePlace = 'middle' | 'below' | 'role';

/**
 * Counted from the lower end of the top inset: with an inset of 47, `middle` stands at 61 and
 * `below` at 131.
 */
const TOP: Record<NoticePlace, number> = { middle: 14, below: 84, role: 19 };

export function OfflineBanner({ place, ...data }: OfflineBannerProps) {
  const lines = useOfflineBanner(data);
  // A place left undefined here still becomes `middle`, by the default in `OfflinePill`.
  return lines === null ? null : <OfflinePill {...lines} place={place} />;
}

export interface OfflinePillProps {
  title: string;
  detail: string | null;
  label: string;
  place?: NoticePlace;
}

/** The room between the header's buttons holds the date and time up to this text size. */
const oneLine = { numberOfLines: 1, maxFontSizeMultiplier: 1.15 } as const;

export function OfflinePill({ title, detail, label, place = 'middle' }: OfflinePillProps) {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  return (
    <View
      accessible
      aria-live="polite"
      aria-label={label}
      style={[styles.layer, styles[place], { top: insets.top + TOP[place] }]}
    >
      <View style={styles.pill}>
        <View style={styles.line}>
          <View style={styles.dot} />
          <Text {...oneLine} style={styles.title}>
            {title}
          </Text>
        </View>
        {detail !== null && (
          <Text {...oneLine} style={styles.detail}>
            {detail}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * The layer covers part of the header, so it must let presses through to what lies beneath. Its
 * left and right edges bound the pill, whose title shrinks rather than grow past them. `role`
 * comes after `layer` in the style array, so its `flex-end` wins over the centring.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    layer: {
      position: 'absolute',
      alignItems: 'center',
      pointerEvents: 'none',
    },
    middle: { left: BESIDE_FIRST_BUTTON, right: 125 },
    below: { left: BESIDE_FIRST_BUTTON, right: 70 },
    role: { left: 132, right: 112, alignItems: 'flex-end' },
    pill: {
      maxWidth: '100%',
      alignItems: 'center',
      paddingVertical: 6,
      paddingHorizontal: 12,
      borderRadius: 14,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: palette.border,
      backgroundColor: palette.surface2,
      boxShadow: palette.shadowRaised,
    },
    line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: inkAlpha(palette, 0.4) },
    title: { ...fonts.semibold, fontSize: 12, color: palette.text, flexShrink: 1 },
    detail: { ...fonts.regular, fontSize: 11, marginTop: 1, color: inkAlpha(palette, 0.55) },
  }),
);
