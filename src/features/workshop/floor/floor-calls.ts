/*
 * Binds the workshop's calls to the signed-in user's token, in two styles. Reads go through
 * withToken and give the bare answer, or just its items. Changes go through act, which gives a
 * WorkshopResult, so a screen gets its failure text from there and needs no mapping of its own.
 */
import type {
  NewUnitNoteRequest,
  UnitMoveRequest,
  UnitNoteList,
} from '@tavo/contract/schemas/workshop';
import { hasFields, type SendOnce } from '@/core/send-once';
import { attemptRecord, type StaffResult, withToken } from '@/features/staff/api/staff-call';
import { intakeFailureText } from '../intake/intake-failure';
import { workshopApi } from './floor';
import { workshopFailureText } from './floor-failure';

export type WorkshopResult<Value = unknown> = StaffResult<{ value: Value }>;

/**
 * Unwraps the list, so callers get a plain array. The token is asked for on each call, not once
 * when the module loads.
 */
function itemsOf<Item>(list: (accessToken: string) => Promise<{ items: Item[] }>) {
  return async () => (await withToken(list)()).items;
}

/**
 * Puts the token in front of the caller's arguments and wraps the answer as { value }, which gives
 * every change the same result shape, even one with nothing to return.
 */
function act<Args extends unknown[], Value>(
  operation: (accessToken: string, ...args: Args) => Promise<Value>,
  failureText: (error: unknown) => string = workshopFailureText,
) {
  return (...args: Args): Promise<WorkshopResult<Value>> =>
    attemptRecord(
      (token) => operation(token, ...args),
      (value) => ({ value }),
      failureText,
    );
}

export const fetchWorkshopStats = withToken(workshopApi.stats);
export const fetchUnitNotes = withToken(workshopApi.notes);
export const fetchOpenUnitNotes = withToken(workshopApi.openNotes);
export const fetchIntakeSuggestion = withToken(workshopApi.suggest);
export const fetchReleasedToday = itemsOf(workshopApi.releasedToday);
export const fetchReturnedToday = itemsOf(workshopApi.returnedToday);
export const fetchWorkshopUnits = itemsOf(workshopApi.units);
export const fetchStaffFines = itemsOf(workshopApi.fines);
export const fetchWorkshopReminders = itemsOf(workshopApi.reminders);

export const submitInspection = act(workshopApi.inspect, intakeFailureText);
export const addUnitNote = act(
  (token, once: SendOnce, { unitId, items }: UnitNoteList, body: NewUnitNoteRequest) =>
    once.send({
      listed: items,
      // Loads the unit's notes afresh with the same token, for comparison with the body by isSent.
      load: async () => (await workshopApi.notes(token, unitId)).items,
      isSent: hasFields(body),
      send: () => workshopApi.addNote(token, unitId, body),
    }),
);
export const updateUnitNote = act(workshopApi.patchNote);
export const deleteUnitNote = act(workshopApi.deleteNote);
export const editFineItems = act(workshopApi.fineItems);
export const decideFine = act(workshopApi.fineDecision);
/**
 * Callers pass the bare move; the request body around it is built here.
 */
export const moveUnit = act((token, unitId: string, move: UnitMoveRequest['move']) =>
  workshopApi.move(token, unitId, { move }),
);
