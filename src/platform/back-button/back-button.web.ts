/*
 * Lets Escape play the back button: one key listener on the document asks the subscribers from
 * newest to oldest until one returns true. It is attached only while there are subscribers, and
 * open modals silence it through a shared counter.
 */
import type { BackButton } from './back-button.types';

const listeners: (() => boolean)[] = [];
let openModals = 0;

function onKeyDown(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || openModals > 0) return;
  // A copy, since a listener may unsubscribe while it runs.
  for (const listener of [...listeners].reverse()) {
    if (listener()) return;
  }
}

/** In a browser the Escape key closes what lies on top. */
export const backButton: BackButton = {
  subscribe(listener) {
    if (listeners.length === 0) document.addEventListener('keydown', onKeyDown);
    listeners.push(listener);
    return () => {
      // If one function was subscribed twice, the newer entry goes first.
      const index = listeners.lastIndexOf(listener);
      if (index >= 0) listeners.splice(index, 1);
      if (listeners.length === 0) document.removeEventListener('keydown', onKeyDown);
    };
  },
  yieldToModal() {
    openModals += 1;
    // To be called once per modal, as each call lowers the count.
    return () => void (openModals -= 1);
  },
  exitApp: () => undefined,
};
