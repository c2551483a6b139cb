/*
 * Checks which screen a push opens for a role, and that one tap opens one screen however it
 * arrives. The opener under test runs with the real registry, launch memory and routes; only
 * storage, navigation and the acknowledgement are replaced. Passing the same `kept` map to two
 * openers plays two runs of the app on one device.
 */
import type { Role } from '@tavo/contract/schemas/auth';
import type { StaffFeedItem } from '@tavo/contract/schemas/staff-feed';
import { expect, it, vi } from 'vitest';
import { createLaunchMemory } from './launch-push';
import { createPushOpener } from './push-opener';
import { createPushRegistry } from './push-registry';
import { hrefForFeedItem } from './push-routes';

/**
 * Builds an id that passes the UUID check: `pid(1)` ends in 000000000001. The capital A shows that
 * upper case is accepted.
 */
const pid = (n: number) => `0000000A-0000-0000-0000-${String(n).padStart(12, '0')}`;
const to = (pathname: string, params: object) => ({ pathname, params });

/** `kept` is what the device remembers from one run of the app to the next. */
function openerFor(role: Role | null, kept = new Map<string, string>()) {
  const storage = {
    getItem: async (key: string) => kept.get(key) ?? null,
    setItem: async (key: string, value: string) => void kept.set(key, value),
    removeItem: async (key: string) => void kept.delete(key),
  };
  const calls = { openScreen: vi.fn(), openInstead: vi.fn(), ackPush: vi.fn() };
  // A new registry for each opener, so what was opened carries over only through `kept`.
  const registry = createPushRegistry();
  const claimLaunch = createLaunchMemory(storage);
  const opener = createPushOpener({ registry, claimLaunch, role: () => role, ...calls });
  return { ...opener, ...calls };
}

// An undefined href means that no screen opens. Ids that fail the check, such as '../more' with
// its dots and slash or one of 65 characters where 64 is the limit, lead to the list instead.
// 'constructor' is there because a lookup by key in a plain object would find it.
it.each<[Role | null, unknown, unknown]>([
  ['rider', { route: 'notifications' }, '/home'],
  ['rider', { route: 'staff-support', id: '7' }, to('/staff-support/[id]', { id: '7' })],
  ['rider', { route: 'staff-orders', id: '7' }, undefined],
  ['manager', { route: 'wallet' }, undefined],
  ['manager', { route: 'support' }, '/support-chat'],
  ['manager', { route: 'staff-rent-overdue' }, to('/staff-feed', { overdue: 'rent' })],
  ['technician', { route: 'staff-rent-overdue' }, '/staff-feed'],
  ['manager', { route: 'staff-rider', id: 'A-17' }, to('/staff-client/[id]', { id: 'A-17' })],
  ['technician', { route: 'staff-rider', id: '7' }, to('/staff-rider/[id]', { id: '7' })],
  ['owner', { route: 'staff-team', id: 'team' }, to('/staff-team/[room]', { room: 'team' })],
  ['owner', { route: 'staff-team', id: '7' }, to('/staff-chats', { tab: 'team' })],
  ['owner', { route: 'staff-chat', id: '../more' }, '/staff-chats'],
  ['owner', { route: 'staff-chat', id: '7'.repeat(65) }, '/staff-chats'],
  ['owner', { route: 'constructor' }, undefined],
  ['owner', 'chat', undefined],
  [null, { route: 'support' }, undefined],
])('for a %s, %j opens %j', (role, data, href) => {
  const { openFromPush, openScreen } = openerFor(role);
  openFromPush(data);
  // `lastCall` is undefined when `openScreen` was not called, which is what the undefined rows
  // compare with.
  expect(openScreen.mock.lastCall?.[0]).toEqual(href);
});

