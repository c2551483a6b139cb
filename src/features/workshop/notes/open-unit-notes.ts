import { router } from 'expo-router';

/** `title` stands in the header until the notes have loaded; it may be empty. */
export const openUnitNotes = (id: string, title: string) =>
  router.push({ pathname: '/staff-unit-notes/[id]', params: { id, title } });
