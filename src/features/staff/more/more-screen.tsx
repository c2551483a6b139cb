/*
 * Assembles the staff "more" tab from blocks that appear according to role and permissions, with
 * support and the account card open to all staff who reach it. Technicians can get workshop hours
 * and repair figures, and holders of viewSummary get the summary. The summary and the fleet sheet
 * share one piece of state kept here: the summary picks a view and the sheet shows, changes or
 * clears it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { SupportEntry } from '@/features/chat/support/support-entry';
import { StatTiles } from '@/features/workshop/units/stat-tiles';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { openScreen } from '@/ui/navigation/open-screen';
import { BelowTheFold } from '@/ui/screens/below-the-fold';
import { AuditBlock } from '../audit/audit-block';
import { FleetSheet } from '../fleet/fleet-sheet';
import type { FleetView } from '../fleet/fleet-views';
import { StaffScreen } from '../frame/staff-frame';
import { useStaffBackExit } from '../frame/use-staff-back-exit';
import { usePanel, usePermissions } from '../panel/panel';
import { SummaryBlock } from '../summary/summary-block';
import { AccountCard } from './components/account-card';
import { SectionButtons } from './components/section-buttons';

/** Whatever has no tab of its own. */
export function MoreScreen() {
  const me = usePanel((state) => state.me);
  const can = usePermissions();
  // Null means the fleet sheet has nothing to show; onClose puts it back to null.
  const [fleetView, setFleetView] = useState<FleetView | null>(null);
  useStaffBackExit('more');
  // This exit has to stay below the hooks, since React needs the same hooks in the same order on
  // every render, with or without a loaded profile.
  if (me === null) return null;

  const isTechnician = me.role === 'technician';
  // Used only when the role is not technician; a technician sees the workshop title even with
  // viewSummary granted.
  const officeTitle = can('viewSummary') ? ru.staff.summaryTitle : ru.staff.tabMore;
  return (
    <StaffScreen title={isTechnician ? ru.workshop220.statsTitle : officeTitle}>
      <View style={styles.body}>
        {isTechnician && can('editWorkshopHours') && (
          <PanelButton
            title={ru.hours208.section}
            onPress={() => openScreen('/staff-workshop-hours')}
          />
        )}
        {isTechnician && can('logRepairs') && <WorkshopFigures />}
        <SectionButtons />
        {can('viewSummary') && <SummaryBlock onFleet={setFleetView} />}
        <BelowTheFold>
          {can('viewAudit') && <AuditBlock />}
          <SupportEntry />
          <AccountCard me={me} />
        </BelowTheFold>
      </View>
      <FleetSheet view={fleetView} onView={setFleetView} onClose={() => setFleetView(null)} />
    </StaffScreen>
  );
}

/**
 * A component of its own because a hook cannot be called conditionally: the workshop tick is
 * listened to only while these figures are mounted, and its updates redraw them without the rest
 * of the screen.
 */
function WorkshopFigures() {
  return <StatTiles tick={useLiveTick('workshop.updated')} />;
}

const styles = StyleSheet.create({ body: { gap: 12 } });
