import { type Href, router } from 'expo-router';

import { isShownBy, isTab, type ScreenRoute } from './screen-address';
import { hasUnfinishedWork } from './unfinished';

interface ScreenStack {
  getState(): { key: string; routes: readonly ScreenRoute[] };
  dispatch(action: { type: 'POP'; payload: { count: number }; target: string }): void;
}

/** The signed-in screens as they lie over one another; null until they do. */
let stack: ScreenStack | null = null;

/** The `screenListeners` of that stack. */
export const followStack = ({ navigation }: { navigation: ScreenStack }) => ({
  state() {
    stack = navigation;
  },
});

/**
 * Opens a screen from wherever the user is. One that is open already is shown again, and those
 * above it close; only over unfinished work does it come anew.
 */
export function openScreen(href: Href): void {
  const above = screensAbove(href);
  if (above === null || hasUnfinishedWork(above)) router.push(href);
  else if (!isTab(href)) closeTop(above.length);
  else if (above.length > 0) showTab(href);
  else router.navigate(href);
}

/** The same from a screen that only leads on: it closes in any case. */
export function openInstead(href: Href): void {
  const above = screensAbove(href);
  if (hasUnfinishedWork(above ?? [])) router.replace(href);
  else if (isTab(href)) showTab(href);
  else if (above === null) router.replace(href);
  else closeTop(above.length);
}

/** Null when the screen isn't open. */
function screensAbove(href: Href): readonly ScreenRoute[] | null {
  const routes = stack?.getState().routes ?? [];
  const index = routes.findLastIndex((route) => isShownBy(route, href));
  return index < 0 ? null : routes.slice(index + 1);
}

function closeTop(count: number) {
  if (stack === null || count === 0) return;
  stack.dispatch({ type: 'POP', payload: { count }, target: stack.getState().key });
}

function showTab(href: Href) {
  // At a start the tabs aren't drawn yet: the anchor keeps home as the way back.
  router.dismissTo(href, { withAnchor: true });
}
