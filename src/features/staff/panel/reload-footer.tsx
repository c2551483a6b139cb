/*
 * Puts a retry and a close button side by side at the foot of a sheet.
 */
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { SheetActions } from '@/ui/sheets/sheet';

interface ReloadFooterProps {
  /**
   * May return a promise, but its result is dropped here, so the caller has to show how the reload
   * ended.
   */
  onReload: () => unknown;
  onClose: () => void;
}

/** The footer of a sheet that shows a loaded list. */
export function ReloadFooter({ onReload, onClose }: ReloadFooterProps) {
  return (
    <SheetActions>
      <SheetButton title={ru.common.retry} onPress={() => void onReload()} style={styles.half} />
      <SheetButton title={ru.common.close} onPress={onClose} style={styles.half} />
    </SheetActions>
  );
}

/**
 * Equal flex gives the two buttons equal shares of the row.
 */
const styles = StyleSheet.create({ half: { flex: 1 } });
