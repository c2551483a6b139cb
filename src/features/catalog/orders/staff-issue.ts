import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';

export interface IssueBlock {
  /** `crmReturn`: it is too late to take the issue back, the return goes through the CRM. */
  kind: 'issueCancelled' | 'riderCancelled' | 'canCancel' | 'crmReturn';
}

/** What the staff's order card says about the issue of the bike. */
export function staffIssueBlock(
  order: Pick<StaffOrder, 'status' | 'cancelKind' | 'canCancelIssue' | 'issuedAt'>,
): IssueBlock | null {
  if (order.status === 'cancelled') {
    if (order.cancelKind === 'issue') return { kind: 'issueCancelled' };
    if (order.cancelKind === 'rider') return { kind: 'riderCancelled' };
  }
  if (order.status !== 'done') return null;
  if (order.canCancelIssue === true) return { kind: 'canCancel' };
  return typeof order.issuedAt === 'number' ? { kind: 'crmReturn' } : null;
}

export function issueCancelFailure(error: unknown): string {
  if (error instanceof ApiError) {
    const { status, code, fields } = error;
    if (status === 409 && code === 'issue_window_closed') return ru.orders226.failWindow;
    if (status === 400 && fields.some(({ field }) => field === 'reason')) {
      return ru.orders226.needReason;
    }
  }
  return messageFor(error);
}
