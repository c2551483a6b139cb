/*
 * Tables of inputs and the exact short texts that the staff panel shows for them.
 */
import { expect, it } from 'vitest';
import { badgeText } from './badge-text';
import { modelName } from './model-name';
import { roleLine } from './role-line';

// Zero, negative and non-finite counts give no badge, a fraction is cut down, and 99 is the last
// number shown exactly.
it.each([
  [0, null],
  [-1, null],
  [NaN, null],
  [Infinity, null],
  [2.7, '2'],
  [99, '99'],
  [100, '99+'],
])('a badge for %d reads %s', (count, text) => {
  expect(badgeText(count)).toBe(text);
});

it.each([
  [null, '—'],
  ['u2-pro-45', 'ZEVOVO U2 PRO'],
  ['x1-60', 'x1-60'],
])('the model %s is called %s', (modelId, name) => {
  expect(modelName(modelId)).toBe(name);
});

// A title replaces only the member's own role: an owner titled programmer who works as technician
// reads "техник · вы программист".
it.each([
  ['manager', 'manager', 'manager', 'менеджер'],
  ['owner', 'owner', 'programmer', 'программист'],
  ['manager', 'owner', 'owner', 'менеджер · вы владелец'],
  ['technician', 'owner', 'programmer', 'техник · вы программист'],
] as const)('working as %s, a real %s with the title %s reads "%s"', (role, real, title, line) => {
  expect(roleLine(role, real, title)).toBe(line);
});
