/*
 * Draws one map pin: a dot with a text tag above or below it. The table of looks gives each kind
 * its text, sizes and colours, and a spacer opposite the tag keeps the dot in the middle on either
 * side.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { brand, fonts } from '@/ui/theme/tokens';
import type { LabelSide } from '../map-views';

const { accent, onAccent } = brand;
const TAG_MARGIN = 3;

/**
 * The kinds swap the two brand colours between fill and edge. Each tag needs a fixed height,
 * because the spacer is computed from it.
 */
const LOOKS = {
  pickup: {
    label: ru.walletMap.pickupPin,
    dot: 22,
    ring: 5,
    fill: accent,
    edge: onAccent,
    tag: { width: 180, height: 38 },
  },
  user: {
    label: ru.walletMap.userPin,
    dot: 16,
    ring: 4,
    fill: onAccent,
    edge: accent,
    tag: { height: 22 },
  },
};

export function Pin({ kind, side }: { kind: keyof typeof LOOKS; side: LabelSide }) {
  // For the user pin the tag takes 22 + 2 * 3 = 28, the dot 16 and the spacer 28: 72 in all, with
  // the dot's centre at 36. The label ignores the system font scale, since the tag cannot grow
  // with it.
  const { label, dot, ring, fill, edge, tag } = LOOKS[kind];
  return (
    <View
      accessible
      role="img"
      aria-label={label}
      style={[styles.pin, side === 'below' && styles.turned]}
    >
      <View style={[styles.tag, tag, { backgroundColor: edge }]}>
        <Text allowFontScaling={false} style={[styles.label, { color: fill }]}>
          {label}
        </Text>
      </View>
      <View
        style={[
          styles.dot,
          { width: dot, height: dot, borderWidth: ring, borderColor: edge, backgroundColor: fill },
        ]}
      />
      {/* As tall as the tag: the dot is then the pin's middle, and so lies on the place itself. */}
      <View style={{ height: tag.height + 2 * TAG_MARGIN }} />
    </View>
  );
}

const styles = StyleSheet.create({
  pin: { alignItems: 'center' },
  turned: { flexDirection: 'column-reverse' },
  tag: {
    justifyContent: 'center',
    marginVertical: TAG_MARGIN,
    paddingHorizontal: 8,
    borderRadius: 11,
  },
  label: { ...fonts.semibold, fontSize: 12, textAlign: 'center' },
  dot: { borderRadius: 11, boxShadow: '0 0 0 2px #ffffff, 0 2px 6px rgba(0,0,0,0.35)' },
});
