import { ClientHeader } from '@/features/rent/header/client-header';
import { SignOutScreen } from './sign-out-page';

export function ProfileTab() {
  return <SignOutScreen header={<ClientHeader />} />;
}
