/*
 * Plugs the club card into the park, with one seeded card and removal by rider id.
 */
import type { Area } from '../../area';
import { clubCards, showCard } from './records';
import { clubCardRoutes } from './routes';

export const clubCard = {
  routes: [clubCardRoutes],
  seed: (park) => showCard(park, park.accounts.rider('9130000002')),
  forget: (park, { id }) => void clubCards(park).delete(id),
} satisfies Area;
