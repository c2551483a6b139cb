import type { Me } from '@tavo/contract/schemas/me';
import { ru } from '@/i18n';

export type SosGate = { open: true } | { open: false; hint: string };

type Rider = Pick<Me, 'bikeId' | 'bikeTitle' | 'rentEndsAt'>;

export function bikeIssued({ bikeId, bikeTitle, rentEndsAt }: Rider): boolean {
  return bikeId !== null || bikeTitle !== null || rentEndsAt !== null;
}

/** A profile that an earlier run kept can't close it: the bike may have been issued since. */
export function sosGate(me: Rider | null, isKept = false): SosGate {
  const isOpen = me !== null && (isKept || bikeIssued(me));
  return isOpen ? { open: true } : { open: false, hint: ru.clientFix5.sosNeedsBike };
}
