/*
 * Records fines, answers who owes one, and tells staff and rider when a fine is added or decided.
 * A fine hangs on a client's card, not on an account, so a client without the app can have one,
 * and a rider's are found through his phone number.
 */
import { randomUUID } from 'node:crypto';
import type { FineDecisionRequest, StaffFine } from '@tavo/contract/schemas/intake';
import type { Park } from '../park';
import { toRider, toStaff } from '../telling/events';
import type { Account } from './accounts';
import { type Client, clientOf, riderOfClient } from './clients';
import { addNewestFirst } from './newest-first';

/** What a rider is charged for the damage found at an intake. */
export interface Fine extends Pick<
  StaffFine,
  'id' | 'unitId' | 'items' | 'status' | 'promisedAt' | 'paidAt' | 'createdAt'
> {
  /** Who pays, with the app or without it. */
  client: Client;
  lastRemindedAt: number | null;
}

type Charge = Pick<Fine, 'unitId' | 'items' | 'client'>;

/**
 * An integer sum: items of 150000 and 50000 give 200000 kopecks, and no items give 0.
 */
export const fineTotalKopecks = ({ items }: Fine) =>
  items.reduce((total, { amountKopecks }) => total + amountKopecks, 0);

/** Newest first, paid ones too. */
export const finesOf = (park: Park, account: Account) => {
  // Without a card this is undefined, which matches no fine. Cards are compared by identity, so a
  // copy of one would own nothing.
  const own = clientOf(park, account);
  return park.fines.filter(({ client }) => client === own);
};

/**
 * A promised fine is still owed.
 */
export const owesFine = (park: Park, account: Account) =>
  finesOf(park, account).some(({ status }) => status !== 'paid');

export function addFine(park: Park, charge: Charge): Fine {
  const fine: Fine = {
    id: randomUUID(),
    status: 'pending',
    promisedAt: null,
    paidAt: null,
    lastRemindedAt: null,
    createdAt: park.clock.now(),
    ...charge,
  };
  addNewestFirst(park.fines, fine, ({ createdAt }) => createdAt);
  tellOfFine(park, fine);
  return fine;
}

/** It is paid, or promised for a day. */
export function decideFine(park: Park, fine: Fine, step: FineDecisionRequest) {
  fine.status = step.decision;
  if (step.decision === 'paid') fine.paidAt = park.clock.now();
  else fine.promisedAt = step.promisedAt;
  tellOfFine(park, fine);
}

export function tellOfFine(park: Park, { id, client }: Fine) {
  park.events.send(toStaff, 'fine.updated', { id });
  // The first of the client's phones that has a rider's card decides who hears of it; with none,
  // only staff do.
  const rider = riderOfClient(park, client);
  if (rider) park.events.send(toRider(rider.id), 'fine.updated', { id });
}
