/*
 * Checks the models on offer against the real tariff and line tables, so the expected ids and
 * their order follow that data. Price overrides are state shared by the tests, which is why they
 * are cleared after each one.
 */
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { afterEach, expect, it } from 'vitest';
import { modelHas, pickerModels, pickerPhotoModels, unpricedModels } from './picker-models';

afterEach(() => applyPriceOverrides({}));

/**
 * Builds the models anew on each call, since an override can swap the default variant and the
 * other one.
 */
const u3Pro = () => {
  const model = pickerModels().find(({ line }) => line === 'u3-pro');
  return [model?.id, model?.alt?.id];
};

it('offers one model a line, by default its cheapest variant', () => {
  expect(pickerModels().map(({ id }) => id)).toEqual([
    'w33-max-30',
    'u3-pro-30',
    'u5-45',
    'u2-45',
    'u2-pro-45',
  ]);
  expect(u3Pro()).toEqual(['u3-pro-30', 'u3-pro-45']);
  // Cheap enough to come first, the 45 variant becomes the default, and the id of the model
  // changes with it.
  applyPriceOverrides({ 'rent:u3-pro-45:week': 380_000 });
  expect(u3Pro()).toEqual(['u3-pro-45', 'u3-pro-30']);
  applyPriceOverrides({ 'rent:u3-pro-45:week': 390_000 });
  expect(u3Pro()).toEqual(['u3-pro-45', 'u3-pro-30']);
});

it('offers the lines that the park shows', () => {
  // The set names the lines to hide. `u9` is absent under the default set and appears here because
  // this set leaves it out.
  const models = pickerModels(new Set(['w33', 'u5']));
  expect(models.map(({ line }) => line)).toEqual(['u3-pro', 'u2', 'u2-pro', 'u9']);
  expect(models.at(-1)).toMatchObject({ name: 'ZEVOVO U9', isNew: true });
  expect(unpricedModels(new Set())).toEqual([]);
});

it('knows the variants of a model', () => {
  const model = pickerModels().find(({ line }) => line === 'u3-pro');
  if (!model) throw new Error('no U3 PRO on offer');
  expect(['u3-pro-30', 'u3-pro-45', 'u5-45', null].map((id) => modelHas(model, id))).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

it('gives each line one place for photos, hidden ones too', () => {
  const places = pickerPhotoModels();
  expect(places).toHaveLength(6);
  // One place covers both variants: the id is the default's, and the label adds the other
  // capacity.
  expect(places[1]).toEqual({ id: 'u3-pro-30', label: 'ZEVOVO U3 pro 30ah / 45ah' });
  expect(places.at(-1)).toEqual({ id: 'u9-52', label: 'ZEVOVO U9 52ah' });
});
