/*
 * Computes the overdue rents and overdue maintenance from the park's rents at the present clock
 * time. Nothing is stored, so the lists and the morning counts made from them follow each payment
 * or service at once. Both put the longest overdue first.
 */
import type { StaffOverdueList } from '@tavo/contract/schemas/staff-feed';
import { nskDaysBetween } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import { bikesOf, crmState, paidUntil, rentedBikes } from '../../records/rent-figures';

export function overdueRents(park: Park): StaffOverdueList {
  const now = park.clock.now();
  const items = park.rents
    .filter((rent) => crmState(rent, now) === 'OVERDUE')
    .map((rent) => {
      const dueAt = paidUntil(rent, now);
      // Only the first bike gives its title; a rent without bikes gets null.
      const bikeTitle = bikesOf(rent)[0]?.title ?? null;
      return {
        id: rent.id,
        name: rent.client.name,
        bikeTitle,
        dueAt,
        overdueDays: nskDaysBetween(dueAt, now),
      };
    });
  return { items: items.sort((a, b) => a.dueAt - b.dueAt) };
}

export function overdueMaintenance(park: Park): StaffOverdueList {
  const bikes = rentedBikes(park.rents, park.clock.now());
  // A negative inDays means overdue, so -3 becomes 3 overdue days, while 0 goes into todayCount
  // instead. The id joins the rent with the bike's position in it, because one rent may hold
  // several bikes.
  const items = bikes
    .filter(({ at }) => at.inDays < 0)
    .map(({ rent, bike, at }) => ({
      id: `${rent.id}:${rent.items.indexOf(bike)}`,
      name: rent.client.name,
      bikeTitle: bike.title,
      dueAt: at.dueAt,
      overdueDays: -at.inDays,
    }));
  return {
    items: items.sort((a, b) => a.dueAt - b.dueAt),
    todayCount: bikes.filter(({ at }) => at.inDays === 0).length,
  };
}
