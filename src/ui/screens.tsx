/*
 * Lays out a whole screen with its safe areas, status bar and room for the keyboard, around
 * content that either scrolls or fills the height. The keyboard hook shares the root and scroll
 * refs with the screen: its inset becomes bottom padding, the scroll view is laid out anew, and
 * that layout event scrolls the focused field into view. A spinner screen on the same themed
 * background serves for waiting.
 */
import { useScrollToTop } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { type ReactElement, type ReactNode, useRef, useState } from 'react';
import {
  ActivityIndicator,
  type RefreshControlProps,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import Animated, { Keyframe } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useKeyboardInset } from './keyboard-inset';
import { nativeOnly, reduceMotion } from './motion';
import { TAB_BAR_SPACE } from './tab-bar-layout';
import { themedStyles, useTheme } from './theme';

export interface AppScreenProps {
  children?: ReactNode;
  /** Scrolls with the content, but stands still while the content enters. */
  header?: ReactNode;
  /** The screen lies under the floating tab bar. */
  tabBar?: boolean;
  scroll?: boolean;
  refreshControl?: ReactElement<RefreshControlProps>;
  /** Keeps what is seen in place when content is added above it. */
  maintainScrollPosition?: boolean;
}

export function AppScreen({
  children,
  header,
  tabBar = false,
  scroll = true,
  refreshControl,
  maintainScrollPosition = false,
}: AppScreenProps) {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  const rootRef = useRef<View>(null);
  const scrollRef = useRef<ScrollView>(null);
  const { inset, onScroll, onScrollLayout } = useKeyboardInset(rootRef, scrollRef);
  useScrollToTop(scrollRef);

  // The safe area is added to either choice: without a tab bar and with a bottom inset of 34, the
  // content ends 24 + 34 = 58 above the edge.
  const room = { paddingBottom: (tabBar ? TAB_BAR_SPACE : 24) + insets.bottom };
  // Keeping the position works on the direct children of the scroll content. Inside `Entrance`
  // they would count as a single child, and rows added at the top could not be told from those in
  // view.
  const content = maintainScrollPosition ? (
    children
  ) : (
    <Entrance fill={!scroll}>{children}</Entrance>
  );

  // The two paddings do different work: the top one clears the status bar, the bottom one shrinks
  // the scroll view by the keyboard's height, which is what makes `onLayout` fire.
  return (
    <View ref={rootRef} style={[styles.root, { paddingTop: insets.top, paddingBottom: inset }]}>
      <StatusBar style={useTheme().statusBar} />
      {scroll ? (
        <ScrollView
          ref={scrollRef}
          style={layout.fill}
          contentContainerStyle={[layout.sides, room]}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          scrollEventThrottle={32}
          onScroll={onScroll}
          onLayout={onScrollLayout}
          refreshControl={refreshControl}
          maintainVisibleContentPosition={
            maintainScrollPosition ? { minIndexForVisible: 0 } : undefined
          }
        >
          {header}
          {content}
        </ScrollView>
      ) : (
        <View style={[layout.fill, layout.sides, room]}>
          {header}
          {content}
        </View>
      )}
    </View>
  );
}

/**
 * Fades its children in while they rise by 14 points. `fill` passes the height on: without it,
 * content with `flex: 1` would have nothing to stretch into.
 */
function Entrance({ fill, children }: { fill: boolean; children: ReactNode }) {
  // Built in a state initializer, so one keyframe lasts as long as the component is mounted, and
  // the reduced-motion setting is read just once, at the first render.
  const [entering] = useState(() =>
    new Keyframe({
      from: { opacity: 0, transform: [{ translateY: 14 }] },
      to: { opacity: 1, transform: [{ translateY: 0 }] },
    })
      .duration(280)
      .reduceMotion(reduceMotion()),
  );
  return (
    <Animated.View entering={nativeOnly(entering)} style={fill && layout.fill}>
      {children}
    </Animated.View>
  );
}

export function LoadingScreen() {
  const { statusBar, accentInk } = useTheme();
  return (
    <View style={[useStyles().root, layout.centred]}>
      <StatusBar style={statusBar} />
      <ActivityIndicator size="large" color={accentInk} />
    </View>
  );
}

const layout = StyleSheet.create({
  fill: { flex: 1 },
  sides: { paddingHorizontal: 16 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({ root: { flex: 1, backgroundColor: palette.bg } }),
);
