/*
 * Tests the shared profile together with the real session store and offline cache: what is
 * restored at sign-in, what is wiped at sign-out, which consents are sent and how often a return
 * to the app renews. Signing in and out is done by setting the session state, which sets off the
 * listeners that the profile module registered when it was imported.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { beforeEach, expect, it, vi } from 'vitest';
import { offlineCache } from '@/core/cache/cache';
import { session } from '@/core/session/session';
import { acceptConsentUpdate, profile, refreshProfileOnResume } from './profile';

const consent = { at: 1, version: '2026-11-08' };
const ME: Me = {
  clientSince: 1,
  rentEndsAt: null,
  bikeTitle: null,
  phone: '9130000002',
  name: 'Иванов Пётр',
  email: null,
  riderCode: 'R-1',
  verified: true,
  rentStartedAt: null,
  renewals: 0,
  bikeId: null,
  battery: false,
  maintenanceDone: 0,
  consents: { pdn: consent, offer: consent, ads: null },
};

const signedOut = { role: null, staffRole: null, staffTitle: null, flow: null } as const;

// The session and the profile are module singletons, so one test's rider would otherwise still be
// signed in for the next.
beforeEach(() => {
  session.store.setState({ status: 'signedOut', ...signedOut });
});

/**
 * The owner is set before the entry is saved, the same order as when a fresh profile arrives from
 * the server.
 */
async function keep(data: unknown) {
  await offlineCache.setOwner('R-1');
  await offlineCache.save('profile', data);
}

it('shows a rider the profile of the last run, and forgets it at sign-out', async () => {
  await keep(ME);
  session.store.setState({ status: 'signedIn', role: 'rider' });
  await vi.waitFor(() => expect(profile.store.getState().me).toEqual(ME));

  // The store must be empty right after this call, without waiting; the guard below accepts
  // anything, so null can only mean that the entry is gone.
  session.store.setState({ status: 'signedOut', ...signedOut });
  expect(profile.store.getState().status).toBe('idle');
  expect(await offlineCache.read('profile', (data): data is Me => true)).toBeNull();
});

it.each([
  ['of another shape', 'rider', { ...ME, consents: null }],
  ['with a missing name', 'rider', { ...ME, name: undefined }],
  ['while staff sign in', 'manager', ME],
] as const)('leaves out a kept profile %s', async (_case, role, data) => {
  await keep(data);
  session.store.setState({ status: 'signedIn', role });
  // Waiting for another cache read gives a wrongly started restore time to reach the store;
  // checked at once, null would prove little.
  await offlineCache.read('orders', (entry): entry is unknown => true);
  expect(profile.store.getState().me).toBeNull();
});

// Without the tick the advertising fields must be absent from the patch, not sent as false.
it('renews the advertising consent only when the rider ticked it', async () => {
  const update = vi.spyOn(profile, 'update').mockResolvedValue();
  await acceptConsentUpdate(false);
  await acceptConsentUpdate(true);
  expect(update.mock.calls).toEqual([
    [{ pdnVersion: '2026-11-08' }],
    [{ pdnVersion: '2026-11-08', consentAds: true, adsVersion: '2026-10-25' }],
  ]);
});

it('comes anew with each later return, also after the clock was put back', () => {
  vi.useFakeTimers();
  const refresh = vi.spyOn(profile, 'refresh').mockResolvedValue();
  session.store.setState({ status: 'signedIn', role: 'rider' });
  // The first return renews because nothing has been renewed yet, and 10 s later is too soon.
  // Another 30 s makes 40 s since the renewal, which is enough. With the clock then set back an
  // hour, the elapsed time must not hold the next renewal up.
  const renewals = [0, 10_000, 30_000, -3_600_000].map((clockMoved) => {
    vi.setSystemTime(Date.now() + clockMoved);
    refreshProfileOnResume();
    return refresh.mock.calls.length;
  });
  vi.useRealTimers();
  expect(renewals).toEqual([1, 1, 2, 3]);
});
