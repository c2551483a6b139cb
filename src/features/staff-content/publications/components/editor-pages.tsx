import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LoadState } from '@/core/use-load';
import {
  closeSettings,
  SettingsActions,
  SettingsHeader,
} from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { SheetButton, TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { ErrorLine } from '@/ui/display/error-line';
import { AppScreen } from '@/ui/screens/screens';
import { LoadLine } from '../load-line';

interface PageProps {
  title: string;
  children: ReactNode;
}

export function EditorPage({ title, children }: PageProps) {
  return (
    <AppScreen header={<SettingsHeader title={title} />}>
      <View style={styles.page}>{children}</View>
    </AppScreen>
  );
}

/** For a form that holds its own saving button. */
export function CardPage({ title, children }: PageProps) {
  return (
    <EditorPage title={title}>
      <Card style={styles.card}>{children}</Card>
      <SheetButton title={ru.common.close} onPress={closeSettings} style={styles.close} />
    </EditorPage>
  );
}

/**
 * Takes the place of a form whose data is not there yet. The retry button needs both an error
 * status and an `onRetry`; without the handler an error shows just the load line and the actions.
 */
export function PendingEditor({
  load,
  onRetry,
}: {
  load: LoadState<unknown>;
  onRetry?: () => void;
}) {
  return (
    <>
      <LoadLine load={load} />
      {load.status === 'error' && onRetry && (
        <TextButton inline title={ru.common.retry} onPress={onRetry} />
      )}
      <SettingsActions />
    </>
  );
}

/**
 * A whole page with its own header, so it is returned instead of an editor page and not nested in
 * one. `RelocationEditor` shows it when the session check fails.
 */
export function EditorRefusal() {
  return (
    <EditorPage title={ru.staffSettings1.editPromo}>
      <ErrorLine text={ru.staffSettings1.offerUnknown} />
      <SettingsActions />
    </EditorPage>
  );
}

const styles = StyleSheet.create({
  page: { marginTop: 12, gap: 6 },
  card: { gap: 6 },
  close: { marginTop: 16 },
});
