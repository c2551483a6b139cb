/*
 * Lays out a screen's header, content and footer, either in a scroll view or in a plain view that
 * fills the room. `useScrollFrame` supplies the keyboard inset, which pads the root and so lifts
 * the footer too, and the `reveal` function, which reaches the content through a context. The
 * loading screen uses none of this and sets its own background and status bar.
 */
import { useScrollToTop } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { type ReactElement, type ReactNode, useRef } from 'react';
import {
  ActivityIndicator,
  type RefreshControlProps,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Entrance } from '../motion/entrance';
import { useTheme } from '../theme/theme';
import { RevealContext } from './keep-in-view';
import { ScreenRoot, useContentRoom } from './screen-root';
import { useScrollFrame } from './use-scroll-frame';

export interface AppScreenProps {
  children?: ReactNode;
  /** Scrolls with the content, but stands still while the content enters. */
  header?: ReactNode;
  /** Stays in sight below what scrolls. */
  footer?: ReactNode;
  /** The screen lies under the floating tab bar. */
  tabBar?: boolean;
  /**
   * When false, `refreshControl` has no effect and the content gets no `RevealContext` from here.
   */
  scroll?: boolean;
  refreshControl?: ReactElement<RefreshControlProps>;
  /** Keeps what is seen in place when content is added above it. */
  maintainScrollPosition?: boolean;
}

const keepFirstVisible = { minIndexForVisible: 0 };

export function AppScreen({
  children,
  header,
  footer,
  tabBar = false,
  scroll = true,
  refreshControl,
  maintainScrollPosition = false,
}: AppScreenProps) {
  const rootRef = useRef<View>(null);
  const { inset, reveal, scrollProps } = useScrollFrame(rootRef, rootRef, useSafeAreaInsets());
  // Hooks must run on every render, so this one is called even without a scroll view; the ref is
  // then attached to nothing.
  useScrollToTop(scrollProps.ref);

  const room = useContentRoom(tabBar);
  // The scroll view keeps its place by watching its direct children. A wrapping view would be a
  // single child whose top stays put while rows are added inside it, so here the children go in
  // bare.
  const content = maintainScrollPosition ? (
    children
  ) : (
    <Entrance fill={!scroll}>{children}</Entrance>
  );

  return (
    <ScreenRoot ref={rootRef} keyboardInset={inset}>
      {scroll ? (
        <ScrollView
          {...scrollProps}
          style={styles.fill}
          contentContainerStyle={[room, footer != null && styles.aboveFooter]}
          refreshControl={refreshControl}
          maintainVisibleContentPosition={maintainScrollPosition ? keepFirstVisible : undefined}
        >
          {header}
          <RevealContext value={reveal}>{content}</RevealContext>
        </ScrollView>
      ) : (
        <View style={[styles.fill, room]}>
          {header}
          {content}
        </View>
      )}
      {footer != null && <View style={room}>{footer}</View>}
    </ScreenRoot>
  );
}

export function LoadingScreen() {
  const { bg, statusBar, accentInk } = useTheme();
  return (
    <View style={[styles.fill, styles.centred, { backgroundColor: bg }]}>
      <StatusBar style={statusBar} />
      <ActivityIndicator size="large" color={accentInk} />
    </View>
  );
}

/**
 * `aboveFooter` follows the room in the style array and replaces its bottom padding, since the
 * footer's view already keeps clear of the bottom edge and tab bar.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  aboveFooter: { paddingBottom: 12 },
  centred: { alignItems: 'center', justifyContent: 'center' },
});
