import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import { fmtStamp } from '@tavo/domain/calendar';
import { joinFacts } from '@tavo/domain/text';
import { ru } from '@/i18n';

/** An action that this version doesn't know still shows, under its own name. */
export function auditText({ action }: Pick<AuditEntry, 'action'>): string {
  return ru.workshopAudit[action] ?? ru.audit[action] ?? action;
}

/** When an entry was made, by whom, and through what if not through the app. */
export function auditMeta({ at, adminTitle, details }: AuditEntry): string {
  return joinFacts(
    fmtStamp(new Date(at)),
    ru.roles[adminTitle],
    details?.via === 'telegram' && ru.staffSettings2.viaTelegram,
  );
}
