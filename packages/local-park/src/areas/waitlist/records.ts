import type { WaitlistItem } from '@tavo/contract/schemas/waitlist';
import { ownRecords } from '../../area';

export interface Wait extends WaitlistItem {
  riderId: string;
}

export const waits = ownRecords<Wait[]>(() => []);
