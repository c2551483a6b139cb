/*
 * Checks the workshop schemas for ids, unit notes, timers, cursors and reminders, and that the
 * workshop paths take ids unchanged. Each table row gives a value and the answer expected from
 * Check. The variants of `note` show which fields must be present even when they are null.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import {
  CrmIdParams,
  IdParams,
  NewUnitNoteRequest,
  UnitNote,
  UnitOpenNoteQuery,
  UpdateUnitNoteRequest,
  WorkshopReminder,
} from './schemas/workshop';
import { WORKSHOP_PATHS } from './workshop';

/**
 * Contains letters, so `toUpperCase` gives a different string, which IdParams refuses.
 */
const ID = '3f2b1c4d-0a1b-4c2d-8e3f-112233445566';

/**
 * Fields without a value are null here, not absent. `doneText` and `doneAt` are left out and the
 * note still passes, as it does with both set to null.
 */
const note = {
  id: ID,
  unitId: '120',
  inspectionId: null,
  point: null,
  text: 'Люфт руля',
  status: 'todo',
  charge: false,
  amountKopecks: 0,
  remindAt: null,
  remindedAt: null,
  authorRole: 'owner',
  authorTitle: 'programmer',
  mine: true,
  createdAt: 1,
  updatedAt: null,
  rights: { progress: true, text: true, remove: false },
};
/**
 * Removing the key is not the same as a null: UnitNote accepts `updatedAt: null` but refuses a
 * note without it.
 */
const { updatedAt: _updatedAt, ...withoutUpdate } = note;

// The start of 2100 in UTC is the last instant a timer may hold; one millisecond more is refused.
// In an update, `remindAt: null` takes the timer off, whereas an empty object is refused. A cursor
// is an instant, a colon and an id: 15 digits pass for the instant, 16 do not.
test.each([
  ['a lower-case id', IdParams, { id: ID }, true],
  ['an upper-case id', IdParams, { id: ID.toUpperCase() }, false],
  ['a CRM id', CrmIdParams, { crmId: 'bike_12-A' }, true],
  ['a CRM id with a slash', CrmIdParams, { crmId: '12/3' }, false],
  ['a note', UnitNote, note, true],
  ['a note that lacks a nullable field', UnitNote, withoutUpdate, false],
  [
    'a note that is neither done nor not',
    UnitNote,
    { ...note, doneText: null, doneAt: null },
    true,
  ],
  [
    'a note with an unknown right',
    UnitNote,
    { ...note, rights: { ...note.rights, sell: true } },
    false,
  ],
  ['a maintenance point', NewUnitNoteRequest, { point: 'tread', text: 'x' }, true],
  ['an inspection point', NewUnitNoteRequest, { point: 'helmet', text: 'x' }, true],
  ['an unknown point', NewUnitNoteRequest, { point: 'wings', text: 'x' }, false],
  ['an empty text', NewUnitNoteRequest, { point: null, text: '' }, false],
  ['the longest text', NewUnitNoteRequest, { point: null, text: 'я'.repeat(1000) }, true],
  ['a longer text', NewUnitNoteRequest, { point: null, text: 'я'.repeat(1001) }, false],
  ['the last timer', UpdateUnitNoteRequest, { remindAt: Date.parse('2100-01-01T00:00Z') }, true],
  [
    'a later timer',
    UpdateUnitNoteRequest,
    { remindAt: Date.parse('2100-01-01T00:00Z') + 1 },
    false,
  ],
  ['a timer taken off', UpdateUnitNoteRequest, { remindAt: null }, true],
  ['a change of nothing', UpdateUnitNoteRequest, {}, false],
  ['a cursor', UnitOpenNoteQuery, { cursor: `${'9'.repeat(15)}:${ID}` }, true],
  ['a cursor with a long instant', UnitOpenNoteQuery, { cursor: `${'9'.repeat(16)}:${ID}` }, false],
  ['a cursor without a colon', UnitOpenNoteQuery, { cursor: `1${ID}` }, false],
  [
    'a fine reminder with a field of the other kind',
    WorkshopReminder,
    { kind: 'fine', fineId: ID, riderName: 'Анна', totalKopecks: 100, overdueDays: 1, text: 'x' },
    false,
  ],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// Unlike ADMIN_PATHS or SUPPORT_PATHS, these builders expect encoded ids. Encoding again would
// turn `a%2Fb` into `a%252Fb`, which decodes to the wrong id.
test('leaves ids as they are, since callers encode them', () => {
  expect(WORKSHOP_PATHS.unitMove('a%2Fb')).toBe('/admin/workshop/units/a%2Fb/move');
  expect(WORKSHOP_PATHS.fineDecision('a%2Fb')).toBe('/admin/workshop/fines/a%2Fb/decision');
});
