/*
 * Serves the workshop floor: units being worked on, totals, units that left today, reminders, and
 * the moves between stages. Every route asks for the `logRepairs` right first. The unit list and
 * the statistics share `workshopUnits`, and departures come from the records that `moveUnit`
 * writes, so a release shows up in both the list of the day and its figure.
 */
import {
  CrmIdParams,
  ReleasedTodayList,
  UnitMoveRequest,
  UnitMoveResult,
  WorkshopReminderList,
  WorkshopStats,
  type WorkshopUnit,
  WorkshopUnitList,
} from '@tavo/contract/schemas/workshop';
import { WORKSHOP_PATHS } from '@tavo/contract/workshop';
import { isNoteTimerOverdue } from '@tavo/domain/unit-notes';
import { workshopTotals } from '@tavo/domain/workshop-totals';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import { unitById } from '../../records/units';
import { mayDo, staffOf } from '../../server/guard';
import { found } from '../../server/refusal';
import { overdueFineReminders } from '../fines/reminders';
import { leftToday, moveUnit } from './moves';
import { noteSeenBy, openNotesOf } from './notes';
import { timerReminders } from './reminders';

export const floorRoutes: Routes = (app, park) => {
  app.get(
    WORKSHOP_PATHS.units,
    { schema: { response: { 200: WorkshopUnitList } } },
    async (request) => {
      staffOf(park, request, 'logRepairs');
      return { items: workshopUnits(park) };
    },
  );

  app.get(
    WORKSHOP_PATHS.stats,
    { schema: { response: { 200: WorkshopStats } } },
    async (request) => {
      staffOf(park, request, 'logRepairs');
      return workshopStats(park);
    },
  );

  // The two lists differ only in the departure they read; `as const` keeps each `way` a literal
  // type that `leftToday` accepts.
  for (const [path, way] of [
    [WORKSHOP_PATHS.releasedToday, 'release'],
    [WORKSHOP_PATHS.returnedToday, 'returnToClient'],
  ] as const) {
    app.get(path, { schema: { response: { 200: ReleasedTodayList } } }, async (request) => {
      staffOf(park, request, 'logRepairs');
      return { items: leftToday(park, way) };
    });
  }

  app.get(
    WORKSHOP_PATHS.reminders,
    { schema: { response: { 200: WorkshopReminderList } } },
    async (request) => {
      const member = staffOf(park, request, 'logRepairs');
      // Without the right to manage fines a member still gets his timer reminders, just no fines
      // among them.
      const fines = mayDo(member, 'manageFines') ? overdueFineReminders(park) : [];
      return { items: [...timerReminders(park, member), ...fines] };
    },
  );

  app.post(
    WORKSHOP_PATHS.unitMove(':crmId'),
    { schema: { params: CrmIdParams, body: UnitMoveRequest, response: { 200: UnitMoveResult } } },
    async (request) => {
      const member = staffOf(park, request, 'logRepairs');
      const unit = found(unitById(park, request.params.crmId));
      // Refusals for a wrong stage or a missing right are thrown in here, before the unit changes.
      const stage = moveUnit(park, member, unit, request.body.move);
      // Open notes do not hold up a move. They go back with the answer, shaped for the member who
      // made it.
      const openNotes = openNotesOf(park, unit).map((note) => noteSeenBy(park, member, note));
      return { unitId: unit.id, stage, openNotes };
    },
  );
};

function workshopUnits(park: Park): WorkshopUnit[] {
  return park.units.flatMap((unit) => {
    const { id, title, kind, workshop } = unit;
    // An empty array makes `flatMap` drop the unit, so only units with a workshop stage remain.
    if (!workshop) return [];
    const open = openNotesOf(park, unit);
    // Overdue timers are a part of the open notes: 3 open notes with 1 late timer give 3 and 1,
    // not 2 and 1. Closed notes have no say, whatever their timer.
    const overdue = open.filter((note) => isNoteTimerOverdue(note, park.clock.now()));
    return {
      unitId: id,
      title,
      kind,
      ...workshop,
      openNotes: open.length,
      overdueTimers: overdue.length,
    };
  });
}

/** Notes count only on units in the workshop, so that each figure agrees with the list behind it. */
export function workshopStats(park: Park): WorkshopStats {
  // One set of rows feeds four figures. Units that left today are no longer among them and are
  // counted from the departures instead.
  const units = workshopUnits(park);
  const { repair, cosmetic } = workshopTotals(units.map(({ stage }) => stage));
  return {
    inRepair: repair,
    inCosmetic: cosmetic,
    releasedToday: leftToday(park, 'release').length,
    returnedToday: leftToday(park, 'returnToClient').length,
    openNotes: units.reduce((sum, { openNotes }) => sum + openNotes, 0),
    overdueTimers: units.reduce((sum, { overdueTimers }) => sum + overdueTimers, 0),
  };
}
