import type { MirrorClientCard } from '@tavo/contract/schemas/staff';
import type { Park } from '../park';
import { type Account, isRider, type Rider } from './accounts';

type Details = 'number' | 'birthday' | 'address' | 'email' | 'comment' | 'source' | 'legalEntity';

/** A card in the park's CRM. It is a rider's when one of its phones is his; it outlives the account. */
export interface Client extends Pick<MirrorClientCard, 'name' | 'inviteCode' | Details> {
  id: string;
  /** 10 digits each. */
  phones: string[];
  createdAt: number;
}

export function addClient(park: Park, card: Pick<Client, 'name' | 'phones'> & Partial<Client>) {
  const number = park.clients.length + 1;
  const client: Client = {
    id: String(5000 + number),
    number: String(number),
    inviteCode: `TK${(1_000_000 + number * 7919).toString(36).toUpperCase()}`,
    birthday: null,
    address: null,
    email: null,
    comment: null,
    source: null,
    legalEntity: false,
    createdAt: park.clock.now(),
    ...card,
  };
  park.clients.push(client);
  return client;
}

export const clientById = (park: Park, id: string | null) =>
  park.clients.find((client) => client.id === id);

export const clientOf = (park: Park, { phone }: Pick<Account, 'phone'>) =>
  park.clients.find(({ phones }) => phones.includes(phone));

/** The rider's card in the CRM; he gets one with his first rent. */
export const openClient = (park: Park, { phone, rider }: Rider) =>
  clientOf(park, { phone }) ??
  addClient(park, { name: rider.name, phones: [phone], email: rider.email });

/** Nobody, for a client without the app. */
export const riderOfClient = (park: Park, { phones }: Client): Rider | undefined =>
  phones.map(park.accounts.byPhone).find(isRider);
