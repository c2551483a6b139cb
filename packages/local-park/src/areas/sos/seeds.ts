/*
 * Fills a park with sample SOS calls of different ages. Each goes through addCall and moveCall
 * under a clock set back in time, so its timestamps, notices and audit entries come about as they
 * do for a real call. The riders must be there already, since the calls are handed out to them by
 * index.
 */
import type { NewSosRequest, SosStatus } from '@tavo/contract/schemas/sos';
import { DAY_MS, MINUTE_MS } from '@tavo/domain/park-time';
import { seedRider } from '../../cast/histories';
import { TECHNICIAN } from '../../cast/staff';
import type { Park } from '../../park';
import type { Rider } from '../../records/accounts';
import { profileOf } from '../../records/profile';
import { removeAccount } from '../../records/remove-account';
import { found } from '../../server/refusal';
import { addCall, moveCall } from './records';

const STEP_MS = 4 * MINUTE_MS;

const at = (lat: number, lon: number, accuracyM: number | null): NewSosRequest => ({
  geoStatus: 'granted',
  lat,
  lon,
  accuracyM,
});

/** A call in each state but `new`: the staff's badge starts at zero. */
export function seedCalls(park: Park) {
  const technician = park.accounts.staff(TECHNICIAN);
  // The order of riders() decides who gets which call. Four riders must match, as indexes 0 to 3
  // are used below.
  const onBikes = park.accounts
    .riders()
    .filter((rider) => rider.phone.startsWith('923') && profileOf(park, rider).bikeId !== null);
  const rider = (index: number) => found(onBikes[index]);

  function seedCall(caller: Rider, agoMs: number, place: NewSosRequest, steps: SosStatus[]) {
    const calledAt = park.clock.now() - agoMs;
    const call = park.clock.asOf(calledAt, () => addCall(park, caller, place));
    steps.forEach((status, index) => {
      // Steps lie four minutes apart: a call raised 35 minutes ago is accepted 31 minutes ago and
      // on its way 27 minutes ago. A call 12 minutes old has room for three steps at most before
      // one would fall in the future.
      const movedAt = calledAt + (index + 1) * STEP_MS;
      park.clock.asOf(movedAt, () => moveCall(park, technician, call, status));
    });
  }

  seedCall(rider(0), 12 * MINUTE_MS, { geoStatus: 'timeout' }, ['accepted']);
  seedCall(rider(1), 35 * MINUTE_MS, at(54.989347, 82.904632, 18), ['accepted', 'on_way']);
  seedCall(rider(2), DAY_MS, at(55.041512, 82.934871, null), ['accepted', 'on_way', 'resolved']);
  seedCall(rider(3), 2 * DAY_MS, { geoStatus: 'unsupported' }, ['false_alarm']);

  const gone = seedRider(park, '9130000210', 'Рябов Глеб', { since: 60 });
  // Deleted first, or the call would go too: the contract allows one without its rider.
  removeAccount(park, gone);
  // The object outlives the removed account, and addCall needs nothing from it but the id.
  seedCall(gone, 20 * DAY_MS, at(55.008353, 82.935733, 40), ['accepted', 'resolved']);
}
