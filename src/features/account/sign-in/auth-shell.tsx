/*
 * Lays a sign-in screen out in three bands: a header with the logo and an optional back button, a
 * scrolling body, and an optional part that stays below it. The title is built once and placed
 * either in the header or at the top of the body, depending on `compact`. useScrollFrame gets refs
 * to the root and the body, and returns the keyboard inset for the root, the props of the scroll
 * view and the reveal function that the children reach through RevealContext.
 */
import { type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ru } from '@/i18n';
import { TavoLogo } from '@/ui/brand/logo';
import { TextButton } from '@/ui/controls/buttons';
import { Entrance } from '@/ui/motion/entrance';
import { RevealContext } from '@/ui/screens/keep-in-view';
import { ScreenRoot } from '@/ui/screens/screen-root';
import { useScrollFrame } from '@/ui/screens/use-scroll-frame';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { AUTH_SIDE, fitTitle, HINT_GAP, HINT_SIZE, TITLE_SCALE_CAP } from './fit-title';

export interface AuthShellProps {
  title: string;
  /**
   * Undefined leaves the hint out; an empty string would still take up a line and its margins.
   */
  hint?: string;
  children?: ReactNode;
  /** Stays in place under the scrolling body: keypads and main buttons. */
  bottom?: ReactNode;
  /**
   * Without it no back button is drawn, and `backLabel` and `isGoingBack` have no effect.
   */
  onBack?: () => void;
  backLabel?: string;
  isGoingBack?: boolean;
  /** For a short screen: the title stands beside the logo. */
  compact?: boolean;
}

/** The frame of the sign-in and registration screens. */
export function AuthShell({
  title,
  hint,
  children,
  bottom,
  onBack,
  backLabel = ru.auth.back,
  isGoingBack = false,
  compact = false,
}: AuthShellProps) {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  const { width, fontScale } = useWindowDimensions();
  const root = useRef<View>(null);
  const body = useRef<View>(null);
  const { inset, reveal, scrollProps } = useScrollFrame(root, body);

  // In the body the size is fitted so that the longest word keeps to one line: a window 360 wide
  // leaves 360 - 2 * 20 = 320 points. Beside the logo there is less room, so the compact title
  // takes a fixed size instead. The cap on text scaling is the same one that fitTitle counts with;
  // a higher cap here would let the system enlarge the text past the width it was fitted to.
  const heading = (
    <Text
      accessibilityRole="header"
      maxFontSizeMultiplier={TITLE_SCALE_CAP}
      style={[
        styles.title,
        compact ? layout.compactTitle : fitTitle(title, width - 2 * AUTH_SIDE, fontScale),
      ]}
    >
      {title}
    </Text>
  );
  // The bottom inset is added only while there is no keyboard inset: with an inset of 34 the
  // padding is 46, and 12 once the keyboard is up. A `bottom` of null drops its band together with
  // the margin, which KeypadScreen uses when its keys scroll with the body.
  return (
    <ScreenRoot ref={root} keyboardInset={inset}>
      <View style={[layout.frame, { paddingBottom: 12 + (inset > 0 ? 0 : insets.bottom) }]}>
        <View style={layout.header}>
          <TavoLogo height={40} />
          {compact && heading}
          {onBack && (
            <TextButton tone="muted" title={backLabel} onPress={onBack} disabled={isGoingBack} />
          )}
        </View>
        <View ref={body} style={layout.fill}>
          <ScrollView
            {...scrollProps}
            fadingEdgeLength={16}
            contentContainerStyle={[layout.content, compact && layout.compactContent]}
          >
            <Entrance duration={300}>
              {!compact && heading}
              {hint !== undefined && (
                <Text style={[styles.hint, compact && layout.compactHint]}>{hint}</Text>
              )}
              <RevealContext value={reveal}>{children}</RevealContext>
            </Entrance>
          </ScrollView>
        </View>
        {bottom != null && <View style={layout.bottom}>{bottom}</View>}
      </View>
    </ScreenRoot>
  );
}

const layout = StyleSheet.create({
  fill: { flex: 1 },
  frame: { flex: 1, paddingTop: 10 },
  header: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: AUTH_SIDE,
    // What scrolls away must not run into the logo.
    marginBottom: 8,
  },
  // The scroll view cuts off what reaches beyond it, such as the glow of a button.
  content: { paddingTop: 12, paddingBottom: 12, paddingHorizontal: AUTH_SIDE },
  compactTitle: { flex: 1, fontSize: 18, lineHeight: 20 },
  compactContent: { paddingTop: 0 },
  compactHint: { marginTop: 0, marginBottom: 0 },
  bottom: { marginTop: 12, paddingHorizontal: AUTH_SIDE },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    title: { ...fonts.semibold, color: palette.text },
    hint: {
      ...fonts.regular,
      ...HINT_SIZE,
      color: inkAlpha(palette, 0.55),
      marginTop: HINT_GAP,
      marginBottom: 18,
    },
  }),
);
