/*
 * Checks which values the auth schemas accept and which they refuse. Each row of the table holds a
 * case name, a schema, a value and the expected answer, and one test body runs them all through
 * Check, which answers true or false. Many refused values are a valid base with one field changed,
 * so a failing row points at a single rule.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import {
  CallInCheckResponse,
  CallInStarted,
  DeviceParams,
  DeviceQuery,
  DeviceRevokeOthers,
  VerifyResponse,
} from './schemas/auth';
import { ErrorBody } from './schemas/common';

/**
 * In lower case, so that toUpperCase gives a different string: DeviceParams takes the id in
 * capitals, the cursor of DeviceQuery doesn't.
 */
const ID = '3f2b1c4d-0a1b-4c2d-8e3f-112233445566';
/**
 * The staff fields of a rider are null, not left out: with staffTitle undefined the same object is
 * refused.
 */
const tokens = {
  accessToken: 'a',
  accessExpiresAt: 1,
  refreshToken: 'r',
  refreshExpiresAt: 2,
  role: 'rider',
  staffRole: null,
  staffTitle: null,
};
/**
 * Not valid by itself in these rows: each adds callTo, where 14 digits pass and 15 don't.
 */
const callIn = { checkId: ID, expiresInSec: 60 };

// A limit is checked as text, the way a query carries it: '50' passes, while '0', '51' and '05'
// fail. A waiting status fits the call-in check but not VerifyResponse, so the two answers can't
// be swapped.
test.each([
  ['tokens of a rider', VerifyResponse, tokens, true],
  ['tokens with an extra field', VerifyResponse, { ...tokens, phone: '9' }, false],
  ['tokens without the staff title', VerifyResponse, { ...tokens, staffTitle: undefined }, false],
  ['a password step', VerifyResponse, { passwordStep: 'setup', ticket: 't' }, true],
  ['a waiting call-in', CallInCheckResponse, { status: 'waiting' }, true],
  ['a waiting answer to a code', VerifyResponse, { status: 'waiting' }, false],
  ['14 digits to call', CallInStarted, { ...callIn, callTo: '7'.repeat(14) }, true],
  ['15 digits to call', CallInStarted, { ...callIn, callTo: '7'.repeat(15) }, false],
  ['a limit of 50', DeviceQuery, { limit: '50' }, true],
  ['a limit of 0', DeviceQuery, { limit: '0' }, false],
  ['a limit of 51', DeviceQuery, { limit: '51' }, false],
  ['a limit with a leading zero', DeviceQuery, { limit: '05' }, false],
  ['a device cursor', DeviceQuery, { cursor: `1700000000000_${ID}` }, true],
  ['a device cursor in capitals', DeviceQuery, { cursor: `17_${ID.toUpperCase()}` }, false],
  ['a device id in capitals', DeviceParams, { id: ID.toUpperCase() }, true],
  ['a device id that is no UUID', DeviceParams, { id: 'current' }, false],
  ['a field when revoking the other devices', DeviceRevokeOthers, { id: ID }, false],
  ['an error with more fields', ErrorBody, { error: 'locked', until: 5 }, true],
  ['an error without a code', ErrorBody, { message: 'no' }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});
