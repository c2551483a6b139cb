/*
 * Draws the app's titled buttons. The exported buttons choose their styles and hand over to
 * `ButtonFrame`, the primary and text ones directly and the others through `LookButton`.
 * `ButtonFrame` decides between title and spinner, blocks presses while busy and leaves touch and
 * scaling to `PressableScale`. Colours that follow the palette come from `useStyles`, plain layout
 * rules from `layout`, and the caller's `style` goes last, so it wins over both.
 */
import { keepSumsWhole } from '@tavo/domain/money';
import {
  ActivityIndicator,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { inkAlpha, type Palette, themedStyles } from '../theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts, GLOSS, radii } from '../theme/tokens';
import { PressableScale, type PressableScaleProps } from './pressable-scale';

interface ButtonProps {
  title: string;
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface BusyButtonProps extends ButtonProps {
  busy?: boolean;
}

interface PanelButtonProps extends BusyButtonProps {
  /** Stands beside the spinner, for a wait that is long enough to need a word. */
  busyTitle?: string;
}

interface FrameProps extends Omit<PressableScaleProps, 'children'> {
  title: string;
  textStyle: StyleProp<TextStyle>;
  busy?: boolean;
  /** The spinner that takes the title's place while busy; none keeps the title. */
  spinner?: ColorValue;
  busyTitle?: string;
}

/**
 * Busy with a spinner colour, it shows the spinner, then `busyTitle` if there is one. A button
 * titled "Send" without a `busyTitle` shows the spinner alone, yet keeps "Send" as its
 * accessibility label. `rest` is spread first, so that the values worked out here override it:
 * `disabled || busy` stops presses even when the caller sets `busy` alone.
 */
function ButtonFrame(props: FrameProps) {
  const { title, busyTitle, textStyle, busy = false, spinner, disabled, ...rest } = props;
  const isSpinning = busy && spinner !== undefined;
  const shownTitle = isSpinning ? busyTitle : title;
  return (
    <PressableScale
      {...rest}
      disabled={disabled || busy}
      accessibilityLabel={shownTitle ?? title}
      accessibilityState={{ busy }}
    >
      {isSpinning && <ActivityIndicator size="small" color={spinner} />}
      {shownTitle !== undefined && (
        <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={[layout.title, textStyle]}>
          {keepSumsWhole(shownTitle)}
        </Text>
      )}
    </PressableScale>
  );
}

/**
 * The large size passes no spinner, so its title stays while busy. Of the buttons here, this one
 * alone asks for a haptic tick, and a blocked press gives none.
 */
export function PrimaryButton({
  title,
  onPress,
  disabled = false,
  busy = false,
  large = false,
  style,
}: BusyButtonProps & { large?: boolean }) {
  const styles = useStyles();
  // `ButtonFrame` applies the same condition to presses; here it swaps the clay style for dimming,
  // to 0.45, or 0.35 when large. The two must agree, or a button would look ready and not answer.
  const blocked = disabled || busy;
  return (
    <ButtonFrame
      title={title}
      onPress={onPress}
      disabled={disabled}
      busy={busy}
      spinner={large ? undefined : brand.onAccent}
      haptic
      textStyle={large ? styles.primaryLargeText : styles.primaryText}
      style={[
        large ? styles.primaryLarge : styles.primary,
        !blocked && styles.clay,
        blocked && (large ? layout.dimmedLarge : layout.dimmed),
        style,
      ]}
    />
  );
}

type Look = 'outline' | 'ghost' | 'panel' | 'sheet' | 'danger';

function LookButton({
  look,
  title,
  onPress,
  disabled = false,
  busy = false,
  busyTitle,
  style,
}: PanelButtonProps & { look: Look }) {
  // One entry gives both box and text, and the spinner takes the text's colour. While busy the box
  // becomes a row with a gap of 10, so that `busyTitle` stands beside the spinner and not under
  // it.
  const { box, text } = useStyles().looks[look];
  return (
    <ButtonFrame
      title={title}
      onPress={onPress}
      disabled={disabled}
      busy={busy}
      busyTitle={busyTitle}
      spinner={text.color}
      textStyle={text}
      style={[box, (disabled || busy) && layout.dimmed, busy && layout.busy, style]}
    />
  );
}

export function OutlineButton(props: ButtonProps) {
  return <LookButton look="outline" {...props} />;
}

export function GhostButton(props: BusyButtonProps) {
  return <LookButton look="ghost" {...props} />;
}

export function PanelButton(props: PanelButtonProps) {
  return <LookButton look="panel" {...props} />;
}

export function SheetButton(props: ButtonProps) {
  return <LookButton look="sheet" {...props} />;
}

export function DangerButton(props: BusyButtonProps) {
  return <LookButton look="danger" {...props} />;
}

export interface TextButtonProps extends ButtonProps {
  tone?: 'accent' | 'danger' | 'muted';
  small?: boolean;
  /** Starts where the text around it starts, in place of standing centred. */
  inline?: boolean;
}

/**
 * Later styles win: base, then size, then tone, then the inline rules. Small and muted also drops
 * to the regular font, whereas muted at full size stays semibold. Only a title both inline and
 * muted is underlined.
 */
export function TextButton({
  title,
  onPress,
  disabled = false,
  tone = 'accent',
  small = false,
  inline = false,
  style,
}: TextButtonProps) {
  const styles = useStyles();
  return (
    <ButtonFrame
      title={title}
      onPress={onPress}
      disabled={disabled}
      scaleTo={0.95}
      textStyle={[
        styles.plainText,
        small && (tone === 'muted' ? styles.plainSmallMuted : styles.plainSmall),
        tone === 'danger' && styles.inDanger,
        tone === 'muted' && styles.inMuted,
        inline && layout.inlineTitle,
        inline && tone === 'muted' && layout.underlined,
      ]}
      style={[layout.plain, inline && layout.inline, disabled && layout.dimmed, style]}
    />
  );
}

/**
 * Needs no palette, so one sheet serves every theme. `inline` has to follow `plain` in a style
 * list to undo its centring; the 44 by 44 minimum stays.
 */
const layout = StyleSheet.create({
  title: { textAlign: 'center' },
  plain: { minHeight: 44, minWidth: 44, alignItems: 'center', justifyContent: 'center' },
  inline: { alignSelf: 'flex-start', alignItems: 'flex-start', paddingVertical: 4 },
  inlineTitle: { textAlign: 'left' },
  // Muted and among lines of text, a button would pass for one more hint.
  underlined: { textDecorationLine: 'underline' },
  busy: { flexDirection: 'row', gap: 10 },
  dimmed: { opacity: 0.45 },
  dimmedLarge: { opacity: 0.35 },
});

/**
 * Spread first in each boxed style, so that a look can add to it or override it.
 */
const box: ViewStyle = { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 };

/**
 * The keys have to match `Look`, which indexes them. The panel has a minimum height and vertical
 * padding, so it grows with a title that wraps; the other looks have a fixed height.
 */
const looksOf = (palette: Palette) => ({
  outline: StyleSheet.create({
    box: {
      ...box,
      height: 58,
      borderRadius: 26,
      borderWidth: 1,
      borderColor: 'rgba(78,226,245,0.35)',
      backgroundColor: 'rgba(78,226,245,0.08)',
    },
    text: { ...fonts.semibold, fontSize: 16, color: palette.accentInk },
  }),
  ghost: StyleSheet.create({
    box: {
      ...box,
      height: 50,
      borderRadius: radii.ghostButton,
      backgroundColor: inkAlpha(palette, 0.07),
    },
    text: { ...fonts.semibold, fontSize: 14.5, color: palette.accentInk },
  }),
  panel: StyleSheet.create({
    box: {
      ...box,
      minHeight: 44,
      paddingVertical: 8,
      borderRadius: 18,
      backgroundColor: palette.surface2,
      boxShadow: palette.shadowRaised,
    },
    text: { ...fonts.semibold, fontSize: 14.5, color: palette.text },
  }),
  sheet: StyleSheet.create({
    box: {
      ...box,
      height: 54,
      borderRadius: radii.sheetButton,
      backgroundColor: inkAlpha(palette, 0.08),
    },
    text: { ...fonts.semibold, fontSize: 15, color: palette.accentInk },
  }),
  danger: StyleSheet.create({
    box: {
      ...box,
      height: 50,
      borderRadius: radii.ghostButton,
      borderWidth: 1,
      borderColor: palette.danger,
      backgroundColor: palette.surface,
    },
    text: { ...fonts.semibold, fontSize: 14.5, color: palette.danger },
  }),
});

/**
 * `looks` stands beside the flat sheet, not in it: `StyleSheet.create` takes one level of named
 * styles, and each look holds two of its own.
 */
const useStyles = themedStyles((palette) => ({
  looks: looksOf(palette),
  ...StyleSheet.create({
    primary: {
      ...box,
      height: 56,
      borderRadius: radii.primaryButton,
      backgroundColor: brand.accent,
    },
    primaryLarge: { ...box, height: 58, borderRadius: 26, backgroundColor: brand.accent },
    clay: { boxShadow: brand.shadowClay, ...GLOSS },
    primaryText: { ...fonts.semibold, fontSize: 15.5, color: brand.onAccent },
    primaryLargeText: { ...fonts.semibold, fontSize: 16, color: brand.onAccent },
    plainText: { ...fonts.semibold, fontSize: 15, color: palette.accentInk },
    plainSmall: { fontSize: 13.5 },
    plainSmallMuted: { ...fonts.regular, fontSize: 13.5 },
    inDanger: { color: palette.danger },
    inMuted: { color: inkAlpha(palette, 0.6) },
  }),
}));
