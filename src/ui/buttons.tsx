/*
 * Gives the app's buttons one shared frame and a look for each. A button with a title picks its
 * styles for the current palette and passes them to ButtonFrame, which blocks presses, names the
 * button for screen readers and shows either the title or a spinner. The frame does not change its
 * look when blocked, so each button dims itself. IconButton goes to PressableScale directly, or
 * draws a plain View when there is nothing to press. No button keeps state: `busy` and `disabled`
 * come from the caller.
 */
import { type ReactNode } from 'react';
import {
  ActivityIndicator,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { PressableScale, type PressableScaleProps } from './pressable-scale';
import { inkAlpha, themedStyles } from './theme';
import { brand, CONTROL_TEXT_SCALE, fonts, GLOSS, radii } from './tokens';

interface ButtonProps {
  title: string;
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface BusyButtonProps extends ButtonProps {
  busy?: boolean;
}

/**
 * Takes whatever PressableScale takes, such as `haptic` or `scaleTo`, and hands it through.
 * Children are left out because the frame makes its own.
 */
interface FrameProps extends Omit<PressableScaleProps, 'children'> {
  title: string;
  textStyle: StyleProp<TextStyle>;
  busy?: boolean;
  /** The spinner that takes the title's place while busy; none keeps the title. */
  spinner?: ColorValue;
}

/**
 * The rest is spread first, so the values set here win over the same names in it. `busy` blocks
 * presses by itself, without `disabled`. The label stays the title even while a spinner stands in
 * its place, so a screen reader can still name the button.
 */
function ButtonFrame({ title, textStyle, busy = false, spinner, disabled, ...rest }: FrameProps) {
  return (
    <PressableScale
      {...rest}
      disabled={disabled || busy}
      accessibilityLabel={title}
      accessibilityState={{ busy }}
    >
      {busy && spinner !== undefined ? (
        <ActivityIndicator size="small" color={spinner} />
      ) : (
        <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={[layout.title, textStyle]}>
          {title}
        </Text>
      )}
    </PressableScale>
  );
}

/**
 * A large button passes no spinner and so keeps its title while busy; the smaller one swaps the
 * title for a spinner. The caller's `style` comes last and can override the look.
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
  // ButtonFrame blocks the press by the same rule; here it decides the look. A blocked button
  // loses the shadow and gloss of `clay` and fades to 0.35 when large, to 0.45 otherwise.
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

/**
 * Knows no busy state: a caller with work under way has to pass `disabled` to keep out a second
 * press.
 */
export function OutlineButton({ title, onPress, disabled = false, style }: ButtonProps) {
  const styles = useStyles();
  return (
    <ButtonFrame
      title={title}
      onPress={onPress}
      disabled={disabled}
      textStyle={styles.outlineText}
      style={[styles.outline, disabled && layout.dimmed, style]}
    />
  );
}

/**
 * The spinner takes its colour from the title's style, so the two cannot drift apart when the
 * palette changes.
 */
export function GhostButton({
  title,
  onPress,
  disabled = false,
  busy = false,
  style,
}: BusyButtonProps) {
  const styles = useStyles();
  return (
    <ButtonFrame
      title={title}
      onPress={onPress}
      disabled={disabled}
      busy={busy}
      spinner={styles.ghostText.color}
      textStyle={styles.ghostText}
      style={[styles.ghost, (disabled || busy) && layout.dimmed, style]}
    />
  );
}

/**
 * Its box has a least height of 44 in place of a fixed one, so a title that wraps makes the button
 * taller instead of overflowing.
 */
export function PanelButton({
  title,
  onPress,
  disabled = false,
  busy = false,
  style,
}: BusyButtonProps) {
  const styles = useStyles();
  return (
    <ButtonFrame
      title={title}
      onPress={onPress}
      disabled={disabled}
      busy={busy}
      spinner={styles.panelText.color}
      textStyle={styles.panelText}
      style={[styles.panel, (disabled || busy) && layout.dimmed, style]}
    />
  );
}

/**
 * Like OutlineButton it has no busy state, so only `disabled` blocks and dims it.
 */
export function SheetButton({ title, onPress, disabled = false, style }: ButtonProps) {
  const styles = useStyles();
  return (
    <ButtonFrame
      title={title}
      onPress={onPress}
      disabled={disabled}
      textStyle={styles.sheetText}
      style={[styles.sheet, disabled && layout.dimmed, style]}
    />
  );
}

/**
 * The danger colour is on the border, the title and the spinner; the fill stays that of a plain
 * surface.
 */
export function DangerButton({
  title,
  onPress,
  disabled = false,
  busy = false,
  style,
}: BusyButtonProps) {
  const styles = useStyles();
  return (
    <ButtonFrame
      title={title}
      onPress={onPress}
      disabled={disabled}
      busy={busy}
      spinner={styles.dangerText.color}
      textStyle={styles.dangerText}
      style={[styles.danger, (disabled || busy) && layout.dimmed, style]}
    />
  );
}

export interface TextButtonProps extends ButtonProps {
  tone?: 'accent' | 'danger' | 'muted';
  small?: boolean;
  /** Starts where the text around it starts, in place of standing centred. */
  inline?: boolean;
}

/**
 * Later text styles win, so the size comes first, then the tone's colour, then the alignment.
 * Small and 'danger' gives 13.5 in semibold and the danger colour; small and 'muted' also changes
 * to the regular font. 'accent' adds nothing, as plainText already has its colour.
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
      ]}
      style={[layout.plain, inline && layout.inline, disabled && layout.dimmed, style]}
    />
  );
}

export interface IconButtonProps {
  children?: ReactNode;
  onPress?: () => void;
  tone?: 'dim' | 'accent' | 'surface';
  size?: number;
  /**
   * An icon alone has no text to read out, so the caller should name the button here.
   */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** A comfortable target for a thumb, however small the circle is drawn. */
const MIN_TARGET = 48;

export function IconButton({
  children,
  onPress,
  tone = 'dim',
  size = 40,
  accessibilityLabel,
  style,
}: IconButtonProps) {
  const styles = useStyles();
  // `tone` is looked up by name in the styles, so a new tone needs a style of the same name.
  // `style` comes last, but a size set there changes neither the rounding nor the touch area: use
  // `size` for that.
  const circle = [
    layout.centred,
    { width: size, height: size, borderRadius: size / 2 },
    styles[tone],
    style,
  ];
  // Without a handler the circle is only a picture, and must not answer to touch like a button.
  if (onPress === undefined) {
    return (
      <View style={circle} accessibilityLabel={accessibilityLabel}>
        {children}
      </View>
    );
  }
  // The touch area grows by the same amount on each side: a size of 40 gets (48 - 40) / 2 = 4,
  // which makes 48. A size of 56 would give -4, and the lower bound of 0 keeps the area from
  // shrinking.
  return (
    <PressableScale
      onPress={onPress}
      scaleTo={0.94}
      hitSlop={Math.max(0, (MIN_TARGET - size) / 2)}
      accessibilityLabel={accessibilityLabel}
      style={circle}
    >
      {children}
    </PressableScale>
  );
}

/**
 * Holds what does not depend on the palette, so it is made once for all themes.
 */
const layout = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  title: { textAlign: 'center' },
  plain: { minHeight: 44, minWidth: 44, alignItems: 'center', justifyContent: 'center' },
  inline: { alignSelf: 'flex-start', alignItems: 'flex-start' },
  inlineTitle: { textAlign: 'left' },
  dimmed: { opacity: 0.45 },
  dimmedLarge: { opacity: 0.35 },
});

