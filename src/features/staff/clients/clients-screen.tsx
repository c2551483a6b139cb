/*
 * Shows staff the client list with its search, tabs and sync time, and opens the card of a chosen
 * client. The list state lives in the shared clients store, which this screen reads through
 * useClients. News, pull to refresh and closing a card all lead back to that store, and its new
 * state flows into the rows. Only the open card's id is held locally.
 */
import type { ClientList, ClientRow } from '@tavo/contract/schemas/staff';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { Redirect } from 'expo-router';
import { useCallback, useMemo, useState } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { type ApiError, isUnanswered } from '@/core/http/api-error';
import { useOnNews } from '@/core/live/ticks';
import { messageFor } from '@/core/messages';
import { useLasting } from '@/core/use-lasting';
import { useRetry } from '@/core/use-retry';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import type { ListRow } from '@/ui/screens/list';
import { ListStatus } from '@/ui/screens/list-status';
import { useProgressive } from '@/ui/screens/progressive';
import { StaffListScreen } from '../frame/staff-frame';
import { useStaffBackExit } from '../frame/use-staff-back-exit';
import { useCan } from '../panel/panel';
import { ClientCardSheet } from './client-card-sheet';
import { clients, useClients } from './clients';
import { ClientFilters } from './components/client-filters';
import { ClientSearch } from './components/client-search';
import { Row } from './components/row';

interface Item extends ListRow {
  row: ClientRow;
}

export function ClientsScreen() {
  useStaffBackExit('clients');
  // Both permissions are read on each render, so the hook order stays fixed. The list component
  // mounts only for staff who may see riders. Someone with manageBookings alone lands on /tickets,
  // and someone with neither on /more.
  const seesClients = useCan('viewRiders');
  const managesBookings = useCan('manageBookings');
  return seesClients ? <Clients /> : <Redirect href={managesBookings ? '/tickets' : '/more'} />;
}

function Clients() {
  const { status, query, tab, list, error } = useClients((state) => state);
  const [openId, setOpenId] = useState<string | null>(null);
  useRetry(error, clients.retry);
  useOnNews(clients.refresh, 'rider.created', 'rider.updated');

  // A refusal also concerns the rows that an earlier load has brought.
  const isRefused = error !== null && !isUnanswered(error);
  const shown = isRefused ? null : list;
  const lasting = useLasting(error);
  // While rows are on screen the error goes through useLasting first. With no rows it is used
  // directly, because the status line is then all there is to read.
  const failure = shown ? lasting : error;
  const items = useMemo(() => shown?.items.map(itemOf) ?? [], [shown]);
  // The key joins search and tab, for example "ann:rent", so a change of either counts as a
  // different list.
  const { visible, rest, more } = useProgressive(items, `${query}:${tab}`);

  // A riderId wins over a crmId when a row carries both, and a row with neither does nothing when
  // pressed.
  const open = useCallback(({ riderId, crmId }: ClientRow) => {
    if (riderId) setOpenId(riderId);
    else if (crmId) openScreen({ pathname: '/staff-crm/[crmId]', params: { crmId } });
  }, []);
  const renderRow = useCallback(({ row }: Item) => <Row row={row} onOpen={open} />, [open]);

  // The card can rename, delete or confirm a client, so the rows behind it are loaded again when
  // it closes.
  function closeCard() {
    setOpenId(null);
    reload();
  }

  const header = (
    <View style={styles.header}>
      <ClientSearch />
      <ClientFilters
        value={tab}
        counts={list?.counts}
        onSelect={(chosen) => void clients.load({ tab: chosen })}
      />
      {shown && <AppText variant="hint">{syncText(shown)}</AppText>}
      <ListStatus
        load={{ status: failure ? 'error' : status, reload }}
        rows={items}
        emptyText={query.trim() ? ru.staff.emptySearch : ru.staff.emptyTab}
        failureText={failure ? failureText(failure) : undefined}
      />
    </View>
  );

  return (
    <>
      <StaffListScreen
        title={ru.staff.clientsTitle}
        header={header}
        filter={`${tab} ${query}`}
        rows={visible}
        renderRow={renderRow}
        gap={10}
        footer={
          rest > 0 ? (
            <PanelButton title={ru.lists220.more(rest)} onPress={more} style={styles.more} />
          ) : null
        }
        refreshControl={<RefreshControl refreshing={false} onRefresh={reload} />}
      />
      <ClientCardSheet riderId={openId} onClose={closeCard} />
    </>
  );
}

/**
 * Without an argument, load keeps the search and tab already held. The function sits at module
 * level because it needs nothing from the component.
 */
const reload = () => void clients.load();

const itemOf = (row: ClientRow): Item => ({ key: row.key, type: 'client', row });

/**
 * A null syncedAt gets a text of its own, since new Date(null) would silently give 1970.
 */
const syncText = ({ syncedAt }: ClientList) =>
  syncedAt === null ? ru.staff.noSync : ru.staff.syncedAt(fmtDayMonthTime(new Date(syncedAt)));

const failureText = (error: ApiError) =>
  error.code === 'pii_locked' ? ru.staff.locked : `${ru.staff.loadFailed}. ${messageFor(error)}`;

const styles = StyleSheet.create({
  header: { gap: 10, marginBottom: 10 },
  more: { alignSelf: 'center', marginTop: 14 },
});
