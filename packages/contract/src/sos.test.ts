/*
 * Checks the limits of the SOS schemas with a table of sample values. Each row gives a title, a
 * schema, a value and whether the value should pass, and one test body runs them all.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { NewSosRequest, StaffSosQuery } from './schemas/sos';

// The %s in the title takes the first column, which is why the callback ignores _case. The refused
// positions go just past a limit: 90.5 degrees, -181 degrees and 1,001,000 metres.
test.each([
  ['a refused position', NewSosRequest, { geoStatus: 'denied' }, true],
  ['an empty position', NewSosRequest, { geoStatus: 'error', lat: null, lon: null }, true],
  [
    'a position with fractions',
    NewSosRequest,
    { geoStatus: 'granted', lat: 55.03, lon: 82.92 },
    true,
  ],
  ['a latitude beyond the pole', NewSosRequest, { geoStatus: 'granted', lat: 90.5 }, false],
  ['a longitude past the date line', NewSosRequest, { geoStatus: 'granted', lon: -181 }, false],
  [
    'a position known to 1001 km',
    NewSosRequest,
    { geoStatus: 'granted', accuracyM: 1_001_000 },
    false,
  ],
  ['an unknown outcome', NewSosRequest, { geoStatus: 'lost' }, false],
  ['a query for an unknown status', StaffSosQuery, { status: 'closed' }, false],
])('%s', (_case, schema, value, accepted) => {
  // Check returns a boolean and doesn't throw, so accepted and refused rows share this line.
  expect(Check(schema, value)).toBe(accepted);
});
