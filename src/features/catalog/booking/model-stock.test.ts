/*
 * Checks the badge of a model with two variants, taking pairs of stock through `modelAvailability`
 * and `availabilityBadge` to the final text.
 */
import type { ModelAvailability } from '@tavo/contract/schemas/orders';
import { expect, it } from 'vitest';
import { pickerModels } from '@/features/catalog/picker/picker-models';
import { availabilityBadge, modelAvailability } from './model-stock';

const count = (free: number): ModelAvailability => ({ kind: 'count', free });
const soon: ModelAvailability = { kind: 'soon' };

// Each case holds the expected text, the model's own stock and that of its alternate. A count of 0
// beside `soon` reads as out of stock in either order, because a count wins.
it.each([
  ['Нет в наличии', soon, count(0)],
  ['Нет в наличии', count(0), count(0)],
  ['В наличии', count(0), count(1)],
  ['Скоро в наличии', soon, soon],
  ['Нет в наличии', count(0), soon],
  [undefined, undefined, undefined],
])('%s with %o and %o', (text, own, alt) => {
  const model = pickerModels().find(({ line }) => line === 'u3-pro');
  if (!model) throw new Error('no U3 PRO on offer');
  // An undefined stock is left out of the object, which stands for an id that the park's answer
  // lacks.
  const stock = { ...(own && { 'u3-pro-30': own }), ...(alt && { 'u3-pro-45': alt }) };
  expect(availabilityBadge(modelAvailability(model, stock))?.text).toBe(text);
});
