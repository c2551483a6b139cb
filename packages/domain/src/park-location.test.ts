/*
 * Checks that park settings are taken all together or refused, and that coordinates are parsed
 * strictly.
 */
import { expect, test } from 'vitest';
import { parkLocation } from './park-location';

const SETTINGS = {
  address: 'Город, ул. Иная, 1',
  streetAddress: 'ул. Иная, 1',
  pinLabel: 'Иная, 1',
  coords: '55.1, 82.9',
};

test('the settings of the build replace the development place as a whole', () => {
  expect(parkLocation(SETTINGS)).toEqual({ ...SETTINGS, coords: { lat: 55.1, lon: 82.9 } });
  expect(() => parkLocation({ ...SETTINGS, coords: undefined })).toThrow('all four');
});

test.each(['55.1', '55,1, 82,9', '182.9, 55.1', 'here'])(
  'refuses the coordinates "%s"',
  (coords) => {
    // A lone number, decimal commas and words do not match the pattern; 182.9 does, but exceeds
    // the 90 degrees of latitude.
    expect(() => parkLocation({ ...SETTINGS, coords })).toThrow('lat,lon');
  },
);
