/*
 * Checks that the desk's filter and view follow the route, using a small store in place of the
 * router so that a link and a choice on screen change the same state.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { useDeskView } from './use-desk-view';

const route = createStore<{ status?: string }>(() => ({}));

vi.mock('expo-router', () => ({
  useLocalSearchParams: () => useStore(route),
  router: { setParams: (params: object) => route.setState(params) },
}));

it('follows the same link again and again, and keeps its filter for a link without one', () => {
  const { result } = renderHook(useDeskView);
  const shown = () => `${result.current.view} ${result.current.filter.key}`;
  const follow = (status?: string) => act(() => route.setState({ status }));

  follow('new');
  act(() => result.current.chooseFilter('done'));
  expect(shown()).toBe('orders done');
  follow(undefined);
  expect(shown()).toBe('orders done');
  // The route lost its status one step earlier, so the same word counts as a change again.
  follow('new');
  expect(shown()).toBe('orders new');

  act(() => result.current.chooseView('waiting'));
  // Choosing the waitlist clears the route's status, which is why the next `new` link is noticed.
  expect(shown()).toBe('waiting new');
  follow('new');
  expect(shown()).toBe('orders new');
});
