import type { RentPayment } from '@tavo/contract/schemas/me';
import type { MaintenanceMark } from '@tavo/contract/schemas/staff-riders';
import { extendTermFromDates } from '@tavo/domain/rent-terms';
import type { RentTerm } from '@tavo/domain/tariffs';
import type { Park } from '../park';
import { tellOfRider, toStaff } from '../telling/events';
import type { Account } from './accounts';
import { DEFAULT_BRANCH_ID } from './branches';
import { type Client, clientOf, riderOfClient } from './clients';
import { addNewestFirst } from './newest-first';
import type { Unit } from './units';

/** A line of a rent. */
export interface RentItem extends Pick<Unit, 'kind' | 'title' | 'modelId'> {
  /** Null where the CRM names only the model. */
  unitId: string | null;
  sumRub: number;
  /** A bike's planned maintenance during this rent, oldest first. The note is for the next one. */
  marks: (MaintenanceMark & { note: string | null })[];
}

/** A rent in the park's CRM. Its state and sums are worked out, in `rent-figures.ts`. */
export interface Rent {
  id: string;
  client: Client;
  branchId: string;
  /** The app's order that it was issued for. */
  orderId: string | null;
  startsAt: number;
  endsAt: number;
  /** What it was taken for at first, and is extended by. */
  term: RentTerm | null;
  ended: { at: number; state: 'CLOSED' | 'CANCELED' } | null;
  items: RentItem[];
  discountRub: number;
  /** Oldest first; the deposit is not among them. */
  payments: RentPayment[];
  /** Null when the CRM's amount can't be read. */
  depositRub: number | null;
  comment: string | null;
}

export type NewRent = Pick<Rent, 'client' | 'endsAt' | 'items'> & Partial<Omit<Rent, 'id'>>;

export function rentItem({ id, kind, title, modelId }: Unit, sumRub: number): RentItem {
  return { unitId: id, kind, title, modelId, sumRub, marks: [] };
}

export const rentsOfClient = (park: Park, client: Client | undefined) =>
  park.rents.filter((rent) => rent.client === client);

/** Newest first, ended ones too. */
export const rentsOf = (park: Park, account: Account) =>
  rentsOfClient(park, clientOf(park, account));

/** From now, unless it names its start. */
export function openRent(park: Park, terms: NewRent): Rent {
  const startsAt = terms.startsAt ?? park.clock.now();
  const rent: Rent = {
    id: String(70_001 + park.rents.length),
    branchId: DEFAULT_BRANCH_ID,
    orderId: null,
    startsAt,
    term: extendTermFromDates(startsAt, terms.endsAt),
    ended: null,
    discountRub: 0,
    payments: [],
    depositRub: 0,
    comment: null,
    ...terms,
  };
  changeRent(park, rent, () => addNewestFirst(park.rents, rent, ({ startsAt }) => startsAt));
  return rent;
}

/** `CLOSED`: the bike came back. `CANCELED`: the rent never was, and its money went back. */
export function endRent(park: Park, rent: Rent, state: 'CLOSED' | 'CANCELED') {
  changeRent(park, rent, () => {
    rent.ended = { at: park.clock.now(), state };
    if (state === 'CANCELED') rent.payments = [];
  });
}

export function addPayment(park: Park, rent: Rent, amountKopecks: number) {
  changeRent(park, rent, () => rent.payments.push({ at: park.clock.now(), amountKopecks }));
}

/** Every change of a rent goes through here: both sides are told. */
export function changeRent(park: Park, rent: Rent, change: () => void) {
  change();
  park.events.send(toStaff, 'crm.updated');
  const rider = riderOfClient(park, rent.client);
  if (rider) tellOfRider(park, rider.id);
}
