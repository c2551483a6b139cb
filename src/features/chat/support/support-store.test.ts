/*
 * Runs the support store against a fake request function, so the tests decide when and in what
 * order the answers come. The first test covers late status answers, the second which events
 * reload which chat pages. Status calls hang until a test answers them by number, while the other
 * calls answer at once and leave a trace in `pages` if their path has a query.
 */
import type { SupportMe } from '@tavo/contract/schemas/support';
import { expect, it } from 'vitest';
import type { Request } from '@/core/http/api-client';
import { createSupportApi } from './support-api';
import { createSupport } from './support-store';

const STATUS = { online: true, away: false, nextOnlineAt: null };
const ME: SupportMe = { ...STATUS, agent: true, unread: 0, agentUnread: 0 };
/**
 * A timer fires after the promise callbacks already queued, so the store has taken an answer in
 * before the test reads it.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/** The test answers the calls of `/support/me` when it likes. */
function setUp() {
  // One resolver for each status call, in the order of asking: index 0 belongs to the first load,
  // even if it is answered last.
  const answers: ((me: SupportMe) => void)[] = [];
  const pages: string[] = [];
  const request = async (path: string) => {
    if (path === '/support/me') return new Promise((answer) => answers.push(answer));
    if (path === '/support/away') return { ...STATUS, online: false, away: true };
    if (path.includes('?')) pages.push(path.replace(/\?.*/, ''));
    return { items: [], nextCursor: null, author: null };
  };
  const api = createSupportApi(request as Request);
  const support = createSupport({ api, authorized: (call) => call('token') });
  async function answer(index: number, me: Partial<SupportMe>) {
    answers[index]!({ ...ME, ...me });
    await settled();
    return support.store.getState().me;
  }
  return { ...support, answer, pages };
}

// Load 1 lands first, so the later answer to load 0 with its unread 1 is dropped. The switch drops
// load 2, which would have turned `away` back to false, and the reset drops load 3, so no status
// returns after it.
it('an older status that comes last brings back neither the count nor the switch', async () => {
  const { loadSupportMe, setSupportAway, reset, answer } = setUp();
  for (let load = 0; load < 3; load++) void loadSupportMe();
  await answer(1, { unread: 0 });
  expect(await answer(0, { unread: 1 })).toMatchObject({ unread: 0 });

  await setSupportAway(true);
  expect(await answer(2, { away: false })).toMatchObject({ away: true, agent: true });

  void loadSupportMe();
  reset();
  expect(await answer(3, {})).toBeNull();
});

// The columns are the event, its thread, the pages it reloads and the ticks it leaves. `ready`
// counts as both kinds of support event, and a thread other than the open `held` reloads the
// user's own page alone.
it.each([
  ['support.changed', null, [], { faqTick: 1, supportTick: 0 }],
  ['support.updated', 'other', ['/support/thread'], { faqTick: 0, supportTick: 1 }],
  ['support.updated', 'held', ['/support/thread', '/support/threads/held'], { supportTick: 1 }],
  ['ready', null, ['/support/thread', '/support/threads/held'], { faqTick: 1, supportTick: 1 }],
  ['chat.updated', 'held', [], { faqTick: 0, supportTick: 0 }],
])('%s about %s reloads %j, and its ticks outlast a sign-out', async (type, id, loads, ticks) => {
  const { supportChat, agentChat, onSupportEvent, reset, store, pages } = setUp();
  await Promise.all([supportChat.open(), agentChat.open('held')]);
  // Opening the chats has loaded pages too. Emptying the same array in place leaves just those the
  // event asks for.
  pages.length = 0;
  onSupportEvent(type, id);
  await settled();
  expect(pages).toEqual(loads);
  reset();
  expect(store.getState()).toMatchObject(ticks);
});