const useStyles = themedStyles((palette) => {
  // Spread first into each boxed look, so that a field written after it wins. Text buttons do
  // without it: their padding would push an inline title away from the text around it.
  const box: ViewStyle = { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 };
  return StyleSheet.create({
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
    outline: {
      ...box,
      height: 58,
      borderRadius: 26,
      borderWidth: 1,
      borderColor: 'rgba(78,226,245,0.35)',
      backgroundColor: 'rgba(78,226,245,0.08)',
    },
    outlineText: { ...fonts.semibold, fontSize: 16, color: palette.accentInk },
    ghost: {
      ...box,
      height: 50,
      borderRadius: radii.ghostButton,
      backgroundColor: inkAlpha(palette, 0.07),
    },
    ghostText: { ...fonts.semibold, fontSize: 14.5, color: palette.accentInk },
    panel: {
      ...box,
      minHeight: 44,
      borderRadius: 18,
      backgroundColor: palette.surface2,
      boxShadow: palette.shadowRaised,
    },
    panelText: { ...fonts.semibold, fontSize: 14.5, color: palette.text },
    sheet: {
      ...box,
      height: 54,
      borderRadius: radii.sheetButton,
      backgroundColor: inkAlpha(palette, 0.08),
    },
    sheetText: { ...fonts.semibold, fontSize: 15, color: palette.accentInk },
    danger: {
      ...box,
      height: 50,
      borderRadius: radii.ghostButton,
      borderWidth: 1,
      borderColor: palette.danger,
      backgroundColor: palette.surface,
    },
    dangerText: { ...fonts.semibold, fontSize: 14.5, color: palette.danger },
    plainText: { ...fonts.semibold, fontSize: 15, color: palette.accentInk },
    plainSmall: { fontSize: 13.5 },
    plainSmallMuted: { ...fonts.regular, fontSize: 13.5 },
    inDanger: { color: palette.danger },
    inMuted: { color: inkAlpha(palette, 0.6) },
    accent: { backgroundColor: brand.accent },
    surface: { backgroundColor: palette.surface },
    dim: { backgroundColor: inkAlpha(palette, 0.08) },
  });
});
