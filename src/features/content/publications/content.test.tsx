/*
 * Exercises the shared content store together with the session and the offline cache. Most cases
 * put a look under the cache key 'content', sign a rider in and check which look the store ends up
 * with; the others change the session and check what the store keeps. The store lives as long as
 * the module, so before each case the session goes back to signed out and the cache gets its
 * owner.
 */
import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { beforeEach, expect, it, vi } from 'vitest';
import { offlineCache } from '@/core/cache/cache';
import { OFFLINE_FORMAT } from '@/core/cache/offline-cache';
import { session } from '@/core/session/session';
import { content } from './content';

const LOOK: PublicLook = { ...EMPTY_PUBLIC_LOOK, parkPhone: '3830000000' };
const NEW_LOOK: PublicLook = { ...LOOK, parkPhone: '3831111111' };
const signedOut = { role: null, staffRole: null, staffTitle: null, flow: null } as const;

const isAny = (data: unknown): data is unknown => true;
const look = () => content.store.getState().look;

beforeEach(async () => {
  session.store.setState({ status: 'signedOut', ...signedOut });
  await offlineCache.setOwner('R-1');
});

it('shows a rider the look of the last run, and leaves its age as it is', async () => {
  // Written straight to localStorage so that savedAt can be a known old value: 1000 then tells a
  // mere read from a new save.
  const entry = { v: OFFLINE_FORMAT, owner: 'R-1', savedAt: 1000, data: LOOK };
  localStorage.setItem('tavo.offline.content', JSON.stringify(entry));
  session.store.setState({ status: 'signedIn', role: 'rider' });
  await vi.waitFor(() => expect(look()).toEqual(LOOK));
  expect((await offlineCache.read('content', isAny))?.savedAt).toBe(1000);

  // The server answers with an equal look, so only the age can show that the copy was written
  // again.
  vi.stubGlobal('fetch', async () => Response.json(LOOK));
  await content.loadLook();
  vi.unstubAllGlobals();
  const renewed = await offlineCache.read('content', isAny);
  expect(renewed?.data).toEqual(LOOK);
  expect(renewed?.savedAt).toBeGreaterThan(1000);
});

it('fills in what the look of an earlier version lacks', async () => {
  await offlineCache.save('content', { ...LOOK, bikes: undefined, pickerHidden: undefined });
  session.store.setState({ status: 'signedIn', role: 'rider' });
  await vi.waitFor(() => expect(look()).toEqual(LOOK));
});

it('prefers the look that the server sent meanwhile', async () => {
  await offlineCache.save('content', LOOK);
  session.store.setState({ status: 'signedIn', role: 'rider' });
  content.store.setState({ look: NEW_LOOK });
  // The look is expected to stay as it is, so there is no change to wait for. Awaiting a read of
  // another key gives the restore time to run first.
  await offlineCache.read('orders', isAny);
  expect(look()).toBe(NEW_LOOK);
});

it.each([
  ['without stories', { ...LOOK, stories: null }],
  ['with a phone that is no text', { ...LOOK, parkPhone: 3830000000 }],
])('leaves out a kept look %s', async (_case, data) => {
  await offlineCache.save('content', data);
  session.store.setState({ status: 'signedIn', role: 'rider' });
  await offlineCache.read('orders', isAny);
  // toBe asks for the very same object: a kept look that fails the check is dropped whole, not
  // merged over the empty one.
  expect(look()).toBe(EMPTY_PUBLIC_LOOK);
});

it('forgets the content of a user whose place another one takes', () => {
  const context = vi.spyOn(session, 'captureAuthContext').mockReturnValue(7);
  session.store.setState({ status: 'signedIn', role: 'rider' });
  content.seen('offer-week4', null);
  session.store.setState({ flow: null });
  expect(content.store.getState().seen).toHaveLength(1);

  context.mockReturnValue(8);
  // An update without fields still notifies the subscribers, and that is when the change of
  // context from 7 to 8 is noticed.
  session.store.setState({});
  expect(content.store.getState().seen).toEqual([]);
});

it('keeps the look that the welcome screen loaded while the visitor signs in', () => {
  content.store.setState({ look: LOOK });
  session.store.setState({ flow: null });
  expect(look()).toBe(LOOK);
});
