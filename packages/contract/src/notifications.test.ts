/*
 * Checks the schemas for reading notifications, for a notification itself and for joining a
 * waitlist. The rows pair accepted values with close variants that must be refused.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { Notification, ReadRequest } from './schemas/notifications';
import { JoinWaitlist } from './schemas/waitlist';

const ID = '3f2b1c4d-0a1b-4c2d-8e3f-112233445566';
const notification = { id: ID, title: 'Т', text: 'т', read: false, createdAt: 1, ref: null };
/**
 * Adds a model as the destination. The id of a line such as `u3-pro` passes, but the variant
 * `u3-pro-45` does not.
 */
const toModel = (modelId: string) => ({
  ...notification,
  destination: { kind: 'model', modelId },
});

// A read request names either everything or a list of ids: `all` may only be true, and `ids` takes
// 1 to 200 entries. Repeated ids pass, and ids together with a snapshot are refused.
test.each([
  ['everything read', ReadRequest, { all: true }, true],
  ['everything not read', ReadRequest, { all: false }, false],
  ['200 ids read', ReadRequest, { ids: Array(200).fill(ID) }, true],
  ['201 ids read', ReadRequest, { ids: Array(201).fill(ID) }, false],
  ['no ids read', ReadRequest, { ids: [] }, false],
  ['an id that is no UUID', ReadRequest, { ids: ['7'] }, false],
  ['ids and a snapshot', ReadRequest, { ids: [ID], snapshot: ID }, false],
  ['a notification about nothing', Notification, notification, true],
  ['a notification about a bike line', Notification, toModel('u3-pro'), true],
  ['a notification about a bike variant', Notification, toModel('u3-pro-45'), false],
  ['a wait for a line', JoinWaitlist, { modelId: 'w33', acknowledged: true }, true],
  ['a wait for a variant', JoinWaitlist, { modelId: 'u3-pro-45', acknowledged: true }, false],
  ['a wait not acknowledged', JoinWaitlist, { modelId: 'w33', acknowledged: false }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});
