/*
 * Shows the parts list as a staff tab, or redirects to /more those who lack the viewParts right.
 */
import { Redirect } from 'expo-router';
import { StaffScreen } from '@/features/staff/frame/staff-frame';
import { useStaffBackExit } from '@/features/staff/frame/use-staff-back-exit';
import { useCan } from '@/features/staff/panel/panel';
import { ru } from '@/i18n';
import { PartsList } from './components/parts-list';

export function PartsTab() {
  // Called before the redirect's early return, as hooks must run on each render.
  useStaffBackExit('parts');
  if (!useCan('viewParts')) return <Redirect href="/more" />;
  return (
    <StaffScreen title={ru.parts224.title}>
      <PartsList />
    </StaffScreen>
  );
}
