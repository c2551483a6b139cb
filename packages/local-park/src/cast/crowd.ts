/** The clients whom nobody signs in as: they fill the staff's lists. */
import { RENT_TERMS } from '@tavo/domain/tariffs';
import type { Park } from '../park';
import { addClient, type Client } from '../records/clients';
import { NORTH_BRANCH_ID } from './fleet';
import {
  daysAgo,
  type RentStory,
  seedMaintenance,
  seedPastRent,
  seedRent,
  seedRider,
} from './histories';
import { nth, personAt } from './names';

/**
 * The last seven people, at 82 to 88, are the newcomers, except for 83 and 87: these have no app
 * and become ordinary clients.
 */
const CROWD_SIZE = 89;
const SOURCES = ['Посоветовал друг', 'Объявление', 'Увидел байк на улице', null];
const PAST_MODELS = ['u5-45', 'w33-max-30', 'u3-pro-30', 'u2-45', 'u3-pro-45'];

/**
 * Spread into the rents of the other branch; rows without it fall to the default branch in
 * seedRent.
 */
const north = { branchId: NORTH_BRANCH_ID };

/** Of the first people of the crowd, one each. `serviced` is the last maintenance, in days ago. */
const RUNNING: (RentStory & { serviced?: number })[] = [
  // Maintenance two days overdue, then due today, tomorrow, in three days and in four.
  { modelId: 'u5-45', term: 'month', began: 16, batteries: [45, 45] },
  { modelId: 'u2-45', term: 'month', began: 14 },
  { modelId: 'w33-max-30', term: 'month', began: 27, serviced: 13 },
  { modelId: 'u3-pro-45', term: 'month', began: 11, batteries: [45] },
  { modelId: 'u2-pro-45', term: 'month', began: 10 },
  // Overdue, then ending today and tomorrow.
  { modelId: 'u3-pro-30', term: 'week', began: 8 },
  { modelId: 'u5-45', term: 'twoWeeks', began: 19, serviced: 6, unpaidRub: 2100 },
  { modelId: 'w33-max-30', term: 'twoWeeks', began: 23, serviced: 9, unpaidRub: 6200 },
  { modelId: 'u2-45', term: 'week', began: 7, batteries: [30] },
  { modelId: 'u5-45', term: 'week', began: 6 },
  // Deposits that are short, over and unreadable.
  { modelId: 'u2-45', term: 'month', began: 5, depositRub: 1000 },
  { modelId: 'w33-max-30', term: 'twoWeeks', began: 4, depositRub: 2000 },
  { modelId: 'u3-pro-30', term: 'month', began: 21, serviced: 7, depositRub: null },
  // Nothing amiss.
  { modelId: 'u5-45', term: 'month', began: 20, serviced: 6, batteries: [30] },
  { modelId: 'u2-pro-45', term: 'twoWeeks', began: 3, batteries: [45] },
  { modelId: 'u2-pro-45', term: 'month', began: 18, serviced: 4 },
  { modelId: 'u2-45', term: 'twoWeeks', began: 8 },
  { modelId: 'u3-pro-45', term: 'week', began: 1 },
  { modelId: 'w33-max-30', term: 'week', began: 2, batteries: [30] },
  { modelId: 'u9-52', term: 'month', began: 9 },
  { modelId: 'u5-45', term: 'month', began: 24, serviced: 8, ...north },
  { modelId: 'u3-pro-30', term: 'twoWeeks', began: 5, batteries: [30], ...north },
  { modelId: 'w33-max-30', term: 'week', began: 4, ...north },
  { modelId: 'u2-45', term: 'week', began: 9, ...north },
];

/**
 * Keyed by the place in the crowd, and laid over the usual card. Person 13 has the app and a
 * running rent; 31 and 39 have neither, so no account contradicts their altered names.
 */
const ODD_CARDS: Record<number, (phone: string) => Partial<Client>> = {
  13: (phone) => ({ phones: [phone, '9529001122'], comment: 'Второй номер — рабочий' }),
  31: () => ({ name: null, birthday: null, address: null }),
  39: () => ({ name: 'ООО «Быстрая доставка»', legalEntity: true, birthday: null }),
};

export function seedCrowd(park: Park) {
  for (let index = 0; index < CROWD_SIZE; index += 1) {
    const { name, phone, ...details } = personAt(index);
    // Undefined once the table of running rents is used up; the rest of the crowd has past rents
    // only.
    const running = RUNNING[index];
    // One in four goes without the app, but the first five have it regardless, which only matters
    // for person 3.
    const hasApp = index < 5 || index % 4 !== 3;
    // The last few have only just registered, and are not in the CRM yet.
    const newFor = CROWD_SIZE - index;
    if (hasApp && newFor <= 7) {
      seedRider(park, phone, name, { since: newFor });
      continue;
    }

    // A running rent comes with none or one before it. Without one there is at least one past
    // rent, so each client has some history.
    const pastRents = running ? index % 2 : 1 + (index % 2);
    // The last past rent starts at least 35 days before the running one, or 32 days before now,
    // which leaves room for a month. Person 25 gets 32 + 925 % 260 = 177 days.
    const lastBegan = running ? running.began + 35 : 32 + ((index * 37) % 260);
    // The start of the oldest rent, so that nobody rents before being registered. Person 25 has
    // two past rents, 177 and 217 days ago, and so dates from 217.
    const since = pastRents > 0 ? lastBegan + (pastRents - 1) * 40 : (running?.began ?? 0);
    if (hasApp) seedRider(park, phone, name, { since, verified: index % 9 !== 8 });
    const client = addClient(park, {
      name,
      phones: [phone],
      ...details,
      source: nth(SOURCES, index),
      createdAt: daysAgo(park, since),
      ...ODD_CARDS[index]?.(phone),
    });

    if (running) {
      // The maintenance is taken out first, as seedRent passes the fields it doesn't know on to
      // the rent.
      const { serviced, ...story } = running;
      const rent = seedRent(park, client, story);
      if (serviced) seedMaintenance(park, rent, serviced);
    }
    for (let past = 0; past < pastRents; past += 1) {
      const [modelId, term] = [nth(PAST_MODELS, index + past), nth(RENT_TERMS, index + past)];
      // Steps of 40 days keep one client's past rents from overlapping.
      seedPastRent(park, client, { modelId, term, began: lastBegan + past * 40 });
    }
  }
}
