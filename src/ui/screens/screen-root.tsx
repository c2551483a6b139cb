import { StatusBar } from 'expo-status-bar';
import { type ReactNode, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { TAB_BAR_SPACE } from '../navigation/tab-bar-layout';
import { themedStyles, useTheme } from '../theme/theme';

interface ScreenRootProps {
  /** The points at the bottom that the keyboard covers. */
  keyboardInset: number;
  ref: Ref<View>;
  children: ReactNode;
}

export function ScreenRoot({ keyboardInset, ref, children }: ScreenRootProps) {
  const insets = useSafeAreaInsets();
  return (
    <View
      ref={ref}
      style={[useStyles().root, { paddingTop: insets.top, paddingBottom: keyboardInset }]}
    >
      <StatusBar style={useTheme().statusBar} />
      {children}
    </View>
  );
}

/** The room around a screen's content, at the bottom clear of the tab bar. */
export function useContentRoom(tabBar: boolean) {
  const insets = useSafeAreaInsets();
  return {
    paddingHorizontal: 16,
    paddingBottom: (tabBar ? TAB_BAR_SPACE : 24) + insets.bottom,
  };
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({ root: { flex: 1, backgroundColor: palette.bg } }),
);
