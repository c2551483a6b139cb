import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import { fmtStamp } from '@tavo/domain/calendar';
import { ru } from '@/i18n';

/** "05.03 09:07", by the device's clock. */
export const panelStamp = (ms: number) => fmtStamp(new Date(ms));

/** When an entry of the audit was made, and by whom. */
export function auditMeta({ at, adminTitle, details }: AuditEntry): string {
  const via = details?.via === 'telegram' ? ru.staffSettings2.viaTelegram : null;
  return [panelStamp(at), ru.roles[adminTitle], via].filter(Boolean).join(' · ');
}
