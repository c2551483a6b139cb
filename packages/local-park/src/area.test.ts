/*
 * Runs two small areas in one park and one of them in another, each writing to a shared diary
 * helper. The diary then shows the order of seeds, due work and forgetting, and that parks don't
 * share records.
 */
import { expect, it } from 'vitest';
import { type Area, ownRecords } from './area';
import { removeAccount } from './records/remove-account';
import { openTestPark, WEDNESDAY_MORNING } from './test-park';

it("runs an area's seeds, due work and forgetting, on records of that park alone", async () => {
  const diary = ownRecords<string[]>(() => []);
  const earlier: Area = { seed: (park) => diary(park).push('earlier') };
  const later: Area = {
    seedAfter: [earlier],
    seed: (park) => diary(park).push('later'),
    dueWork: (park) => diary(park).push(`due at ${park.clock.now() - WEDNESDAY_MORNING}`),
    forget: (park, { phone }) => diary(park).push(`forgot ${phone}`),
  };
  // `later` is listed first, yet its seed must run second because of `seedAfter`.
  const { park, control } = await openTestPark({ areas: [later, earlier] });
  const other = await openTestPark({ areas: [earlier] });

  // The clock is frozen so that the due work reads exactly 5.
  await control('clock', { now: WEDNESDAY_MORNING + 5, frozen: true });
  removeAccount(park, park.accounts.rider('9130000002'));
  expect(diary(park)).toEqual(['earlier', 'later', 'due at 5', 'forgot 9130000002']);
  expect(diary(other.park)).toEqual(['earlier']);
});
