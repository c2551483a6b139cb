import { router } from 'expo-router';

export const openPart = (id: string) =>
  router.push({ pathname: '/staff-part/[id]', params: { id } });
