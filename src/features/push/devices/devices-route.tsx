import { useAuthContext } from '@/core/session/session';
import { LoadingScreen } from '@/ui/screens/screens';
import { DeviceList } from './components/device-list';

export function DevicesRoute() {
  const context = useAuthContext();
  // There is none while a sign-out is under way, which can take long.
  return context === null ? <LoadingScreen /> : <DeviceList key={context} context={context} />;
}
