/*
 * Loads a client's CRM card by the crmId in the route and shows it under a header with their name.
 * Until there is a card, CardPending takes its place and the header has the fallback name from
 * crmTitle. The close button stands outside both branches, so staff can leave whatever the load
 * does.
 */
import { useLocalSearchParams } from 'expo-router';
import { StyleSheet } from 'react-native';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { openInstead } from '@/ui/navigation/open-screen';
import { LoadFailure } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { SettingsHeader } from '../panel/settings-shell';
import { fetchCrmCard } from './clients-calls';
import { CardPending } from './components/card-pending';
import { CrmCardBody } from './components/crm-card';
import { leaveCard } from './components/links';
import { crmTitle } from './crm-views';

/**
 * Kept outside the component, as it needs nothing from it. CrmCardBody calls it only with a
 * riderId that is not null.
 */
const openRider = (id: string) => openInstead({ pathname: '/staff-client/[id]', params: { id } });

export function StaffCrmScreen() {
  const { crmId } = useLocalSearchParams<{ crmId: string }>();
  const load = useLoadOf(crmId, () => fetchCrmCard(crmId), useLiveTick(...SCREEN_EVENTS.crm));
  // The data decides the branch, not the state of the load: as long as there is a card it stays on
  // screen, with LoadFailure above it.
  const card = load.data;

  return (
    <AppScreen header={<SettingsHeader title={crmTitle(card)} />}>
      {card ? (
        <>
          <LoadFailure load={load} />
          <CrmCardBody card={card} onOpenRider={openRider} />
        </>
      ) : (
        <CardPending load={load} />
      )}
      <PanelButton title={ru.clientCard.close} onPress={leaveCard} style={styles.close} />
    </AppScreen>
  );
}

const styles = StyleSheet.create({ close: { marginTop: 20 } });
