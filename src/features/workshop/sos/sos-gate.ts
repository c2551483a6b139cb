import type { Me } from '@tavo/contract/schemas/me';
import { ru } from '@/i18n';

export type SosGate = { open: true } | { open: false; hint: string };

type Rider = Pick<Me, 'bikeId' | 'bikeTitle' | 'rentEndsAt'>;

export function bikeIssued({ bikeId, bikeTitle, rentEndsAt }: Rider): boolean {
  return bikeId !== null || bikeTitle !== null || rentEndsAt !== null;
}

export function sosGate(me: Rider | null): SosGate {
  return me && bikeIssued(me) ? { open: true } : { open: false, hint: ru.clientFix5.sosNeedsBike };
}
