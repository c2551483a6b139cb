import { router } from 'expo-router';

export const openClientCard = (id: string) =>
  router.push({ pathname: '/staff-client/[id]', params: { id } });
