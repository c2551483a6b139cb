/*
 * Gathers the requests about clients that the staff screens make. Reads are wrapped by withToken
 * and return data; changes go through attempt, which is given the request, the success text and
 * the failure text, and yield a StaffResult. Names and notes are tidied here before sending, so
 * callers can pass what was typed.
 */
import type { ClientRow } from '@tavo/contract/schemas/staff';
import type { RiderNote } from '@tavo/contract/schemas/staff-riders';
import { fioDraft } from '@tavo/domain/full-names';
import { hasFields, type SendOnce } from '@/core/send-once';
import { ru } from '@/i18n';
import type { RiderAction } from '../api/clients-api';
import { attempt, staffApi, type StaffResult, withToken } from '../api/staff-call';
import {
  actionFailureText,
  deletedText,
  deleteRiderFailureText,
  noteFailureText,
  renameFailureText,
} from './client-results';
import { clients } from './clients';

export const fetchRiderCard = withToken(staffApi.rider);
export const fetchRiderBasic = withToken(staffApi.riderBasic);
export const fetchCrmCard = withToken(staffApi.crmClient);

export type AppClientRow = ClientRow & { riderId: string };

/** Only those who have an account: the others can't be written to. */
export const searchAppClients = withToken(async (token, query: string) => {
  // Asks for the 'all' tab, so the search isn't narrowed by the tab open in the list of clients.
  // The type guard then lets callers use riderId without a null check.
  const { items } = await staffApi.clients(token, query, 'all');
  return items.filter((row): row is AppClientRow => row.riderId !== null);
});

export const runRiderAction = (
  riderId: string,
  action: RiderAction,
  message: string,
  bikeId?: string,
) =>
  attempt(
    (token) => staffApi.action(token, riderId, action, bikeId),
    () => message,
    actionFailureText,
  );

/**
 * A name that fails the local check returns its explanation without a request. What is sent is the
 * draft's value, not the text as typed.
 */
export async function renameRider(riderId: string, name: string): Promise<StaffResult> {
  const draft = fioDraft(name);
  if (!draft.ok) return { ok: false, message: draft.text };
  return attempt(
    (token) => staffApi.renameRider(token, riderId, draft.value),
    () => ru.rename228.saved,
    renameFailureText,
  );
}

export async function removeRider(riderId: string, blacklist: boolean): Promise<StaffResult> {
  const result = await attempt(
    (token) => staffApi.deleteRider(token, riderId, blacklist),
    deletedText,
    deleteRiderFailureText,
  );
  // Reloads the list only if it has been loaded before, and doesn't wait for it: the result of the
  // removal is returned at once.
  if (result.ok && clients.store.getState().list) void clients.load();
  return result;
}

export function addRiderNote(
  once: SendOnce,
  riderId: string,
  typed: string,
  listed: readonly RiderNote[],
) {
  // The same trimmed text is sent and looked for by isSent. If the two differed, a note already on
  // the server wouldn't be recognised.
  const text = typed.trim();
  return attempt(
    (token) =>
      once.send({
        listed,
        // A card that comes without notes counts as an empty list.
        load: async () => (await staffApi.rider(token, riderId)).notes ?? [],
        isSent: hasFields({ text }),
        send: () => staffApi.addNote(token, riderId, text),
      }),
    () => ru.staffBatchRiders.noteSaved,
    noteFailureText,
  );
}

export const editRiderNote = (riderId: string, noteId: string, text: string) =>
  attempt(
    (token) => staffApi.editNote(token, riderId, noteId, text.trim()),
    () => ru.staffBatchRiders.noteSaved,
    noteFailureText,
  );

export const deleteRiderNote = (riderId: string, noteId: string) =>
  attempt(
    (token) => staffApi.deleteNote(token, riderId, noteId),
    () => ru.staffBatchRiders.noteDeleted,
    noteFailureText,
  );
