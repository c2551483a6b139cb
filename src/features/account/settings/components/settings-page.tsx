/*
 * Gives the settings pages a common frame: a header with the title and a way back, and a column
 * that puts even gaps between the cards passed as children.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppScreen } from '@/ui/screens/screens';
import { ProfileSettingsHeader } from '../profile-settings-header';

export function SettingsPage({ title, children }: { title: string; children: ReactNode }) {
  return (
    <AppScreen header={<ProfileSettingsHeader title={title} />}>
      <View style={styles.cards}>{children}</View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ cards: { paddingTop: 16, gap: 12 } });
