/*
 * Wraps the shared parts list in a screen of its own with a header, and sends anyone without the
 * right to view parts to the "more" page before the list is mounted.
 */
import { Redirect } from 'expo-router';
import { useCan } from '@/features/staff/panel/panel';
import { SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { AppScreen } from '@/ui/screens/screens';
import { PartsList } from './components/parts-list';

/** The parts for those who have no tab for them. */
export function StaffPartsScreen() {
  if (!useCan('viewParts')) return <Redirect href="/more" />;
  return (
    <AppScreen header={<SettingsHeader title={ru.parts224.title} />}>
      <PartsList />
    </AppScreen>
  );
}
