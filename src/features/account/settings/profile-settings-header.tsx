/*
 * Draws the settings header, whose back button is given the profile tab as its fallback.
 */
import { goBackOr } from '@/ui/navigation/go-back';
import { PageHeader } from '@/ui/screens/page-header';

export function ProfileSettingsHeader({ title }: { title: string }) {
  return <PageHeader title={title} onBack={() => goBackOr('/profile')} />;
}
