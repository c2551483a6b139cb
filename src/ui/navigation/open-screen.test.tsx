/*
 * Checks which router call or stack action follows from a stack of open screens and a target
 * address. A case writes its stack as strings; openScreens turns them into routes, hands them to
 * the code through followStack and mounts a Draft for each unfinished one. The mocked router and
 * the fake dispatch both write to `done`, which is compared at the end.
 */
import { cleanup, render } from '@testing-library/react';
import type { Href } from 'expo-router';
import { afterEach, expect, it, vi } from 'vitest';

import { followStack, openInstead, openScreen } from './open-screen';
import { ScreenKey, useUnfinished } from './unfinished';

/** What the links did, as "push", "tab" or "pop 2". */
const done = vi.hoisted((): string[] => []);
vi.mock('expo-router', () => {
  const note = (what: string) => () => void done.push(what);
  return {
    router: {
      push: note('push'),
      replace: note('replace'),
      navigate: note('switch tab'),
      dismissTo: note('back to tab'),
    },
  };
});

afterEach(cleanup);
// Emptied in place, because the mock and the fake stack write to this very array.
afterEach(() => void done.splice(0));

const chat = (id: string) => ({ pathname: '/staff-chat/[id]', params: { id } }) as const;
const CHAT_7 = 'staff-chat/[id]?id=7';

/** The later screens lie above; one that ends in "…" holds unfinished work. */
function openScreens(screens: readonly string[]) {
  // "staff-chat/[id]?id=7…" gives the name "staff-chat/[id]" and the params { id: "7" }. The whole
  // string, mark included, is the key, and the Draft below is mounted under the same key, which
  // ties the unfinished work to its route.
  const routes = screens.map((screen) => {
    const [name = '', query] = screen.replace('…', '').split('?');
    return { key: screen, name, params: Object.fromEntries(new URLSearchParams(query)) };
  });
  followStack({
    navigation: {
      getState: () => ({ key: 'stack', routes }),
      dispatch: ({ type, payload }) => done.push(`${type} ${payload.count}`),
    },
  }).state();
  const begun = screens.filter((screen) => screen.endsWith('…'));
  render(
    begun.map((key) => (
      <ScreenKey key={key} value={key}>
        <Draft />
      </ScreenKey>
    )),
  );
}

function Draft() {
  useUnfinished(true);
  return null;
}

// In the second case the title doesn't matter, as the id alone names the record, so the one screen
// above is popped. In the third that screen holds unfinished work, so the chat is pushed a second
// time. In the last the upper "(staff)" counts, and the draft below it is not at risk.
it.each<[string[], Href, string[]]>([
  [['(staff)', `${CHAT_7}…`], chat('7'), []],
  [['(staff)', `${CHAT_7}&title=Anna…`, 'staff-feed'], chat('7'), ['POP 1']],
  [['(staff)', CHAT_7, 'staff-feed', 'staff-look…'], chat('7'), ['push']],
  [['(staff)', CHAT_7], chat('8'), ['push']],
  [['(staff)', 'staff-feed?overdue=rent'], '/staff-feed', ['push']],
  [['(staff)', 'staff-feed'], { pathname: '/staff-feed', params: { overdue: undefined } }, []],
  [['(staff)…'], '/workshop', ['switch tab']],
  [['(staff)…', CHAT_7], '/workshop', ['back to tab']],
  [['(staff)', `${CHAT_7}…`], '/workshop', ['push']],
  [['(staff)', `${CHAT_7}…`, '(staff)', 'staff-feed'], '/workshop', ['back to tab']],
])('over %j, a link to %j does %j', (screens, href, expected) => {
  openScreens(screens);
  openScreen(href);
  expect(done).toEqual(expected);
});

// In the first case the draft is in the target itself, so closing what lies above loses nothing.
// In the third, going back to the tab would close the draft, so only the top screen is replaced.
it.each<[string[], Href, string]>([
  [['(tabs)', 'chat…', 'push'], '/chat', 'POP 1'],
  [['(tabs)', 'chat…', 'push'], '/support-chat', 'replace'],
  [['(tabs)', 'chat…', 'push'], '/wallet', 'replace'],
  [['(tabs)', 'chat', 'push'], '/wallet', 'back to tab'],
])('over %j, a screen that only leads to %j ends in "%s"', (screens, href, expected) => {
  openScreens(screens);
  openInstead(href);
  expect(done).toEqual([expected]);
});
