/*
 * Checks which block about an issued bike the staff get for an order, and which text explains a
 * failed attempt to take the issue back.
 */
import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import { issueCancelFailure, staffIssueBlock } from './staff-issue';

// An `issuedAt` of 0 still counts as issued and null doesn't, so a plain truthiness test would
// break the fifth row.
it.each([
  [{ status: 'cancelled', cancelKind: 'issue', issuedAt: 1 }, 'issueCancelled'],
  [{ status: 'cancelled', cancelKind: 'rider' }, 'riderCancelled'],
  [{ status: 'cancelled', cancelKind: null, issuedAt: 1 }, undefined],
  [{ status: 'done', canCancelIssue: true, issuedAt: 1 }, 'canCancel'],
  [{ status: 'done', canCancelIssue: false, issuedAt: 0 }, 'crmReturn'],
  [{ status: 'done', canCancelIssue: false, issuedAt: null }, undefined],
] as const)('tells the staff about the issue of %j', (order, kind) => {
  expect(staffIssueBlock(order)?.kind).toBe(kind);
});

// A code without a text of its own, here `invalid_transition`, ends in the general message.
it.each([
  [new ApiError(409, 'issue_window_closed'), ru.orders226.failWindow],
  [
    new ApiError(400, 'invalid', undefined, undefined, [{ field: 'reason', code: 'required' }]),
    'Напишите причину',
  ],
  [new ApiError(409, 'invalid_transition'), ru.errors.unknown],
])('says why an issue was not taken back: %s', (error, text) => {
  expect(issueCancelFailure(error)).toBe(text);
});
