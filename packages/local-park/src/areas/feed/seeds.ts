import { HOUR_MS } from '@tavo/domain/park-time';
import { daysAgo } from '../../cast/histories';
import type { Park } from '../../park';
import { isStaff } from '../../records/accounts';
import { addFeedItem } from '../../telling/staff-feed';
import { overdueMaintenance, overdueRents } from './overdue';

export function seedFeed(park: Park) {
  seedRegistrations(park);
  const rents = overdueRents(park).items.length;
  const bikes = overdueMaintenance(park).items.length;
  const running = park.rents.filter(({ ended }) => !ended).length;
  const inWorkshop = park.units.filter(({ workshop }) => workshop).length;

  park.clock.asOf(park.clock.now() - HOUR_MS, () => {
    addFeedItem(park, {
      kind: 'maintenance_due',
      overdueSummary: 'maintenance',
      title: 'Плановое ТО',
      text: `Просрочено: ${bikes}`,
      ref: null,
    });
    addFeedItem(park, {
      kind: 'rent_overdue',
      overdueSummary: 'rent',
      title: 'Просрочена оплата',
      text: `Аренд: ${rents}`,
      ref: null,
    });
    addFeedItem(park, {
      kind: 'digest',
      title: 'Утро в парке',
      text: `Идёт аренд: ${running}. В мастерской единиц: ${inWorkshop}.`,
      ref: null,
    });
  });
}

/** Everybody has read all but the last days' ones. */
function seedRegistrations(park: Park) {
  const team = park.accounts.all().filter(isStaff);
  for (const { id, rider } of park.accounts.riders()) {
    const at = rider.clientSince ?? 0;
    park.clock.asOf(at, () => {
      const ref = { kind: 'rider', id } as const;
      const { readBy } = addFeedItem(park, {
        kind: 'rider_new',
        title: 'Новый клиент',
        text: rider.name,
        ref,
        riderId: id,
      });
      if (at < daysAgo(park, 2)) for (const member of team) readBy.add(member.id);
    });
  }
}
