/*
 * Checks the push settings model against hand-made load and set functions, with no server. The
 * cases cover what a switch shows after success, a refusal and a lost answer, and what happens
 * when a reset overtakes a load.
 */
import { expect, it, vi } from 'vitest';
import { createStaffPushSettingsModel } from './push-settings-store';

const ITEMS = ['a', 'b'].map((riderId) => ({ riderId, name: riderId, quietHoursEnabled: false }));

/**
 * flags reads the store at the moment it is called, so it can be used again after each change.
 */
async function loaded(set: () => Promise<unknown>) {
  const model = createStaffPushSettingsModel({ load: async () => ITEMS, set });
  await model.load();
  const flags = () => model.store.getState().items.map((item) => item.quietHoursEnabled);
  return { model, flags };
}

it('saves one switch at a time, and only a listed one', async () => {
  const set = vi.fn(async () => ({}));
  const { model, flags } = await loaded(set);
  // All three start together. "gone" is not listed and must not take the turn; "a" takes it, and
  // "b", arriving while "a" is being saved, is not sent.
  await Promise.all([model.set('gone', true), model.set('a', true), model.set('b', true)]);
  expect(set.mock.calls).toEqual([['a', true]]);
  expect(flags()).toEqual([true, false]);
});

it('leaves a switch as it was when the server refuses', async () => {
  const error = new Error('refused');
  const { model, flags } = await loaded(() => Promise.reject(error));
  await model.set('a', true);
  expect(flags()).toEqual([false, false]);
  // A null busyId shows that the failure has also freed the model for the next switch.
  expect(model.store.getState()).toMatchObject({ error, busyId: null });
});

it('shows what the park has done though its answer was lost', async () => {
  const error = new Error('lost');
  let items = ITEMS;
  const model = createStaffPushSettingsModel({
    load: async () => items,
    set: async (id, quietHoursEnabled) => {
      // The list changes before the throw, as when a server has saved but its reply is lost. Only
      // a further load can bring the new value.
      items = items.map((item) => (item.riderId === id ? { ...item, quietHoursEnabled } : item));
      throw error;
    },
  });
  await model.load();
  await model.set('a', true);
  // The error is kept even though the items already show the change.
  expect(model.store.getState()).toMatchObject({ error, items: [{ quietHoursEnabled: true }, {}] });
});

it('drops an answer that comes after the screen was left', async () => {
  const { model, flags } = await loaded(async () => ({}));
  // Deliberately not awaited: the reset has to come while this load is still pending, and its late
  // answer must not refill the emptied store.
  const reloaded = model.load();
  model.reset();
  await reloaded;
  expect(flags()).toEqual([]);
});
