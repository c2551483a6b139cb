import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ru } from '@/i18n';

import { PrimaryButton, TextButton } from '../controls/buttons';
import { AppText } from '../display/text';
import { BackButton } from '../navigation/back-button';
import { goBackOr } from '../navigation/go-back';
import { SheetActions } from '../sheets/sheet';
import { fonts } from '../theme/tokens';

/** Leaves a full-screen page; one that was opened first has the More tab behind it. */
export function closeSettings(): void {
  goBackOr('/more');
}

export interface SettingsHeaderProps {
  title: string;
  hint?: string;
  /** For a page that doesn't belong to the More tab. */
  onBack?: () => void;
}

export function SettingsHeader({ title, hint, onBack = closeSettings }: SettingsHeaderProps) {
  return (
    <View style={styles.header}>
      <BackButton onPress={onBack} />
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
  onPrimary?: () => void;
  busy?: boolean;
  disabled?: boolean;
  closeTitle?: string;
}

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
  header: { paddingTop: 12 },
  title: { marginTop: 14 },
  group: { ...fonts.semibold, marginTop: 20 },
  actions: { marginTop: 22 },
  // A browser shares out only what the paddings leave, so both halves need the same.
  share: { flex: 1, paddingHorizontal: 16 },
});
