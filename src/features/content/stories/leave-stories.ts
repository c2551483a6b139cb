import { router } from 'expo-router';

export function leaveStories() {
  if (router.canGoBack()) router.back();
  else router.replace('/home');
}
