/*
 * Lays out everything staff see of one rider, from name and rent to notes, payments, referrals and
 * deletion. A single load supplies the rider, the CRM data and the notes, and the parts that need
 * the last two are left out when they are absent. The parts that change something share one
 * controls object, which carries the running action, the reload and the open panel. That is how
 * one part's action is visible to the others and one open panel replaces another.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { RiderPushLine } from '@/features/push/help/rider-push-line';
import { ActiveRents } from '@/features/rent/rent/active-rents';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { InfoTable } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { LoadFailure } from '@/ui/screens/list-status';
import { useStaffAction } from '../api/use-staff-action';
import { useCan } from '../panel/panel';
import { PhoneButton } from '../panel/phone-button';
import { ReferralBlock } from '../referrals/referral-block';
import {
  type CardPanel,
  type CardStep,
  maintenanceLine,
  riderRows,
  togglePanel,
} from './card-views';
import { fetchRiderCard } from './clients-calls';
import { AccountAction } from './components/account-action';
import type { CardControls } from './components/card-controls';
import { CardHistory } from './components/card-history';
import { CardPending } from './components/card-pending';
import { CardSection } from './components/card-section';
import { ClientDeletion } from './components/client-deletion';
import { ClientName } from './components/client-name';
import { ClientNotes } from './components/client-notes';
import { ClientPayments } from './components/client-payments';
import { CrmSection } from './components/crm-card';
import { openChat } from './components/links';

export interface ClientCardProps {
  id: string;
  onClose: () => void;
  /** A sheet is closed before the chat opens; a screen stays beneath it. */
  inSheet?: boolean;
}

/** All that staff know of one rider. Another `id` is another card: nothing loaded or typed stays. */
export function ClientCardBody(props: ClientCardProps) {
  // The key makes React mount a fresh ClientCard when the id changes, which drops the open panel,
  // the action state and any half-typed text in the children.
  return <ClientCard key={props.id} {...props} />;
}

function ClientCard({ id, onClose, inSheet = false }: ClientCardProps) {
  // The load is tied to the rider's id and also receives the tick of the events that concern a
  // client's card.
  const load = useLoadOf(id, () => fetchRiderCard(id), useLiveTick(...SCREEN_EVENTS.clientCard));
  const action = useStaffAction<CardStep>();
  const [panel, setPanel] = useState<CardPanel | null>(null);
  const seesPushes = useCan('viewRiders');
  // Comes after all the hooks, since a return above one of them would change their order between
  // renders. Below this line the data is certain to be there.
  if (!load.data) return <CardPending load={load} />;

  const { rider, crm, notes } = load.data;
  const maintenance = maintenanceLine(load.data.maintenance);
  // Made anew on each render, so toggle compares with the panel that is open at that moment.
  const controls: CardControls = {
    ...action,
    reload: load.reload,
    panel,
    // Opening 'delete' while 'name' is open swaps them; pressing 'delete' again gives null, which
    // closes it.
    toggle: (next) => setPanel(togglePanel(panel, next)),
    closePanel: () => setPanel(null),
  };

  // The order matters in a sheet: it is told to close first, so that it doesn't remain over the
  // chat. On a screen onClose isn't called, and the card is still there to come back to.
  function write() {
    if (inSheet) onClose();
    openChat(id);
  }

  return (
    <View>
      <LoadFailure load={load} />
      <ClientName rider={rider} controls={controls} />
      <PhoneButton phone={rider.phone} />
      <InfoTable rows={riderRows(rider)} />
      {crm && <ActiveRents rents={crm.rents} />}
      <View style={styles.hints}>
        {maintenance !== null && <AppText variant="hint">{maintenance}</AppText>}
        {seesPushes && <RiderPushLine riderId={id} />}
      </View>
      <AccountAction rider={rider} controls={controls} onWrite={write} />
      {notes && <ClientNotes riderId={id} notes={notes} controls={controls} />}
      {crm && <ClientPayments crm={crm} />}
      {crm && <CrmSection card={crm} />}
      <CardSection title={ru.clientCard.referralTitle}>
        <ReferralBlock riderId={id} onChanged={load.reload} />
      </CardSection>
      <CardHistory card={load.data} />
      <ClientDeletion riderId={id} controls={controls} onDeleted={onClose} />
      <PanelButton title={ru.clientCard.close} onPress={onClose} style={styles.close} />
    </View>
  );
}

const styles = StyleSheet.create({
  hints: { marginTop: 12, gap: 4 },
  close: { marginTop: 16 },
});
