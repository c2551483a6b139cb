/*
 * Draws the accent-coloured card with the day counter, the bike and a footer, all chosen from the
 * home model. A covered bike gets the cloth in place of the media. A rider with a bike gets the
 * footer with the battery chip and the specs arrow; one without gets the pick button and his open
 * order. That second footer also reads the orders store itself, so it can show a failure or hold
 * its place until the orders are known.
 */
import { StyleSheet, Text, View } from 'react-native';
import { orders, useAreOrdersKnown, useOrdersFailure } from '@/features/catalog/orders/orders';
import type { HeroMedia } from '@/features/content/look/bike-media';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { ErrorLine } from '@/ui/display/error-line';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';
import type { HomeModel } from '../home-model';
import { BikeStage } from './bike-stage';
import { CardIcon } from './card-icon';
import { CoveredBike } from './covered-bike';

/**
 * These props pass through BikeHero untouched: its rest spread collects them and hands them to
 * PickFooter. A prop added to BikeHeroProps must be named in BikeHero's parameters, or it lands in
 * that spread too.
 */
interface PickProps {
  /**
   * Null leaves out the order's row and changes the button from picking another bike to picking
   * one.
   */
  openOrder: { title: string; status: string } | null;
  onPickBike: () => void;
  /** Why the rider can't pick a bike now. */
  pickBlockedHint: string | null;
  onOpenOrder: () => void;
}

interface BikeHeroProps extends PickProps {
  model: HomeModel;
  /**
   * The kind also decides whether the counter stands clear of the bike, not just what the stage
   * draws.
   */
  media: HeroMedia;
  /** The built-in photo of the bike's line. */
  photo: number | null;
  onOpenCalendar: () => void;
  onOpenSpecs: () => void;
}

const texts = ru.home;
/**
 * Limits how far the system's font size enlarges these texts: the counter's digits are 56 points
 * high to begin with.
 */
const capped = { maxFontSizeMultiplier: CONTROL_TEXT_SCALE };

export function BikeHero({
  model,
  media,
  photo,
  onOpenCalendar,
  onOpenSpecs,
  ...pick
}: BikeHeroProps) {
  // Only an uncovered photo keeps clear of the counter. The cloth and whatever else the stage
  // draws slide 24 points under it through the negative margin of overBike. With no hero in the
  // model there is no counter, and the bike starts at the card's top edge.
  return (
    <View style={styles.card}>
      {model.hero && (
        <Counter
          hero={model.hero}
          onOpenCalendar={onOpenCalendar}
          aboveAll={!model.covered && media.kind === 'photo'}
        />
      )}
      {model.covered ? (
        <CoveredBike photo={photo} label={model.coverLabel} />
      ) : (
        <BikeStage media={media} photo={photo} modelKey={model.modelKey} />
      )}
      {model.hasBike ? (
        <BikeFooter battery={model.battery} onOpenSpecs={onOpenSpecs} />
      ) : (
        <PickFooter {...pick} />
      )}
    </View>
  );
}

interface CounterProps {
  hero: NonNullable<HomeModel['hero']>;
  onOpenCalendar: () => void;
  /** Nothing reaches under it: it couldn't be read on a photo with its surroundings. */
  aboveAll: boolean;
}

/**
 * The days are grouped for a screen reader, which hears one phrase such as "2 дня до конца аренды"
 * and not three loose texts. The date stays outside that group, since it is a button of its own
 * that opens the calendar.
 */
function Counter({ hero, onOpenCalendar, aboveAll }: CounterProps) {
  return (
    <View style={[styles.counter, !aboveAll && styles.overBike]}>
      <View
        accessible
        accessibilityLabel={`${hero.num} ${hero.top} ${hero.bottom}`}
        style={styles.days}
      >
        <Text {...capped} style={styles.number}>
          {hero.num}
        </Text>
        <Text {...capped} style={styles.line}>{`${hero.top}\n${hero.bottom}`}</Text>
      </View>
      <PressableScale
        onPress={onOpenCalendar}
        scaleTo={0.95}
        accessibilityLabel={`${hero.untilLabel} ${hero.endShort}`}
        style={styles.until}
      >
        <Text {...capped} style={styles.caption}>
          {hero.untilLabel}
        </Text>
        <Text {...capped} style={styles.strong}>
          {hero.endShort}
        </Text>
      </PressableScale>
    </View>
  );
}

/**
 * The arrow's automatic left margin keeps it at the right edge with or without the chip. It has no
 * text, so its label is all that a screen reader can go by.
 */
function BikeFooter({ battery, onOpenSpecs }: { battery: boolean; onOpenSpecs: () => void }) {
  return (
    <View style={styles.bikeFooter}>
      {battery && (
        <View style={styles.chip}>
          <CardIcon name="battery" color={brand.onAccent} />
          <Text {...capped} style={styles.line}>
            {texts.extraBattery}
          </Text>
        </View>
      )}
      <PressableScale
        onPress={onOpenSpecs}
        scaleTo={0.92}
        accessibilityLabel={texts.bikeSpecs}
        style={styles.arrow}
      >
        <CardIcon name="arrow" color={brand.accent} />
      </PressableScale>
    </View>
  );
}

