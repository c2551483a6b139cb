/*
 * Lays out the card of one model: a media panel with the photo or the 3D view, then name, battery,
 * weekly price and stock. Which view is shown is decided above: `show3d` comes in, and the toggle
 * hands the wanted mode to `onMode` together with the model's id. The 3D view needs three things
 * at once: it is asked for, the slide allows it, and the model has a 3D key; otherwise the photo
 * stays.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { batteryCells } from '@/features/catalog/booking/booking-texts';
import type { StockBadge } from '@/features/catalog/booking/model-stock';
import { useArePricesKnown } from '@/features/catalog/prices/prices';
import { Bike3D } from '@/features/content/bike-3d/bike-3d';
import { own3dKey } from '@/features/content/look/bike-media';
import { ru } from '@/i18n';
import { Inset, Raised } from '@/ui/display/cards';
import { type BadgeTone, StatusBadge } from '@/ui/display/labels';
import { themedStyles } from '@/ui/theme/theme';
import { CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';
import { BatteryIcon } from '../battery-icon';
import { termPrice } from '../picker-models';
import type { PickerSlide } from '../picker-slides';
import { CardPhoto, StageGlow } from './card-photo';
import { type CardMode, ModeToggle } from './mode-toggle';
import { NewBadge } from './new-badge';

interface ModelCardProps {
  slide: PickerSlide;
  width: number;
  show3d: boolean;
  /**
   * Takes the model's id so that one callback can serve all cards, which keeps the prop equal
   * between renders for `memo`.
   */
  onMode: (modelId: string, mode: CardMode) => void;
}

/**
 * Complete over the stock tones: adding a tone there without a badge colour here is a type error.
 */
const badgeTones: Record<StockBadge['tone'], BadgeTone> = {
  in: 'success',
  out: 'danger',
  soon: 'gold',
};

export const ModelCard = memo(function ModelCard({
  slide: { model, isNew, photo, availability, with3d },
  width,
  show3d,
  onMode,
}: ModelCardProps) {
  const styles = useStyles();
  // Until prices are known, the price line holds a single no-break space and leaves out the weekly
  // suffix. The line keeps its height, so nothing below it jumps when the price appears.
  const arePricesKnown = useArePricesKnown();
  // When the park turns 3D off, the toggle goes, and with it the way back to the photo.
  const key3d = show3d && with3d ? own3dKey(model.id) : null;
  return (
    <Raised style={[layout.card, { width }]}>
      <Inset style={layout.media}>
        {key3d ? (
          <>
            <StageGlow />
            <Bike3D model={key3d} />
          </>
        ) : (
          <CardPhoto photo={photo} />
        )}
        {photo.parkTag && !key3d && (
          <View style={[layout.tag, layout.tagLeft]}>
            <Text style={layout.tagText}>{ru.orders.parkPhoto}</Text>
          </View>
        )}
        {key3d && (
          <View style={[layout.tag, layout.tagMiddle]}>
            <Text style={layout.tagText}>{ru.orders.spinHint}</Text>
          </View>
        )}
        {with3d && (
          <View style={layout.toggle}>
            <ModeToggle mode={show3d ? '3d' : 'photo'} onMode={(mode) => onMode(model.id, mode)} />
          </View>
        )}
      </Inset>

      <View style={layout.nameRow}>
        <Text {...oneLine} accessibilityRole="header" style={styles.name}>
          {model.name}
        </Text>
        {isNew && <NewBadge />}
      </View>
      <View style={layout.batteryRow}>
        <BatteryIcon cells={batteryCells(model.tariff.batteryAh)} />
        <Text {...oneLine} style={styles.battery}>
          {ru.orders.battery(model.tariff.batteryAh)}
        </Text>
      </View>
      <Text {...oneLine} style={styles.price}>
        {arePricesKnown ? ru.orders.fromPrice(termPrice(model.tariff, 'week')) : NO_PRICE}
        {arePricesKnown && <Text style={styles.perWeek}>{ru.orders.perWeek}</Text>}
      </Text>
      {availability && (
        <StatusBadge tone={badgeTones[availability.tone]}>{availability.text}</StatusBadge>
      )}
    </Raised>
  );
});

/** Keeps its line. */
const NO_PRICE = '\u00a0';

/**
 * Shared by the name, battery and price lines. One line each and a capped text scale keep the
 * card's height nearly constant, which matters because the carousel clips at a fixed height. It is
 * read only during render, so it may stand below the component.
 */
const oneLine = { numberOfLines: 1, maxFontSizeMultiplier: CONTROL_TEXT_SCALE } as const;

/**
 * `media` needs its fixed height, as the photo layers inside are absolute and give it none. A tag
 * takes its bottom edge from `tag` and its horizontal place from the second style. The middle one
 * ignores touches, so a finger on the hint still reaches the 3D view beneath it.
 */
const layout = StyleSheet.create({
  card: { padding: 14, paddingBottom: 20, gap: 12, marginTop: 8 },
  media: { height: 236, overflow: 'hidden' },
  toggle: { position: 'absolute', top: 10, right: 10 },
  tag: {
    position: 'absolute',
    bottom: 10,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: radii.pill,
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
  tagLeft: { left: 10 },
  tagMiddle: { alignSelf: 'center', pointerEvents: 'none' },
  tagText: { ...fonts.medium, fontSize: 12, color: '#ffffff' },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
  batteryRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});

/**
 * `perWeek` is nested inside the price text and would inherit its letter spacing, hence the reset
 * to 0. `flexShrink` lets a long name be cut short rather than push the badge out of the row.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    name: { ...fonts.semibold, flexShrink: 1, fontSize: 22, color: palette.text },
    battery: { ...fonts.regular, flexShrink: 1, fontSize: 14, color: palette.textMuted },
    price: {
      ...fonts.semibold,
      fontSize: 26,
      letterSpacing: -0.4,
      fontVariant: ['tabular-nums'],
      color: palette.text,
    },
    perWeek: { ...fonts.regular, fontSize: 14, letterSpacing: 0, color: palette.textMuted },
  }),
);
