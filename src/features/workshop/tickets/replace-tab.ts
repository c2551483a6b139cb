import type { TabNavigationState } from 'expo-router';

export type TabParams = Record<string, object | undefined>;
type TabState = TabNavigationState<TabParams>;

/**
 * The state of a tab bar after the tab on screen has given its place to another, in the history
 * too: going back must not return to a tab that only leads on.
 */
export function replaceTab(state: TabState, name: string, params: object): TabState {
  const index = state.routes.findIndex((route) => route.name === name);
  const target = state.routes[index];
  if (!target) return state;
  const left = state.routes[state.index]?.key;
  const { history } = state;
  return {
    ...state,
    index,
    routes: state.routes.map((route) => (route === target ? { ...route, params } : route)),
    history: [
      ...history.filter(({ key }) => key !== left && key !== target.key),
      { type: 'route', key: target.key },
    ],
  };
}
