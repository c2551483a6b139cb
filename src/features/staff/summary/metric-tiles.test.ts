/*
 * Pins where a pressed tile leads and how its figure and group are written. The cases concentrate
 * on precedence between id, filter and severity, and on values that the app doesn't know.
 */
import type { MetricTile } from '@tavo/contract/schemas/staff-metrics';
import { expect, test } from 'vitest';
import { tileGroups, tileTarget, tileValue } from './metric-tiles';

/**
 * A neutral tile that leads nowhere, so a case states just the fields that decide its outcome.
 */
const TILE: MetricTile = {
  id: 'x',
  group: 'fleet',
  label: '',
  value: 1,
  unit: 'count',
  severity: 'ok',
  hint: null,
  filter: null,
};

// The 'constructor' cases prove that a name every plain object inherits isn't taken for a known id
// or status.
test.each<[Partial<MetricTile>, unknown]>([
  [
    { id: 'fleet.idle', severity: 'na' },
    { kind: 'fleet', view: 'free' },
  ],
  [
    { id: 'fleet.repair', filter: 'workshop?kind=inRepair' },
    { kind: 'workshop', list: 'inRepair' },
  ],
  [
    { id: 'fleet.repair', filter: 'workshop', severity: 'na' },
    { kind: 'fleet', view: 'repair' },
  ],
  [{ filter: 'orders', severity: 'na' }, null],
  [{ filter: 'summary?list=other' }, null],
  [
    { filter: 'tickets?status=new&booking=pending' },
    { kind: 'tickets', params: { booking: 'pending' } },
  ],
  [{ filter: 'riders?status=ending' }, { kind: 'clients', tab: 'rent' }],
  [
    { id: 'constructor', filter: 'riders?status=constructor' },
    { kind: 'clients', tab: 'all' },
  ],
  [{ filter: 'fleet?view=100%' }, { kind: 'fleet', view: 'all' }],
])('%o leads to %o', (tile, target) => {
  expect(tileTarget({ ...TILE, ...tile })).toEqual(target);
});

// The two fleet tiles stand apart in the input and still end in one group.
test('figures are rounded, and an unknown group is headed by its key', () => {
  expect(tileValue({ ...TILE, value: 99.5, unit: 'percent' })).toBe('100%');
  expect(tileValue({ ...TILE, severity: 'na' })).toBe('нет данных');
  const groups = tileGroups([TILE, { ...TILE, group: 'constructor' }, TILE]);
  expect(groups.map(({ title, tiles }) => [title, tiles.length])).toEqual([
    ['Парк', 2],
    ['constructor', 1],
  ]);
});
