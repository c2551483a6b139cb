/*
 * Puts together the workshop tab: links, the workshop's blocks, then maintenance and a switch
 * between tickets and the fleet. Permissions and the technician role decide which parts appear,
 * and a member without `logRepairs` is redirected to the More screen. The switch keeps its
 * direction in local state, and a changed route query can override it, so taps and links both act
 * on the same value.
 */
import { Redirect, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StaffScreen } from '@/features/staff/frame/staff-frame';
import { useStaffBackExit } from '@/features/staff/frame/use-staff-back-exit';
import { useCan, usePanel } from '@/features/staff/panel/panel';
import { TicketList } from '@/features/workshop/tickets/ticket-list';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { Segmented } from '@/ui/controls/segmented';
import { openScreen } from '@/ui/navigation/open-screen';
import { BelowTheFold } from '@/ui/screens/below-the-fold';
import { MaintenanceBlock } from '../maintenance/maintenance-block';
import { FleetList } from './components/fleet-list';
import { WorkshopTop } from './components/workshop-top';
import { dirOf, WORKSHOP_DIRS } from './workshop-routes';

export function WorkshopScreen() {
  useStaffBackExit('workshop');
  const worksHere = useCan('logRepairs');
  // Both permissions are read before the redirect below, because hooks have to run in the same
  // order on each render, even if `logRepairs` changes while the tab is mounted.
  const [seesMaintenance, marksMaintenance] = [
    useCan('viewMaintenance'),
    useCan('markMaintenance'),
  ];
  // Technicians have the parts as a tab, and the hours and the figures on their More screen.
  const isTechnician = usePanel(({ me }) => me?.role === 'technician');

  if (!worksHere) return <Redirect href="/more" />;
  return (
    <StaffScreen title={ru.staff.workshopTitle} maintainScrollPosition>
      {!isTechnician && <Links />}
      <WorkshopTop withStats={!isTechnician} />
      <BelowTheFold>
        {seesMaintenance && <MaintenanceBlock canMark={marksMaintenance} />}
        <Directions />
      </BelowTheFold>
    </StaffScreen>
  );
}

function Links() {
  const [seesParts, setsHours] = [useCan('viewParts'), useCan('editWorkshopHours')];
  // With neither permission the row is left out, so no empty view takes up a gap.
  if (!seesParts && !setsHours) return null;
  return (
    <View style={styles.links}>
      {seesParts && (
        <PanelButton
          title={ru.parts224.button}
          onPress={() => openScreen('/staff-parts')}
          style={styles.link}
        />
      )}
      {setsHours && (
        <PanelButton
          title={ru.hours208.section}
          onPress={() => openScreen('/staff-workshop-hours')}
          style={styles.link}
        />
      )}
    </View>
  );
}

/** The tab stays mounted: a link that brings a new query turns it to the link's direction. */
function Directions() {
  const { dir, status, booking } = useLocalSearchParams<{
    dir?: string;
    status?: string;
    booking?: string;
  }>();
  // Joined into one string so that queries compare by value. A missing part becomes an empty one:
  // 'tickets' with status 'new' and no booking gives "tickets,new,".
  const query = [dir, status, booking].join();
  // The last query already acted on. It starts as the current one, so the first render has nothing
  // to follow; the initial `shown` has already read `dir`.
  const [followed, setFollowed] = useState(query);
  const [shown, setShown] = useState(dirOf(dir));
  // React lets a component set its own state while rendering and then renders it again at once,
  // before the children are drawn with the old direction. Storing the query makes the condition
  // false next time, which ends the loop. A tap on the switch doesn't touch the query, so that
  // choice holds until the query changes.
  if (query !== followed) {
    setFollowed(query);
    // A query that no longer names a direction, such as a change from "tickets,new," to ",,", is
    // noted as followed but leaves the shown direction alone.
    if (dir !== undefined) setShown(dirOf(dir));
  }

  return (
    <>
      <Segmented options={WORKSHOP_DIRS} value={shown} onChange={setShown} style={styles.dirs} />
      {shown === 'fleet' ? (
        <FleetList />
      ) : (
        <TicketList status={status} booking={booking} isWanted={dir === 'tickets'} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  links: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  link: { flexGrow: 1 },
  dirs: { marginTop: 22 },
});
