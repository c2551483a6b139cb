import { session } from '@/core/session/session';
import { goBackOr } from '@/ui/navigation/go-back';

/** Back, or to the tab that holds the desk's entry. */
export function supportBack(): void {
  goBackOr(session.store.getState().role === 'rider' ? '/profile' : '/more');
}
