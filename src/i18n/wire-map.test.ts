/*
 * Pins down that a map answers undefined for unknown keys, even for names that ordinary objects
 * inherit.
 */
import { expect, test } from 'vitest';
import { wireMap } from './wire-map';

test('finds only the texts it was given', () => {
  const status = wireMap({ new: 'новая' });

  expect(status['new']).toBe('новая');
  expect(status['archived']).toBeUndefined();
  expect(status['constructor']).toBeUndefined();
  expect(status['toString']).toBeUndefined();
});
