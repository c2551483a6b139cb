/*
 * Checks how raw CRM states become codes, and which raw states count as an issued rent.
 */
import { expect, it } from 'vitest';
import { rentStateCode } from './crm-rent';
import { isIssuedRentState } from './uncalled/crm-rent';

// The two answers can differ: the prefixed overdue word gets the code overdue, yet does not count
// as issued.
it.each([
  [' IN_PROGRESS ', 'in_progress', true],
  ['OVERDUE ', 'overdue', true],
  ['closed', 'closed', true],
  ['CANCELLED', 'canceled', false],
  ['Canceled', 'canceled', false],
  ['Words.Rent_State_OVERDUE', 'overdue', false],
  ['other', 'other', false],
  ['RESERVED', 'other', false],
  ['', 'other', false],
  [null, 'other', false],
  [5, 'other', false],
])('reads the CRM state %j as %s', (raw, code, isIssued) => {
  expect(rentStateCode(raw)).toBe(code);
  expect(isIssuedRentState(raw)).toBe(isIssued);
});