it('opens a push once among the last fifty, and one without an id every time', () => {
  const { openFromPush, openScreen } = openerFor('rider');
  const tap = (id: string) => openFromPush({ route: 'chat', pid: id });
  // Three of these four open: the first `pid(0)` and both taps with 'no id', which is no UUID and
  // so counts as having none.
  [pid(0), pid(0), 'no id', 'no id'].forEach(tap);
  expect(openScreen).toHaveBeenCalledTimes(3);
  // Fifty new ids open, making 53 calls, and push `pid(0)` out of the memory.
  for (let n = 1; n <= 50; n += 1) tap(pid(n));
  // `pid(1)` is still remembered and stays shut, while `pid(0)` opens again as call 54. The other
  // way round, `pid(0)` would push `pid(1)` out and both would open.
  [pid(1), pid(0)].forEach(tap);
  expect(openScreen).toHaveBeenCalledTimes(54);
});

it('opens a link once, and tells when its own screen has to go', async () => {
  const { openFromLink, openInstead, ackPush } = openerFor('rider');
  // Of a repeated parameter the first value counts, hence '/wallet' below.
  const link = { route: ['wallet', 'chat'], pid: pid(1) };
  expect(await openFromLink(link)).toBe(true);
  expect(await openFromLink(link)).toBe(false);
  // A staff route gives a rider no screen, so the answer is false though this link has no id and
  // was never opened.
  expect(await openFromLink({ route: 'staff-orders' })).toBe(false);
  expect(openInstead).toHaveBeenCalledExactlyOnceWith('/wallet');
  expect(ackPush).toHaveBeenCalledWith({ pid: pid(1) });
});

// The second opener's registry is empty, so only the ids in `kept` can refuse the link. Two links
// are opened first, to show that more than the latest is remembered.
it('opens no link again that Android repeats to an app it has ended', async () => {
  const kept = new Map<string, string>();
  const [link, later] = [1, 2].map((n) => ({ route: 'chat', pid: pid(n) }));
  const first = openerFor('rider', kept);
  for (const params of [link, later]) await first.openFromLink(params ?? {});
  const recreated = openerFor('rider', kept);
  expect(await recreated.openFromLink(link ?? {})).toBe(false);
  expect(recreated.openInstead).not.toHaveBeenCalled();
});

it.each(['openFromPush', 'openFromLaunch'] as const)(
  'opens one screen for a tap that comes by %s and as a link',
  async (other) => {
    const data = { route: 'chat', pid: pid(1) };
    const linkFirst = openerFor('rider');
    // The calls start in this order, and the link takes the id before its first await, so the
    // other one finds it taken.
    await Promise.all([linkFirst.openFromLink(data), linkFirst[other](data)]);
    expect(linkFirst.openInstead).toHaveBeenCalledOnce();
    expect(linkFirst.openScreen).not.toHaveBeenCalled();

    const linkLast = openerFor('rider');
    // Not awaited yet: the link has to come while a launch may still be waiting for storage.
    const opened = linkLast[other](data);
    expect(await linkLast.openFromLink(data)).toBe(false);
    await opened;
    expect(linkLast.openScreen).toHaveBeenCalledOnce();
    expect(linkLast.openInstead).not.toHaveBeenCalled();
  },
);

// The same rider ref leads to the chat for a message and to the rider's card otherwise. An item
// without a ref has a screen only when it is about maintenance.
it.each<[Pick<StaffFeedItem, 'kind' | 'ref'>, unknown]>([
  [{ kind: 'maintenance_due', ref: null }, '/workshop'],
  [{ kind: 'rider_new', ref: null }, null],
  [{ kind: 'rider_new', ref: { kind: 'rider', id: '7' } }, to('/staff-rider/[id]', { id: '7' })],
  [{ kind: 'chat_message', ref: { kind: 'rider', id: '7' } }, to('/staff-chat/[id]', { id: '7' })],
])("leads from a technician's feed item %j to %j", (item, href) => {
  expect(hrefForFeedItem(item, 'technician')).toEqual(href);
});
