import { router, useFocusEffect } from 'expo-router';

/** Goes back where it can: a redirect would mount the signed-in layout a second time. */
function leave() {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}

export function UnknownAddress() {
  useFocusEffect(leave);
  return null;
}
