import { goBackOr } from '@/ui/navigation/go-back';
import { SettingsHeader } from '@/ui/screens/settings-shell';

export function ProfileSettingsHeader({ title }: { title: string }) {
  return <SettingsHeader title={title} onBack={() => goBackOr('/profile')} />;
}
