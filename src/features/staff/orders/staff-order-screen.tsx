/*
 * Shows one order, named by the route, with its card, the block for issuing it and the sheets for
 * its actions. An order that has been loaded takes precedence over the load's status, so it is
 * drawn even when a later load fails, with the failure notice above it. Without an order the
 * screen shows loading, an error or "not found", the last two with a button to try again.
 */
import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { messageFor } from '@/core/messages';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { LoadFailure } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { SettingsHeader } from '../panel/settings-shell';
import { OrderCard } from './components/order-card';
import { OrderSheets } from './components/order-sheets';
import { StaffIssueBlock } from './components/staff-issue-block';
import { fetchOrder } from './orders-calls';
import { useOrderActions } from './use-order-actions';

export function StaffOrderScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // Only updates are listened for, since this screen follows an order that already exists.
  const tick = useLiveTick('order.updated');
  const load = useLoadOf(id, () => fetchOrder(id), tick);
  // A load can end without an error and still bring no order; that case is worded as not found.
  const { status, data: order, error, reload } = load;
  // `reload` runs after each attempt, and the order stays busy until it is through, so a second
  // step cannot start from the old card.
  const { actions, sheet } = useOrderActions(reload);

  return (
    <AppScreen header={<SettingsHeader title={ru.staffCards2.orderTitle} />}>
      <View style={styles.body}>
        {order ? (
          <>
            <LoadFailure load={load} />
            <OrderCard order={order} actions={actions} />
            <StaffIssueBlock order={order} after={reload} />
          </>
        ) : status === 'loading' ? (
          <AppText variant="hint">{ru.common.loading}</AppText>
        ) : (
          <>
            <ErrorLine text={status === 'error' ? messageFor(error) : ru.ordersPanel.notFound} />
            <GhostButton title={ru.common.retry} onPress={() => void reload()} />
          </>
        )}
      </View>
      <OrderSheets sheet={sheet} actions={actions} />
    </AppScreen>
  );
}

const styles = StyleSheet.create({ body: { marginTop: 16, gap: 14 } });
