import type { RiderSos } from '@tavo/contract/schemas/sos';
import { ownRecords } from '../../area';

export interface SosCall extends RiderSos {
  riderId: string;
}

/** Newest first. */
export const sosCalls = ownRecords<SosCall[]>(() => []);
