/*
 * Shows a rider's basic card by the id in the route: phone, bike, maintenance and tickets. The
 * screen loads the data and Basics draws the upper part, where the chat button depends on a
 * permission. Before the data arrives only the header, with its loading text, and the load's
 * failure can be seen.
 */
import type { RiderBasicCard } from '@tavo/contract/schemas/staff-riders';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { useLocalSearchParams } from 'expo-router';
import { StyleSheet } from 'react-native';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { LoadFailure } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { useCan } from '../panel/panel';
import { PhoneButton } from '../panel/phone-button';
import { SettingsHeader } from '../panel/settings-shell';
import { maintenanceLine } from './card-views';
import { fetchRiderBasic } from './clients-calls';
import { openChat, TicketLinks } from './components/links';

/**
 * Both the number of digits kept from the end of a phone and the number needed for the phone
 * button to appear.
 */
const PHONE_DIGITS = 10;

/** The short card, for staff who may not see a client's money and notes. */
export function StaffRiderScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // The tick goes into the load below, which ties the card to the live events listed for this
  // screen.
  const tick = useLiveTick(...SCREEN_EVENTS.riderBasic);
  const load = useLoadOf(id, () => fetchRiderBasic(id), tick);
  // Unset until the load succeeds, hence the optional access in the header and the check around
  // the body.
  const rider = load.data;

  return (
    <AppScreen header={<SettingsHeader title={rider?.name ?? ru.common.loading} />}>
      <LoadFailure load={load} style={styles.below} />
      {rider && (
        <>
          <Basics rider={rider} />
          <SectionLabel>{ru.tickets.title}</SectionLabel>
          {rider.tickets.length === 0 && <AppText variant="hint">{ru.tickets.empty}</AppText>}
          <TicketLinks tickets={rider.tickets} />
        </>
      )}
    </AppScreen>
  );
}

function Basics({ rider }: { rider: RiderBasicCard }) {
  // Hides the chat button from staff without this permission; the rest of the card does not depend
  // on it.
  const mayWrite = useCan('chatWithRiders');
  // Strips all but digits and keeps the last ten: "+7 900 000-00-00" becomes "79000000000" and
  // then "9000000000". A number with fewer digits stays short, and the check below then leaves the
  // button out.
  const phone = rider.phone.replace(/\D/g, '').slice(-PHONE_DIGITS);
  const maintenance = maintenanceLine(rider.maintenance);
  return (
    <Card style={styles.below}>
      {phone.length === PHONE_DIGITS && <PhoneButton phone={phone} />}
      <AppText variant="hint">
        {rider.bikeTitle ? unitDisplayTitle(rider.bikeTitle) : ru.staffBatchMaintenance.noBike}
      </AppText>
      {maintenance !== null && <AppText variant="hint">{maintenance}</AppText>}
      {mayWrite && (
        <GhostButton
          title={ru.staffBatchRiders.write}
          onPress={() => openChat(rider.id)}
          style={styles.below}
        />
      )}
    </Card>
  );
}

/**
 * One margin serves the failure notice, the card and the chat button, so a change here moves all
 * three.
 */
const styles = StyleSheet.create({ below: { marginTop: 14 } });
