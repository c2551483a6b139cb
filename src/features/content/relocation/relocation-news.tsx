/*
 * Opens the news of a move by itself for whoever is signed in. A new auth context loads the
 * content, the first relocation still pending is shown, and closing it asks the store to dismiss
 * it.
 */
import { useEffect } from 'react';
import { session, useSession } from '@/core/session/session';
import { ru } from '@/i18n';
import { showToast } from '@/ui/sheets/toast-store';
import { content, useContent } from '../publications/content';
import { RelocationNewsView } from './relocation-news-view';
import { pendingRelocation } from './relocation-rules';

/** Tells everybody who is signed in, once, that the park moves. */
export function RelocationNews() {
  const authContext = useSession(() => session.captureAuthContext());
  const item = useContent(({ items, seen }) => pendingRelocation(items, seen));

  useEffect(() => {
    if (authContext !== null) void content.load();
  }, [authContext]);

  if (authContext === null || item === null) return null;
  const dismiss = async () => {
    const isSaved = await content.dismissRelocation(item.id);
    // The answer may come after the user has changed, and the new one shouldn't be told of a
    // failure that isn't theirs.
    if (!isSaved && session.isAuthContextCurrent(authContext)) {
      showToast(ru.relocation.dismissFailed, 'error');
    }
  };
  // The key gives another pending item a fresh view, so its confetti falls anew.
  return <RelocationNewsView key={item.id} unasked item={item} onClose={() => void dismiss()} />;
}
