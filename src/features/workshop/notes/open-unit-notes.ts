import { openScreen } from '@/ui/navigation/open-screen';

/** `title` stands in the header until the notes have loaded; it may be empty. */
export const openUnitNotes = (id: string, title: string) =>
  openScreen({ pathname: '/staff-unit-notes/[id]', params: { id, title } });
