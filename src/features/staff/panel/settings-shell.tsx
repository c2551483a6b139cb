import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { goBackOr } from '@/ui/navigation/go-back';
import { PageHeader, type PageHeaderProps } from '@/ui/screens/page-header';
import { SheetActions } from '@/ui/sheets/sheet';
import { fonts } from '@/ui/theme/tokens';

/** Leaves a page of the staff; one that was opened first has the More tab behind it. */
export function closeSettings(): void {
  goBackOr('/more');
}

export function SettingsHeader(props: Omit<PageHeaderProps, 'onBack'>) {
  return <PageHeader {...props} onBack={closeSettings} />;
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
  group: { ...fonts.semibold, marginTop: 20 },
  actions: { marginTop: 22 },
  // A browser shares out only what the paddings leave, so both halves need the same.
  share: { flex: 1, paddingHorizontal: 16 },
});
