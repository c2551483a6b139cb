/*
 * Checks the staff feed schemas with a table of values, each marked as accepted or refused. The
 * rows vary two valid samples, item and read, so a refusal comes from the one thing changed.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { StaffFeedItem, StaffFeedReadRequest, StaffOverdueList } from './schemas/staff-feed';

const ID = '3f2b1c4d-0a1b-4c2d-8e3f-112233445566';
const read = { id: ID, revision: ID };
/**
 * Has no revision, and its id isn't a UUID. Both are fine for a feed item, but the same id is
 * refused in a read request.
 */
const item = {
  id: 'digest-7',
  kind: 'digest',
  title: 'Сводка',
  text: '',
  ref: null,
  createdAt: 1,
  unread: true,
};

// The 200 and 201 rows pin the limit from both sides. fill repeats one object, so the first also
// shows that duplicates are accepted. Items and a snapshot each pass alone but not together.
test.each([
  ['an item without a revision', StaffFeedItem, item, true],
  ['an item of an unknown kind', StaffFeedItem, { ...item, kind: 'weather' }, false],
  ['an item without its ref', StaffFeedItem, { ...item, ref: undefined }, false],
  ['200 items read', StaffFeedReadRequest, { items: Array(200).fill(read) }, true],
  ['201 items read', StaffFeedReadRequest, { items: Array(201).fill(read) }, false],
  ['no items read', StaffFeedReadRequest, { items: [] }, false],
  [
    'an item id that is no UUID',
    StaffFeedReadRequest,
    { items: [{ ...read, id: 'digest-7' }] },
    false,
  ],
  ['a snapshot read', StaffFeedReadRequest, { snapshot: ID }, true],
  ['items and a snapshot', StaffFeedReadRequest, { items: [read], snapshot: ID }, false],
  ['an overdue list without a count', StaffOverdueList, { items: [] }, true],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});
