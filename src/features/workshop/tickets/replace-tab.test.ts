/*
 * Runs replaceTab on a plain four-tab state and checks the focused route, its params and the
 * history that is left.
 */
import { expect, it } from 'vitest';
import { replaceTab } from './replace-tab';

it('leaves no way back to the tab that led on', () => {
  const names = ['orders', 'tickets', 'workshop', 'more'];
  const visit = (key: string) => ({ type: 'route' as const, key });
  const state = {
    type: 'tab' as const,
    key: 'tabs',
    stale: false as const,
    routeNames: names,
    routes: names.map((name) => ({ name, key: name })),
    preloadedRouteKeys: [],
    index: 1,
    history: ['workshop', 'orders', 'more', 'tickets'].map(visit),
  };
  const next = replaceTab(state, 'workshop', { dir: 'tickets' });
  expect(next.routes[next.index]).toEqual({
    name: 'workshop',
    key: 'workshop',
    params: { dir: 'tickets' },
  });
  // Index 1 is 'tickets', so its entry is dropped; 'workshop' loses its old first place and comes
  // last, as the tab now shown.
  expect(next.history).toEqual(['orders', 'more', 'workshop'].map(visit));
});