/**
 * The footer has three states, checked in order: the orders failed, the orders aren't known yet,
 * the orders are known. Both hooks stand above the early returns because React needs the same
 * hooks on each render.
 */
function PickFooter({ openOrder, onPickBike, pickBlockedHint, onOpenOrder }: PickProps) {
  const areOrdersKnown = useAreOrdersKnown();
  const failure = useOrdersFailure();
  // Checked first, so that a rider whose orders failed to load gets the retry button and not an
  // empty gap.
  if (failure !== null) return <OrdersFailure text={failure} />;
  // Which title the button needs isn't certain yet, so an empty room stands in for it. Its 88
  // points are the footer with the button alone, 16 + 56 + 16, which keeps the card from jumping
  // when the button comes.
  if (!areOrdersKnown) return <View style={styles.pickRoom} />;

  const title = openOrder ? texts.pickOtherBike : texts.pickBike;
  // The hint is also the switch: any text disables the button and shows up under it, and null does
  // neither.
  const isBlocked = pickBlockedHint !== null;
  return (
    <View style={styles.pickFooter}>
      <DarkButton title={title} onPress={onPickBike} disabled={isBlocked} />
      {isBlocked && <Text style={[styles.line, styles.centred]}>{pickBlockedHint}</Text>}
      {openOrder && (
        <PressableScale
          onPress={onOpenOrder}
          scaleTo={0.97}
          accessibilityLabel={`${texts.openOrderLabel}: ${openOrder.title}`}
          style={styles.order}
        >
          <Text style={styles.caption}>{texts.openOrderLabel}</Text>
          <Text style={styles.strong}>{openOrder.title}</Text>
          <Text style={styles.line}>{openOrder.status}</Text>
        </PressableScale>
      )}
    </View>
  );
}

/**
 * Nothing here waits for the load that a press starts. PickFooter follows the orders through its
 * hooks and replaces this footer once the failure is null.
 */
function OrdersFailure({ text }: { text: string }) {
  return (
    <View style={styles.pickFooter}>
      <DarkButton title={ru.common.retry} onPress={() => void orders.load()} />
      <Text style={[styles.line, styles.centred]}>{texts.unknownHint}</Text>
      <ErrorLine text={text} style={[styles.line, styles.centred]} />
    </View>
  );
}

interface DarkButtonProps {
  title: string;
  onPress: () => void;
  disabled?: boolean;
}

/**
 * Used for both picking and retrying. The disabled flag goes to the pressable and also dims the
 * button to 0.45, so it looks as blocked as it is.
 */
function DarkButton({ title, onPress, disabled = false }: DarkButtonProps) {
  return (
    <PressableScale
      haptic
      onPress={onPress}
      disabled={disabled}
      accessibilityLabel={title}
      style={[styles.pick, disabled && styles.blocked]}
    >
      <Text {...capped} style={[styles.strong, styles.pickText]}>
        {title}
      </Text>
    </PressableScale>
  );
}

/**
 * Named so that the styles can take it by shorthand. It is the ink on the accent card and also the
 * fill of the dark button and the arrow, whose own content is therefore drawn in the accent
 * colour.
 */
const color = brand.onAccent;
const FROST = 'rgba(255,255,255,0.45)';

/**
 * The hidden overflow cuts the bike at the card's rounded corners. The counter comes before the
 * bike in the tree, so without its zIndex the bike would be painted over it; box-none lets touches
 * through the gaps between the children.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radii.xl, backgroundColor: brand.accent, overflow: 'hidden' },
  // The bike reaches under the counter and the footer, and a finger must reach it there.
  counter: {
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    gap: 12,
    padding: 18,
    paddingBottom: 0,
    pointerEvents: 'box-none',
  },
  overBike: { marginBottom: -24 },
  days: { flexShrink: 1 },
  number: { ...fonts.semibold, fontSize: 56, lineHeight: 58, fontVariant: ['tabular-nums'], color },
  line: { ...fonts.medium, fontSize: 13.5, lineHeight: 18, color },
  caption: { ...fonts.semibold, fontSize: 10.5, letterSpacing: 0.6, opacity: 0.7, color },
  strong: { ...fonts.semibold, fontSize: 16, fontVariant: ['tabular-nums'], color },
  until: {
    alignItems: 'center',
    paddingVertical: 9,
    paddingHorizontal: 16,
    borderRadius: radii.l,
    backgroundColor: '#ffffff',
  },
  bikeFooter: {
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 16,
    paddingTop: 4,
    pointerEvents: 'box-none',
  },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: radii.pill,
    backgroundColor: FROST,
  },
  arrow: {
    marginLeft: 'auto',
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: color,
  },
  pickFooter: { gap: 10, padding: 16 },
  pickRoom: { height: 88 },
  pick: {
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.primaryButton,
    backgroundColor: color,
  },
  pickText: { color: brand.accent },
  blocked: { opacity: 0.45 },
  centred: { textAlign: 'center' },
  order: {
    gap: 2,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: radii.ghostButton,
    backgroundColor: FROST,
  },
});
