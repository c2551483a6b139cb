import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { OfflineKey } from '@/core/cache/offline-cache';
import { useOfflineBanner } from '@/core/cache/use-offline-banner';

import { inkAlpha, themedStyles } from '../theme/theme';
import { fonts } from '../theme/tokens';

export interface OfflineBannerProps {
  /** What the screen beneath shows: the notice says how old that is. */
  shown?: OfflineKey;
  /** Stands below the header, whose first row has no room for it. */
  isLow?: boolean;
}

export function OfflineBanner({ shown, isLow }: OfflineBannerProps) {
  const lines = useOfflineBanner(shown);
  return lines === null ? null : <OfflinePill {...lines} isLow={isLow} />;
}

export interface OfflinePillProps {
  title: string;
  detail: string | null;
  label: string;
  isLow?: boolean;
}

/** The room between the header's buttons holds the date and time up to this text size. */
const oneLine = { numberOfLines: 1, maxFontSizeMultiplier: 1.15 } as const;

export function OfflinePill({ title, detail, label, isLow = false }: OfflinePillProps) {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  return (
    <View
      accessible
      aria-live="polite"
      aria-label={label}
      style={[styles.layer, isLow && styles.low, { top: insets.top + (isLow ? 84 : 14) }]}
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

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    layer: {
      position: 'absolute',
      left: 70,
      right: 125,
      zIndex: 20,
      alignItems: 'center',
      pointerEvents: 'none',
    },
    low: { right: 70 },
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
