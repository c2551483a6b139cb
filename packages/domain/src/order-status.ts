/*
 * Holds the rules for moving an order from one status to another, and what follows from a status
 * for the rider. applyOrderStatus stores nothing: it returns either the next status with its
 * cancellation details or the reason for refusing, and the caller acts on that. canCancelIssue
 * shares the window check with it, so both agree on when an issued order can still be cancelled.
 */
import { isOrderStatus, ORDER_LIMITS, type OrderStatus } from './orders';
import { DAY_MS } from './park-time';

/** How long after the issue an issued order may still be cancelled. */
export const ISSUE_CANCEL_WINDOW_MS = DAY_MS;
export const RIDER_CANCEL_REASON = 'Клиент отменил бронь';

/**
 * done → cancelled is listed, but applyOrderStatus also wants issue data for it. Nothing leads out
 * of cancelled.
 */
const MOVES: Readonly<Record<OrderStatus, readonly OrderStatus[]>> = {
  new: ['in_progress', 'cancelled'],
  in_progress: ['done', 'cancelled'],
  done: ['cancelled'],
  cancelled: [],
};

interface Issue {
  issuedAt?: number | null;
  now: number;
}
type StatusMove =
  | { ok: true; next: OrderStatus; cancelReason: string | null; cancelKind?: 'issue' }
  | { ok: false; reason: 'invalid_transition' | 'invalid_reason' | 'issue_window_closed' };

/** `issue` tells when the bike was handed out; only then can an issued order be cancelled. */
export function applyOrderStatus(
  current: unknown,
  next: unknown,
  reason?: unknown,
  issue?: Issue | null,
): StatusMove {
  // Both values are unknown, so they are checked before MOVES is indexed; an unrecognised status
  // would otherwise throw on includes.
  if (!isOrderStatus(current) || !isOrderStatus(next) || !MOVES[current].includes(next)) {
    return { ok: false, reason: 'invalid_transition' };
  }
  if (next !== 'cancelled') return { ok: true, next, cancelReason: null };

  const isIssueCancel = current === 'done';
  if (isIssueCancel) {
    if (!issue) return { ok: false, reason: 'invalid_transition' };
    // Stands before the reason check so that a late cancellation reports the closed window even
    // when the reason is blank.
    if (!isWithinIssueWindow(issue)) return { ok: false, reason: 'issue_window_closed' };
  }
  // Trimmed first, so the limit applies to the text that is returned. Anything but a string
  // becomes empty and is refused.
  const cancelReason = typeof reason === 'string' ? reason.trim() : '';
  if (cancelReason === '' || cancelReason.length > ORDER_LIMITS.cancelReasonMax) {
    return { ok: false, reason: 'invalid_reason' };
  }
  return { ok: true, next, cancelReason, ...(isIssueCancel && { cancelKind: 'issue' }) };
}

function isWithinIssueWindow({ issuedAt, now }: Issue): boolean {
  // A null or missing issue time counts as outside the window. Exactly 24 hours after the issue is
  // still inside.
  if (!Number.isFinite(now) || !Number.isInteger(issuedAt)) return false;
  return now - Number(issuedAt) <= ISSUE_CANCEL_WINDOW_MS;
}

export function canCancelIssue(
  order: { status: OrderStatus; issuedAt?: number | null },
  now: number,
): boolean {
  return order.status === 'done' && isWithinIssueWindow({ issuedAt: order.issuedAt, now });
}

export function riderOrderActions(status: unknown) {
  const isOpen = status === 'new' || status === 'in_progress';
  return { edit: status === 'new', cancel: isOpen, call: isOpen };
}

/** What the rider is told about a new status; nothing about a cancellation of their own. */
export function orderNotification(
  status: unknown,
  cancelKind?: 'issue' | 'rider' | null,
): { title: string; text: string } | null {
  if (status === 'in_progress') {
    return { title: 'Заявка в работе', text: 'Менеджер взял заявку и скоро свяжется.' };
  }
  if (status === 'done') {
    return { title: 'Аренда оформлена', text: 'Байк ваш, хороших поездок!' };
  }
  // Unknown statuses and 'new' end here as well, with nothing to tell.
  if (status !== 'cancelled' || cancelKind === 'rider') return null;
  if (cancelKind === 'issue') {
    return {
      title: 'Выдача отменена',
      text: 'Выдачу байка по брони отменили. Если остались вопросы — позвоните в парк или напишите в чат.',
    };
  }
  return {
    title: 'Заявка отменена',
    text: 'Заявку на аренду отменили. Если байк ещё нужен — оставьте новую заявку, и менеджер свяжется с вами.',
  };
}
