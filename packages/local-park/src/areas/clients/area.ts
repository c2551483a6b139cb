/*
 * Plugs the client list, rider cards and staff notes into the park: routes, opening notes, and
 * removal by rider id.
 */
import type { Area } from '../../area';
import { accountRoutes } from './account-routes';
import { cardRoutes } from './card-routes';
import { noteRoutes } from './note-routes';
import { notesByRider, seedNotes } from './notes';

export const clients = {
  routes: [cardRoutes, accountRoutes, noteRoutes],
  seed: seedNotes,
  forget: (park, { id }) => void notesByRider(park).delete(id),
} satisfies Area;
