/*
 * Opens the page of one part, given by its id.
 */
import { openScreen } from '@/ui/navigation/open-screen';

export const openPart = (id: string) =>
  openScreen({ pathname: '/staff-part/[id]', params: { id } });
