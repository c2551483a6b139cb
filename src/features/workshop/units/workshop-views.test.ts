/*
 * Calls the staff workshop's view functions on small hand-made records and compares the Russian
 * lines they return, in order, with exact strings. Nothing is rendered and nothing goes over the
 * network: the API under test gets a mock in place of its request function, and the test then
 * reads the paths that the mock was called with. The cases share no state, so they can run in
 * whatever order.
 */
import type { RepairRecord, UnitItem } from '@tavo/contract/schemas/staff-metrics';
import type { WorkshopUnit } from '@tavo/contract/schemas/workshop';
import { nskMoment } from '@tavo/domain/park-time';
import { expect, it, vi } from 'vitest';
import type { Request } from '@/core/http/api-client';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import { createWorkshopStaffApi } from '../floor/floor-api';
import { workshopFailureText } from '../floor/floor-failure';
import { fleetFormulaLines } from './fleet-views';
import { repairMetaLine } from './repair-log';
import { statUnitRows } from './stat-views';
import { unitMeta } from './unit-meta';

/**
 * The defaults give a bike under repair since 0 with nothing open or overdue. The spread of more
 * comes last, so a case names just the fields it is about. The expected titles below show that the
 * prefix and its two spaces are cut off for display.
 */
const unit = (unitId: string, more: Partial<WorkshopUnit>): WorkshopUnit => ({
  unitId,
  title: `аренда  ${unitId}`,
  kind: 'bike',
  stage: 'repair',
  since: 0,
  stageAt: null,
  openNotes: 0,
  overdueTimers: 0,
  ...more,
});

it.each([
  ['inWorkshop', ['Единица c', 'b', 'a']],
  ['inCosmetic', ['a']],
  ['openNotes', ['b', 'a']],
  ['overdueTimers', ['Единица c']],
] as const)('lists %s by stage, and by how long each has been on it', (kind, titles) => {
  // The times on the stage are 0 for a, 9 for b, whose stageAt wins over since 1, and 5 for c.
  // Repair precedes cosmetic, so inWorkshop gives c, b, a although a has waited longest. The blank
  // title of c brings in the fallback with its id.
  const units = [
    unit('a', { stage: 'cosmetic', openNotes: 1 }),
    unit('b', { since: 1, stageAt: 9, openNotes: 2 }),
    unit('c', { since: 5, title: ' ', overdueTimers: 1 }),
  ];
  expect(statUnitRows(units, kind).map(({ title }) => title)).toEqual(titles);
});

it('adds the fleet up, and names what its lists leave out', () => {
  // The numbers add up on purpose: 3 = 2 + 1 in the workshop, 9 = 4 + 1 + 3 + 1 for bikes, 5 = 2 +
  // 3 + 0 for batteries. In workshopRest the zero adds no line, while noCard 2 adds the fourth.
  const workshop = { total: 3, repair: 2, cosmetic: 1 };
  const batteries = { total: 5, rented: 2, free: 3, repair: 0, other: 0 };
  const bikes = { total: 9, rented: 4, free: 1, repair: 3, other: 1, workshop };
  const workshopRest = { other: 0, noCard: 2 };
  expect(fleetFormulaLines({ bikes, batteries, workshop, workshopRest })).toEqual([
    'В мастерской 3 = ремонт 2 + косметика 1',
    'Байков всего 9 = в аренде 4 + свободно 1 + в мастерской 3 (ремонт 2 + косметика 1) + прочие 1',
    'АКБ всего 5 = в аренде 2 + свободно 3 + в мастерской 0',
    ru.workshop5.workshopRestNoCard(2),
  ]);
  expect(fleetFormulaLines({ bikes, batteries, workshopRest })).toHaveLength(2);
});

it('tells a unit and an entry of its log in one line each', () => {
  const rented = {
    kind: 'bike',
    modelId: 'u5-45',
    clientName: 'Ольга',
    repairs: 3,
    lastRepairAt: null,
  };
  expect(unitMeta(rented as UnitItem)).toBe('байк · ZEVOVO U5 · у Ольга · ремонтов не было');

  // Minute 547 of the day is 9 × 60 + 7, hence 09:07. An empty riderName and a null ticketId must
  // drop their parts together with the separators.
  const entry = {
    createdAt: nskMoment('2026-03-05', 547),
    adminTitle: 'technician',
    riderName: 'Ольга',
    ticketId: 't',
  } as RepairRecord;
  expect(repairMetaLine(entry)).toBe('05.03 09:07 · техник · клиент Ольга · по записи');
  expect(repairMetaLine({ ...entry, riderName: '', ticketId: null })).toBe('05.03 09:07 · техник');
});

it('keeps an id within its place in the path', () => {
  const request = vi.fn();
  const api = createWorkshopStaffApi(request as Request);
  // The slash in an id has to come out as %2F. Left as it is, '../fines' would climb out of the
  // notes path and reach another route.
  void api.openNotes('token', 'a/b', '1:x');
  void api.deleteNote('token', '../fines');
  expect(request.mock.calls.map(([path]) => path)).toEqual([
    '/admin/workshop/units/a%2Fb/notes/open?cursor=1%3Ax',
    '/admin/workshop/notes/..%2Ffines',
  ]);
});

// An unknown code with status 403 falls back to the text for that status. The code 'constructor'
// is a name that plain objects inherit, so a careless lookup in a table of texts would find a
// function instead of nothing.
it.each([
  [new ApiError(409, 'closed'), 'Штраф уже закрыт'],
  [new ApiError(403, 'whatever'), 'Это не ваш этап — действие у другой роли'],
  [new ApiError(409, 'constructor'), ru.errors.unknown],
])('words a refusal (%#)', (error, text) => {
  expect(workshopFailureText(error)).toBe(text);
});
