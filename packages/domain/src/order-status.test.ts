/*
 * Checks which status moves are accepted, what a cancellation needs, how long an issued order can
 * still be cancelled, and what riders may do and are told. Times are plain millisecond numbers
 * handed in by the tests, so no clock has to be faked.
 */
import { describe, expect, it } from 'vitest';
import { ORDER_STATUSES } from './orders';
import {
  applyOrderStatus,
  canCancelIssue,
  ISSUE_CANCEL_WINDOW_MS,
  orderNotification,
  riderOrderActions,
} from './order-status';

it('allows only the moves that lead forward', () => {
  // Tries all sixteen pairs of statuses. done → cancelled is absent from the result because no
  // issue data is passed here.
  const moves = ORDER_STATUSES.flatMap((from) =>
    ORDER_STATUSES.filter((to) => applyOrderStatus(from, to, 'передумал').ok).map(
      (to) => `${from} → ${to}`,
    ),
  );
  expect(moves).toEqual([
    'new → in_progress',
    'new → cancelled',
    'in_progress → done',
    'in_progress → cancelled',
  ]);
  // A status outside the known list is refused rather than throwing.
  expect(applyOrderStatus('lost', 'cancelled', 'передумал').ok).toBe(false);
});

it('cancels only with a reason', () => {
  expect(applyOrderStatus('new', 'cancelled', ' передумал ')).toEqual({
    ok: true,
    next: 'cancelled',
    cancelReason: 'передумал',
  });
  // Blank, missing, not a string, and 201 characters, one over the limit.
  for (const reason of ['   ', undefined, 5, 'я'.repeat(201)]) {
    expect(applyOrderStatus('new', 'cancelled', reason)).toEqual({
      ok: false,
      reason: 'invalid_reason',
    });
  }
});

describe('cancelling an issue', () => {
  const issuedAt = 1_000;
  const cancel = (now: number, reason = 'брак') =>
    applyOrderStatus('done', 'cancelled', reason, { issuedAt, now });

  it('is possible for 24 hours, to the millisecond', () => {
    const end = issuedAt + ISSUE_CANCEL_WINDOW_MS;
    expect(cancel(end)).toMatchObject({ ok: true, cancelReason: 'брак', cancelKind: 'issue' });
    // The window is checked before the reason: with the same blank reason, one millisecond decides
    // between invalid_reason and issue_window_closed.
    expect(cancel(end, ' ')).toEqual({ ok: false, reason: 'invalid_reason' });
    expect(cancel(end + 1, ' ')).toEqual({ ok: false, reason: 'issue_window_closed' });
    expect(canCancelIssue({ status: 'done', issuedAt }, end)).toBe(true);
    expect(canCancelIssue({ status: 'done', issuedAt }, end + 1)).toBe(false);
  });

  it('needs to know when the bike was issued', () => {
    // Without the issue argument the move counts as not allowed at all, not as a closed window.
    expect(applyOrderStatus('done', 'cancelled', 'брак')).toEqual({
      ok: false,
      reason: 'invalid_transition',
    });
    expect(canCancelIssue({ status: 'done', issuedAt: null }, 0)).toBe(false);
    expect(canCancelIssue({ status: 'in_progress', issuedAt }, issuedAt)).toBe(false);
  });
});

it('lets riders change only what nobody works on yet', () => {
  expect(riderOrderActions('new')).toEqual({ edit: true, cancel: true, call: true });
  expect(riderOrderActions('in_progress')).toEqual({ edit: false, cancel: true, call: true });
  expect(riderOrderActions('done')).toEqual({ edit: false, cancel: false, call: false });
});

it.each([
  ['new', null, undefined],
  ['in_progress', null, 'Заявка в работе'],
  ['done', null, 'Аренда оформлена'],
  ['cancelled', null, 'Заявка отменена'],
  ['cancelled', 'issue', 'Выдача отменена'],
  ['cancelled', 'rider', undefined],
] as const)('tells the rider about %s (%s)', (status, cancelKind, title) => {
  // A new order and a rider's own cancellation give null, so the title reads as undefined.
  expect(orderNotification(status, cancelKind)?.title).toBe(title);
});
