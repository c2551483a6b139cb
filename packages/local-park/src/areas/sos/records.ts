import type { RiderSos } from '@tavo/contract/schemas/sos';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import type { Account } from '../../records/accounts';
import { toStaff } from '../../telling/events';

export interface SosCall extends RiderSos {
  riderId: string;
}

/** Newest first. */
export const sosCalls = ownRecords<SosCall[]>(() => []);

export function forgetCalls(park: Park, { id }: Account) {
  const calls = sosCalls(park);
  for (const call of calls.filter(({ riderId }) => riderId === id)) {
    calls.splice(calls.indexOf(call), 1);
    park.events.send(toStaff, 'sos.updated', { id: call.id });
  }
}
