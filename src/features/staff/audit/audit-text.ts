import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import { ru } from '@/i18n';

/** An action that this version doesn't know still shows, under its own name. */
export function auditText({ action }: Pick<AuditEntry, 'action'>): string {
  return ru.workshopAudit[action] ?? ru.audit[action] ?? action;
}
