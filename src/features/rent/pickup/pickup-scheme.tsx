/*
 * Draws a small scheme of streets from plain views, with no map library and no tiles. The lines
 * are placed in percent of a reference drawing, so the scheme stretches with the width it is
 * given. A screen reader meets it as one image with one label.
 */
import { PARK_PIN_LABEL } from '@tavo/domain/park-location';
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { inkAlpha, palettes } from '@/ui/theme/palettes';
import { brand, CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';

/**
 * The height is also the real height of the band; the width serves only to work out the
 * percentages.
 */
const SCHEME_SIZE = { width: 320, height: 170 };
/**
 * Positions inside that drawing. They double as React keys, so a number must not repeat within its
 * list.
 */
const SCHEME_GRID = { rows: [34, 80, 126], columns: [58, 140, 222, 278] };

/**
 * 58 of 320 becomes 18.125%. `as const` keeps the type a percentage pattern, which the style types
 * accept where a plain string would not do.
 */
const schemePercent = (value: number, total: number) => `${(value / total) * 100}%` as const;

/** Streets with the pickup point in their middle; dark in either theme. */
export function PickupScheme() {
  // The streets are absolute and take no room, so the band centres the pin alone; being last, the
  // pin is drawn over them.
  return (
    <View accessible role="img" aria-label={ru.wallet.schemeLabel} style={styles.band}>
      {SCHEME_GRID.rows.map((y) => (
        <View key={y} style={[styles.row, { top: schemePercent(y, SCHEME_SIZE.height) }]} />
      ))}
      {SCHEME_GRID.columns.map((x) => (
        <View key={x} style={[styles.column, { left: schemePercent(x, SCHEME_SIZE.width) }]} />
      ))}
      <View style={styles.pin}>
        <View style={styles.halo} />
        <View style={styles.dot} />
        <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.label}>
          {PARK_PIN_LABEL}
        </Text>
      </View>
    </View>
  );
}

const { dark } = palettes;
/**
 * Both kinds of line share this; each adds the two edges it stretches between and its thickness.
 */
const street = { position: 'absolute', backgroundColor: inkAlpha(dark, 0.08) } as const;
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * Halo and label are absolute too, so only the dot takes part in centring and it marks the exact
 * middle. The label stands 34 from the bottom of a pin 32 high, 2 points above it.
 */
const styles = StyleSheet.create({
  band: {
    ...centred,
    height: SCHEME_SIZE.height,
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: dark.bg,
  },
  row: { ...street, left: 0, right: 0, height: 1.5 },
  column: { ...street, top: 0, bottom: 0, width: 1.5 },
  pin: { ...centred, width: 200, height: 32 },
  halo: {
    position: 'absolute',
    width: 32,
    height: 32,
    borderRadius: 16,
    opacity: 0.18,
    backgroundColor: brand.accent,
  },
  dot: {
    width: 14,
    height: 14,
    borderRadius: 7,
    borderWidth: 2,
    borderColor: brand.onAccent,
    backgroundColor: brand.accent,
  },
  label: {
    ...fonts.semibold,
    position: 'absolute',
    bottom: 34,
    width: 200,
    fontSize: 11,
    textAlign: 'center',
    color: dark.text,
  },
});
