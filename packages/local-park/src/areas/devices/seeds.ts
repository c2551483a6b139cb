/*
 * Fills one rider's sign-in history by moving the clock back for each opening and closing, so that
 * the sessions get their past times from the ordinary code.
 */
import type { DeviceMetadata } from '@tavo/contract/schemas/auth';
import { daysAgo } from '../../cast/histories';
import type { Park } from '../../park';
import { found } from '../../server/refusal';

const CLOSED_COUNT = 21;

/** More sign-ins than one page holds, of every kind that the list tells apart. */
export function seedSignIns(park: Park) {
  const { sessions, clock } = park;
  const rider = park.accounts.rider('9130000002');

  function signIn(days: number, device: DeviceMetadata, closedAfterDays?: number) {
    const session = clock.asOf(daysAgo(park, days), () =>
      found(sessions.byAccess(sessions.signIn(rider).accessToken)),
    );
    sessions.describe(session, device);
    if (closedAfterDays !== undefined) {
      // Closing is counted from the opening: 119 days ago with 10 days of use closes 109 days ago.
      clock.asOf(daysAgo(park, days - closedAfterDays), () => sessions.close(session));
    }
    return session;
  }

  signIn(119, {}, 10).isLoginKnown = false;
  signIn(100, { platform: 'ios_web', browser: 'safari' });
  // Counts down from the oldest: 21 gives 86 days ago, closed 83 days ago, and 1 gives 6, closed 3
  // days ago.
  for (let count = CLOSED_COUNT; count > 0; count -= 1) {
    signIn(4 * count + 2, { platform: 'android' }, 3);
  }
  signIn(2, { platform: 'web', browser: 'chrome' });
}
