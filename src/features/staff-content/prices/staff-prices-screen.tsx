/*
 * Shows the price form: the load status, the groups of fields, a line with the outcome of the last
 * action, and the save button. `usePriceEditor` holds the data and does the work, and this screen
 * only lays it out.
 */
import { priceGroups } from '@tavo/domain/price-fields';
import { StyleSheet } from 'react-native';
import { SettingsActions, SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { useTheme } from '@/ui/theme/theme';
import { PriceGroupFields } from './components/price-group';
import { usePriceEditor } from './use-price-editor';

/**
 * Built once, as the groups do not depend on the loaded prices.
 */
const GROUPS = priceGroups();
/**
 * Passed as `roomBelow`, so that the failure text comes into view with space left under it for the
 * actions.
 */
const ACTIONS_HEIGHT = 90;

export function StaffPricesScreen() {
  const { success } = useTheme();
  const editor = usePriceEditor();
  const { list, notice } = editor;
  // The fields and the save button go by the items, not by the load status, so they can stand
  // beside a status line.
  const hasPrices = editor.items.length > 0;
  // With bad fields this text is still drawn but does not ask to be scrolled to, since the first
  // bad field does so itself and the two would pull apart.
  const failure = notice && !notice.ok ? notice.text : null;

  return (
    <AppScreen header={<SettingsHeader title={ru.staff.pricesTitle} hint={ru.staff.pricesHint} />}>
      {list.status !== 'ready' && <ListStatus load={list} rows={null} emptyText="" />}
      {hasPrices &&
        GROUPS.map((group) => <PriceGroupFields key={group.title} group={group} editor={editor} />)}
      <KeepInView message={editor.badKeys.length > 0 ? null : failure} roomBelow={ACTIONS_HEIGHT}>
        <ErrorLine text={failure} style={styles.notice} />
        {notice?.ok && (
          <AppText color={success} style={styles.notice}>
            {notice.text}
          </AppText>
        )}
      </KeepInView>
      <SettingsActions
        primary={hasPrices ? ru.staff.pricesSave : undefined}
        busy={editor.isSaving}
        onPrimary={editor.save}
      />
    </AppScreen>
  );
}

const styles = StyleSheet.create({ notice: { marginTop: 18 } });
