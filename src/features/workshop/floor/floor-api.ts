/*
 * Builds an object of typed functions for the workshop's server calls, over a request function
 * that the caller supplies. Each function takes the access token first, picks its path, and hands
 * over the token together with any body and, for most calls, the names of fields that belong to
 * the answer. No state is kept between calls and no error is caught here, so whatever request
 * throws reaches the caller.
 */
import type {
  FineDecisionRequest,
  FineItemsRequest,
  InspectionRequest,
  InspectionResult,
  IntakeSuggestion,
  RiderFineList,
  StaffFineList,
} from '@tavo/contract/schemas/intake';
import type {
  NewUnitNoteRequest,
  ReleasedTodayList,
  UnitMoveRequest,
  UnitMoveResult,
  UnitNote,
  UnitNoteList,
  UnitOpenNoteList,
  UpdateUnitNoteRequest,
  WorkshopReminderList,
  WorkshopStats,
  WorkshopUnitList,
} from '@tavo/contract/schemas/workshop';
import { WORKSHOP_PATHS as PATHS } from '@tavo/contract/workshop';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

/**
 * Ids that become part of a path go through this, so that one holding a slash stays a single
 * segment: "a/b" becomes "a%2Fb". Ids bound for a query or a body are passed as they are.
 */
const encoded = encodeURIComponent;

/**
 * These names repeat fields of the contract's types, so both have to change together.
 */
const LIST_KEYS = ['items'] as const;
const NOTE_KEYS = ['id', 'unitId', 'status', 'rights'] as const;
const NOTE_LIST_KEYS = ['unitId', 'stage', 'items'] as const;

export function createWorkshopStaffApi(request: Request) {
  return {
    suggest: (accessToken: string, unitId: string) =>
      request<IntakeSuggestion>(withQuery(PATHS.intakeSuggest, { unitId }), {
        accessToken,
        keys: ['unitId', 'rider', 'crmClientId', 'batteries'],
      }),

    inspect: (accessToken: string, body: InspectionRequest) =>
      request<InspectionResult>(PATHS.inspections, {
        accessToken,
        body,
        keys: ['fineId', 'totalKopecks', 'batteriesToWorkshop'],
      }),

    units: (accessToken: string) =>
      request<WorkshopUnitList>(PATHS.units, { accessToken, keys: LIST_KEYS }),

    notes: (accessToken: string, unitId: string) =>
      request<UnitNoteList>(PATHS.unitNotes(encoded(unitId)), {
        accessToken,
        keys: NOTE_LIST_KEYS,
      }),

    // Pages through the notes: pass the nextCursor of one answer as the cursor of the next call,
    // and leave it out for the first page. The spread makes a new array, so the list shared with
    // notes stays as it is.
    openNotes: (accessToken: string, unitId: string, cursor?: string | null) =>
      request<UnitOpenNoteList>(withQuery(PATHS.unitOpenNotes(encoded(unitId)), { cursor }), {
        accessToken,
        keys: [...NOTE_LIST_KEYS, 'nextCursor'],
      }),

    addNote: (accessToken: string, unitId: string, body: NewUnitNoteRequest) =>
      request<UnitNote>(PATHS.unitNotes(encoded(unitId)), { accessToken, body, keys: NOTE_KEYS }),

    patchNote: (accessToken: string, noteId: string, body: UpdateUnitNoteRequest) =>
      request<UnitNote>(PATHS.note(encoded(noteId)), {
        method: 'PATCH',
        accessToken,
        body,
        keys: NOTE_KEYS,
      }),

    // No keys and no answer type here, nor for the two fine changes below: callers get nothing
    // typed to read.
    deleteNote: (accessToken: string, noteId: string) =>
      request(PATHS.note(encoded(noteId)), { method: 'DELETE', accessToken }),

    move: (accessToken: string, unitId: string, body: UnitMoveRequest) =>
      request<UnitMoveResult>(PATHS.unitMove(encoded(unitId)), {
        accessToken,
        body,
        keys: ['unitId', 'stage'],
      }),

    stats: (accessToken: string) =>
      request<WorkshopStats>(PATHS.stats, { accessToken, keys: ['inRepair', 'inCosmetic'] }),

    releasedToday: (accessToken: string) =>
      request<ReleasedTodayList>(PATHS.releasedToday, { accessToken, keys: LIST_KEYS }),

    // Shares the answer type of releasedToday; only the path tells the two lists apart.
    returnedToday: (accessToken: string) =>
      request<ReleasedTodayList>(PATHS.returnedToday, { accessToken, keys: LIST_KEYS }),

    fines: (accessToken: string) =>
      request<StaffFineList>(PATHS.fines, { accessToken, keys: LIST_KEYS }),

    fineItems: (accessToken: string, fineId: string, body: FineItemsRequest) =>
      request(PATHS.fineItems(encoded(fineId)), { method: 'PATCH', accessToken, body }),

    fineDecision: (accessToken: string, fineId: string, body: FineDecisionRequest) =>
      request(PATHS.fineDecision(encoded(fineId)), { accessToken, body }),

    reminders: (accessToken: string) =>
      request<WorkshopReminderList>(PATHS.reminders, { accessToken, keys: LIST_KEYS }),

    riderFines: (accessToken: string) =>
      request<RiderFineList>(PATHS.riderFines, { accessToken, keys: LIST_KEYS }),
  };
}
