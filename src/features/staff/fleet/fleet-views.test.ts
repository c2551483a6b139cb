/*
 * Pins the order of fleet groups and of the bikes in them, the condition for the workshop sum, and
 * the facts of a bike without a model.
 */
import type { FleetBike } from '@tavo/contract/schemas/staff-metrics';
import { expect, test } from 'vitest';
import { fleetBikeMeta, fleetGroups, fleetWorkshopLine } from './fleet-views';

/**
 * The title doubles as the id. By default the bike is free and has no rent; `more` overrides any
 * field.
 */
function bike(title: string, modelId: string | null, more?: Partial<FleetBike>): FleetBike {
  return { id: title, title, modelId, state: 'free', rent: null, ...more };
}

test('groups go by size with the modelless last, and titles by their numbers', () => {
  const bikes = [
    bike('в', null),
    bike('б', null),
    bike('а', null),
    bike('г', 'u9-52'),
    bike('аа10', 'x'),
    bike('аа2', 'x'),
  ];
  // The three modelless bikes come last although theirs is the largest group. аа2 stands before
  // аа10, which a plain string comparison would reverse.
  expect(fleetGroups(bikes).map((group) => [group.title, group.bikes[0]?.title])).toEqual([
    ['x — 2', 'аа2'],
    ['U9 52ah — 1', 'г'],
    ['Без модели — 3', 'а'],
  ]);
});

test('the workshop is summed up only when every bike in it has a stage', () => {
  const staged = bike('а', null, { inRepair: true, workshopStage: 'repair' });
  expect(fleetWorkshopLine([staged, bike('б', null)])).toBe(
    'Байков в мастерской 1 = ремонт 1 + косметика 0',
  );
  expect(fleetWorkshopLine([staged, bike('б', null, { inRepair: true })])).toBeNull();
});

test('a bike without a model is not called a battery', () => {
  expect(fleetBikeMeta(bike('а', null))).toBe('свободен');
});
