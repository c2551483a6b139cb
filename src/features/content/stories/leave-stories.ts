/*
 * Keeps the way out, with its `/home` route, the same for player and screen.
 */
import { goBackOr } from '@/ui/navigation/go-back';

export function leaveStories() {
  goBackOr('/home');
}
