/*
 * Checks where an audit entry leads for given rights, and which status words it shows. Both tables
 * go through `detailsOf`, which fills in the fields that don't matter to the case.
 */
import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import { expect, test } from 'vitest';
import { auditDetails } from './audit-details';

/**
 * Has the form of a UUID, so it passes as a ticket or rider id.
 */
const ID = '0b9f6c1e-52d4-4a7b-9c3e-7f1a2b3c4d5e';

/**
 * Grants every permission but `withheld`; undefined withholds none. The role is fixed as manager,
 * so `can` still has its say.
 */
function detailsOf(action: string, details: AuditEntry['details'], withheld?: string) {
  const signature = { adminPhone: '', adminRole: 'owner', adminTitle: 'owner' } as const;
  const entry = { id: '1', at: 0, ...signature, action, riderId: ID, details };
  return auditDetails(entry, 'manager', (permission) => permission !== withheld);
}

// `'1001'` names a unit but not a part, whose id must be a UUID. Without `viewRiders` a rider's
// entry falls back to the basic screen.
test.each([
  ['booking.start', { ticketId: ID }, undefined, '/staff-ticket/[id]'],
  ['booking.start', { ticketId: ID }, 'manageBookings', undefined],
  ['workshop.move', { unitId: '1001' }, undefined, '/staff-unit/[id]'],
  ['workshop.move', { unitId: '../me' }, undefined, undefined],
  ['parts.update', { partId: '1001' }, undefined, undefined],
  ['rider.verify', null, undefined, '/staff-client/[id]'],
  ['rider.verify', null, 'viewRiders', '/staff-rider/[id]'],
  ['rider.delete', null, undefined, undefined],
])('%s with %o, without %s, opens %s', (action, details, withheld, pathname) => {
  expect(detailsOf(action, details, withheld).target?.pathname).toBe(pathname);
});

// A null side gives no row. `'constructor'` guards against reading an inherited property as a
// status word.
test.each([
  ['sos.status', { from: null, to: 'false_alarm' }, ['ложный вызов']],
  ['order.status', { from: 7, to: 'constructor' }, ['неизвестный статус', 'неизвестный статус']],
  ['order.config', { from: 'new', to: 'done' }, []],
])('%s with %o reads %o', (action, details, words) => {
  expect(detailsOf(action, details).rows.map(({ value }) => value)).toEqual(words);
});
