/*
 * Builds the cards staff see of an app rider. `riderCardOf` gathers the full one and blanks the
 * parts the member may not see, while `basicCardOf` gives the short one without the CRM, orders or
 * notes. Both read the profile for personal details and the rents for maintenance. `rentStatusOf`
 * is shared with the client list, which calls it for riders whom the CRM doesn't know.
 */
import type { Me } from '@tavo/contract/schemas/me';
import type {
  AdminRider,
  AdminRiderCard,
  MaintenanceMark,
  RiderBasicCard,
} from '@tavo/contract/schemas/staff-riders';
import { earliestBikeMaintenance } from '@tavo/domain/maintenance-marks';
import { rentStatusByDates } from '@tavo/domain/rent-status';
import type { Park } from '../../park';
import type { Rider, Staff } from '../../records/accounts';
import { clientOf } from '../../records/clients';
import { profileOf } from '../../records/profile';
import { bikesOf, isBoughtOut, mainRent, rentedBikes } from '../../records/rent-figures';
import { rentsOf } from '../../records/rents';
import { mayDo } from '../../server/guard';
import { staffView } from '../orders/booked-order';
import { riderTicketView, ticketsOf } from '../tickets/records';
import { crmCardOf } from './crm-card';
import { notesOf } from './notes';

/**
 * Counted after the filter on the rider, so other riders' entries don't use up the 20.
 */
const AUDIT_SHOWN = 20;

export function rentStatusOf(
  park: Park,
  account: Rider,
  me: Me,
  maintenanceDueAt: number | null = null,
) {
  const rent = mainRent(rentsOf(park, account));
  // A bought-out bike has no end date, so the profile's `rentEndsAt` is ignored and can't make it
  // overdue.
  const endsAt = rent && isBoughtOut(rent) ? null : me.rentEndsAt;
  const dates = { startedAt: me.rentStartedAt, endsAt, maintenanceDueAt };
  return rentStatusByDates(dates, park.clock.now());
}

export function adminRiderOf(park: Park, account: Rider): AdminRider {
  const me = profileOf(park, account);
  const { phone, name, email, riderCode, verified, consents } = me;
  const { rentStartedAt, renewals, bikeId, battery, maintenanceDone } = me;
  // When this finds nothing, `next?.at.dueAt` below is undefined and `rentStatusOf` falls back to
  // its null default.
  const next = earliestBikeMaintenance(rentedBikes(rentsOf(park, account), park.clock.now()));
  // Riders without `clientSince` are dated by their `pdn` consent.
  const createdAt = me.clientSince ?? consents.pdn.at;
  return {
    id: account.id,
    ...{ phone, name, email, riderCode, verified, consents },
    ...{ rentStartedAt, renewals, bikeId, battery, maintenanceDone },
    createdAt,
    // The park keeps no time of a card's last change, and the app reads none.
    updatedAt: createdAt,
    rent: rentStatusOf(park, account, me, next?.at.dueAt),
  };
}

export function riderCardOf(park: Park, account: Rider, member: Staff): AdminRiderCard {
  const client = clientOf(park, account);
  // Serves both orders and audit entries; one with a null `riderId` belongs to no rider and never
  // matches.
  const isOwn = ({ riderId }: { riderId: string | null }) => riderId === account.id;
  const orders = park.orders.filter(isOwn).map((order) => staffView(park, order));
  // A part the member may not see is null, while one that merely has nothing in it is an empty
  // list, so a reader can tell the two apart.
  return {
    rider: adminRiderOf(park, account),
    crm: client ? crmCardOf(park, client) : null,
    tickets: ticketsOf(park, account.id).map(riderTicketView),
    orders: mayDo(member, 'manageOrders') ? orders : null,
    notes: mayDo(member, 'writeNote') ? notesOf(park, account.id) : null,
    audit: mayDo(member, 'viewAudit') ? park.audit.filter(isOwn).slice(0, AUDIT_SHOWN) : null,
    maintenance: lastMaintenance(park, account),
  };
}

export function basicCardOf(park: Park, account: Rider): RiderBasicCard {
  const { name, phone, bikeTitle = null } = profileOf(park, account);
  return {
    id: account.id,
    name,
    phone,
    bikeTitle,
    tickets: ticketsOf(park, account.id).map(riderTicketView),
    maintenance: lastMaintenance(park, account),
  };
}

function lastMaintenance(park: Park, account: Rider): MaintenanceMark | null {
  // `flatMap` makes a new array, so sorting it leaves the bikes' own marks in their order. Of
  // marks at 5 and 9 the one at 9 is taken; with none the result is null.
  const [last] = rentsOf(park, account)
    .flatMap(bikesOf)
    .flatMap(({ marks }) => marks)
    .sort((a, b) => b.at - a.at);
  return last ? { at: last.at, adminRole: last.adminRole, adminTitle: last.adminTitle } : null;
}
