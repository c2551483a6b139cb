/*
 * Checks the schemas for new tickets, booking actions and the staff ticket filter at their limits.
 * The three constants below are valid parts, and the rows spread them with a change. A refused row
 * therefore points to the field it changes or adds.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import {
  BookingActionRequest,
  EmptyRequest,
  NewTicketRequest,
  StaffTicketsQuery,
} from './schemas/tickets';

/**
 * Accepted as it stands, so an empty `text` is allowed and `bike` is optional.
 */
const ticket = { reasons: ['brakes'], text: '', slotAt: 1 };
/**
 * Accepted as the `bike` of a ticket. It needs a model that is not empty and a confirmation that
 * is true, and the same fields are refused once `kind` is `rental`.
 */
const personal = { kind: 'personal', model: 'Kugoo', humanConfirmed: true };
/**
 * Leaves out `unitId`; rows add it either as null, which is accepted, or with a hyphen, which is
 * not.
 */
const done = { type: 'done', report: 'Сделано' };

// The durations agree with the booking machine, whose own tests refuse 4 and 481 minutes too and
// accept 480.
test.each([
  ['a ticket without a bike', NewTicketRequest, ticket, true],
  ['a ticket without a reason', NewTicketRequest, { ...ticket, reasons: [] }, false],
  ['nine reasons', NewTicketRequest, { ...ticket, reasons: Array(9).fill('a') }, false],
  ['a reason of 65 characters', NewTicketRequest, { ...ticket, reasons: ['я'.repeat(65)] }, false],
  ['a personal bike', NewTicketRequest, { ...ticket, bike: personal }, true],
  [
    'a personal bike not confirmed',
    NewTicketRequest,
    { ...ticket, bike: { ...personal, humanConfirmed: false } },
    false,
  ],
  [
    'a personal bike without a model',
    NewTicketRequest,
    { ...ticket, bike: { ...personal, model: '' } },
    false,
  ],
  [
    'a rental bike with a model',
    NewTicketRequest,
    { ...ticket, bike: { ...personal, kind: 'rental' } },
    false,
  ],
  ['a confirmation without a duration', BookingActionRequest, { type: 'confirm' }, true],
  ['a repair of 4 minutes', BookingActionRequest, { type: 'start', durationMin: 4 }, false],
  ['a repair of 480 minutes', BookingActionRequest, { type: 'start', durationMin: 480 }, true],
  [
    'a confirmation of 481 minutes',
    BookingActionRequest,
    { type: 'confirm', durationMin: 481 },
    false,
  ],
  ['the longest reason', BookingActionRequest, { type: 'reject', reason: 'я'.repeat(400) }, true],
  ['a reason too long', BookingActionRequest, { type: 'reject', reason: 'я'.repeat(401) }, false],
  ['a report for no unit', BookingActionRequest, { ...done, unitId: null }, true],
  ['a unit id with a hyphen', BookingActionRequest, { ...done, unitId: 'a-1' }, false],
  ['a filter by both statuses', StaffTicketsQuery, { status: 'new', booking: 'pending' }, true],
  ['a cancellation with a field', EmptyRequest, { reason: 'x' }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});
