/*
 * Building blocks for full-screen settings pages: a header with a back button, a caption for a
 * group of fields, and a row of closing and confirming buttons. The back button and the close
 * button both go through `closeSettings`, so a page leaves the same way from top and bottom. The
 * components keep no state; busy and disabled flags come from the page.
 */
import { router, Stack } from 'expo-router';
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';

import { ru } from '@/i18n';

import { PrimaryButton, TextButton } from './buttons';
import { IconButton } from './icon-button';
import { SheetActions } from './sheet';
import { AppText } from './text';
import { useTheme } from './theme';
import { fonts } from './tokens';

/** Leaves a full-screen page; one that was opened first has the More tab behind it. */
export function closeSettings(): void {
  // `replace` swaps the page for the tab instead of stacking the tab on it, so going back from
  // there doesn't return to this page.
  if (router.canGoBack()) router.back();
  else router.replace('/more');
}

/**
 * Turns off the navigator's own header through `Stack.Screen`, so it has to stand in a route of a
 * stack. An empty `hint` still takes a line; leave it undefined to have none.
 */
export function SettingsHeader({ title, hint }: { title: string; hint?: string }) {
  return (
    <View>
      <Stack.Screen options={{ headerShown: false }} />
      <IconButton size={46} accessibilityLabel={ru.common.back} onPress={closeSettings}>
        <Svg width={20} height={20} viewBox="0 0 24 24" fill="none">
          <Path
            d="M15 5l-7 7 7 7"
            stroke={useTheme().text}
            strokeWidth={2.2}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      </IconButton>
      <AppText variant="cardTitle" style={styles.title}>
        {title}
      </AppText>
      {hint !== undefined && <AppText variant="hint">{hint}</AppText>}
    </View>
  );
}

/** The caption of a group of fields. */
export function SettingsGroup({ children }: { children: ReactNode }) {
  return <AppText style={styles.group}>{children}</AppText>;
}

export interface SettingsActionsProps {
  primary?: string;
  /**
   * The main button needs both this and `primary`; with one of them missing the row holds the
   * close button alone.
   */
  onPrimary?: () => void;
  busy?: boolean;
  disabled?: boolean;
  closeTitle?: string;
}

/**
 * `busy` and `disabled` reach the main button alone: the page can still be closed while its action
 * runs.
 */
export function SettingsActions({
  primary,
  onPrimary,
  busy,
  disabled,
  closeTitle = ru.common.close,
}: SettingsActionsProps) {
  return (
    <View style={styles.actions}>
      <SheetActions>
        <TextButton tone="muted" title={closeTitle} onPress={closeSettings} style={styles.share} />
        {primary !== undefined && onPrimary !== undefined && (
          <PrimaryButton
            title={primary}
            onPress={onPrimary}
            busy={busy}
            disabled={disabled}
            style={styles.share}
          />
        )}
      </SheetActions>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 14 },
  group: { ...fonts.semibold, marginTop: 20 },
  actions: { marginTop: 22 },
  share: { flex: 1 },
});
