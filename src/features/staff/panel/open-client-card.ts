/*
 * Opens a client's card; the id fills the route's `[id]` segment.
 */
import { openScreen } from '@/ui/navigation/open-screen';

export const openClientCard = (id: string) =>
  openScreen({ pathname: '/staff-client/[id]', params: { id } });
