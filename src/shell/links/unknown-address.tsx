import { useFocusEffect } from 'expo-router';
import { goBackOr } from '@/ui/navigation/go-back';

/** Goes back where it can: a redirect would mount the signed-in layout a second time. */
function leave() {
  goBackOr('/');
}

export function UnknownAddress() {
  useFocusEffect(leave);
  return null;
}
