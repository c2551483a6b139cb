/*
 * Builds the calls behind the client list and the client cards: search, the cards themselves,
 * rider actions, notes, renaming and deletion. App riders are addressed by `riderId` and mirrored
 * CRM clients by `crmId`, and the two ids go to different paths. The reads and the deletion name
 * the fields of their answer, while the other writes ask for none.
 */
import { BLACKLIST_PATHS } from '@tavo/contract/blacklist';
import type { DeleteRiderResult } from '@tavo/contract/schemas/blacklist';
import type { ClientList, ClientTab, MirrorClientCard } from '@tavo/contract/schemas/staff';
import type {
  AdminRiderCard,
  RiderActionRequest,
  RiderBasicCard,
} from '@tavo/contract/schemas/staff-riders';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

/**
 * Taken from the contract, so the allowed actions change together with the request schema.
 */
export type RiderAction = RiderActionRequest['action'];

export function createClientsApi(request: Request) {
  return {
    clients: (accessToken: string, q: string, tab: ClientTab) =>
      request<ClientList>(withQuery(ADMIN_PATHS.clients, { q, tab }), {
        accessToken,
        keys: ['items', 'counts', 'syncedAt'],
      }),

    rider: (accessToken: string, riderId: string) =>
      request<AdminRiderCard>(ADMIN_PATHS.rider(riderId), {
        accessToken,
        keys: ['rider', 'tickets'],
      }),

    // A separate path with a flatter answer than `rider`: name and phone stand at the top level
    // here, not under `rider`.
    riderBasic: (accessToken: string, riderId: string) =>
      request<RiderBasicCard>(ADMIN_PATHS.riderBasic(riderId), {
        accessToken,
        keys: ['id', 'name', 'phone', 'tickets'],
      }),

    crmClient: (accessToken: string, crmId: string) =>
      request<MirrorClientCard>(ADMIN_PATHS.crmClient(crmId), {
        accessToken,
        keys: ['crmId', 'phones', 'inviteCode', 'batteries', 'rents'],
      }),

    // `bikeId` is added only when it isn't empty. Without it the body is just the action, with no
    // undefined or blank bike.
    action: (accessToken: string, riderId: string, action: RiderAction, bikeId?: string) =>
      request(ADMIN_PATHS.riderActions(riderId), {
        accessToken,
        body: { action, ...(bikeId && { bikeId }) },
      }),

    addNote: (accessToken: string, riderId: string, text: string) =>
      request(ADMIN_PATHS.riderNotes(riderId), { accessToken, body: { text } }),

    // A note is addressed by rider and note together, so both ids have to belong to the same card.
    editNote: (accessToken: string, riderId: string, noteId: string, text: string) =>
      request(ADMIN_PATHS.riderNote(riderId, noteId), {
        method: 'PATCH',
        accessToken,
        body: { text },
      }),

    // The same path as `editNote`; only the method tells deleting from editing.
    deleteNote: (accessToken: string, riderId: string, noteId: string) =>
      request(ADMIN_PATHS.riderNote(riderId, noteId), { method: 'DELETE', accessToken }),

    renameRider: (accessToken: string, riderId: string, name: string) =>
      request(ADMIN_PATHS.riderName(riderId), { method: 'PATCH', accessToken, body: { name } }),

    // The `blacklist` choice goes into the path builder, as this request has no body. The answer
    // reports the outcome in `blacklisted`.
    deleteRider: (accessToken: string, riderId: string, blacklist: boolean) =>
      request<DeleteRiderResult>(BLACKLIST_PATHS.deleteRider(riderId, blacklist), {
        method: 'DELETE',
        accessToken,
        keys: ['blacklisted'],
      }),
  };
}
