/*
 * Builds the searchable list that joins app riders and CRM clients into one row per person.
 * `everybody` pairs the two sources, `isFound` narrows them by the query, and `rowOf` makes the
 * rows, taking rent figures from the CRM card or, failing that, from the rider's own profile. The
 * tabs are applied last, over finished rows, so the counts and the items come from the same set.
 */
import type {
  ClientList,
  ClientListQuery,
  ClientRow,
  ClientTab,
} from '@tavo/contract/schemas/staff';
import { CLIENT_TABS } from '@tavo/contract/staff';
import { crmBikeRentStatus, type RentStatusView } from '@tavo/domain/rent-status';
import { collapseSpaces } from '@tavo/domain/text';
import { foldUnitText, unitDisplayTitle } from '@tavo/domain/unit-numbers';
import type { Park } from '../../park';
import type { Rider } from '../../records/accounts';
import { type Client, clientOf, riderOfClient } from '../../records/clients';
import { profileOf } from '../../records/profile';
import { bikesOf } from '../../records/rent-figures';
import { rentsOfClient } from '../../records/rents';
import { crmCardOf } from './crm-card';
import { rentStatusOf } from './rider-cards';

/** A rider with or without a card in the CRM, or a client without the app. */
type Person = { since: number } & (
  { account: Rider; client: Client | undefined } | { account?: undefined; client: Client }
);

/**
 * Tabs overlap: an overdue row counts under `all`, `rent` and `overdue`. Clients without the app
 * are in neither `verified` nor `unverified`, so those two add up to `app`.
 */
const IN_TAB: Record<ClientTab, (row: ClientRow) => boolean> = {
  all: () => true,
  rent: ({ rent }) => rent !== 'none',
  overdue: ({ rent }) => rent === 'overdue',
  verified: ({ verified }) => verified,
  unverified: ({ hasApp, verified }) => hasApp && !verified,
  app: ({ hasApp }) => hasApp,
  noapp: ({ hasApp }) => !hasApp,
};

const ROW_RENT: Record<RentStatusView['status'], ClientRow['rent']> = {
  none: 'none',
  prepaid: 'rent',
  active: 'rent',
  ending: 'ending',
  overdue: 'overdue',
};

/** The newest clients first. The counts are of those whom the search finds. */
export function clientList(
  park: Park,
  { q = '', tab = 'all', limit }: ClientListQuery,
): ClientList {
  const rows = everybody(park)
    .filter((person) => isFound(park, person, q))
    .sort((a, b) => b.since - a.since)
    .map((person) => rowOf(park, person));
  // Counted before the tab and the limit cut the rows: a limit of 10 shortens `items` but leaves
  // each count whole.
  const counts = CLIENT_TABS.map((each) => [each, rows.filter(IN_TAB[each]).length]);
  return {
    items: rows.filter(IN_TAB[tab]).slice(0, Number(limit ?? Infinity)),
    counts: Object.fromEntries(counts) as ClientList['counts'],
    syncedAt: park.clock.now(),
  };
}

function everybody(park: Park): Person[] {
  // Checks all the client's phones, since a colleague may be in the CRM under any of them.
  const isStaffs = ({ phones }: Client) => phones.some((one) => park.accounts.byPhone(one)?.staff);
  const withApp = park.accounts.riders().map((account) => ({
    account,
    client: clientOf(park, account),
    since: account.rider.clientSince ?? 0,
  }));
  // A client whose rider is known is already in `withApp`; without this check he would be listed
  // twice.
  const without = park.clients
    .filter((client) => !riderOfClient(park, client) && !isStaffs(client))
    .map((client) => ({ client, since: client.createdAt }));
  return [...withApp, ...without];
}

function isFound(park: Park, { account, client }: Person, query: string): boolean {
  const text = collapseSpaces(query);
  const plain = (name?: string | null) => (name ?? '').toLowerCase().replaceAll('ё', 'е');
  // An empty query gives one empty word, which any name contains, so everybody is found.
  const words = plain(text).split(' ');
  // All words must be in the same name, in any order.
  const byName = [account?.rider.name, client?.name].some((name) =>
    words.every((word) => plain(name).includes(word)),
  );

  // Read as a phone only when the query holds nothing but digits, spaces, brackets, plus and
  // minus.
  const digits = /^[\d\s()+-]+$/.test(text) ? text.replace(/\D/g, '') : '';
  const phones = client?.phones ?? (account ? [account.phone] : []);
  // Both prefixes are tried at once: 8 (913) 000-00-02 becomes 89130000002 and is found in
  // `79130000002 89130000002`. The space keeps a match from running across the two.
  const byPhone = digits !== '' && phones.some((one) => `7${one} 8${one}`.includes(digits));

  const byBike = rentsOfClient(park, client)
    .filter(({ ended }) => !ended)
    .flatMap(bikesOf)
    .some(({ title }) => foldUnitText(unitDisplayTitle(title)).includes(foldUnitText(text)));
  return byName || byPhone || byBike;
}

function rowOf(park: Park, person: Person): ClientRow {
  const { account, client } = person;
  const { status, ...held } = heldBy(park, person);
  return {
    key: person.account ? person.account.id : person.client.id,
    riderId: account?.id ?? null,
    crmId: client?.id ?? null,
    name: account?.rider.name ?? client?.name ?? null,
    phone: account?.phone ?? client?.phones[0] ?? null,
    hasApp: account !== undefined,
    verified: account?.rider.verified ?? false,
    rent: ROW_RENT[status?.status ?? 'none'],
    rentEndsAt: status?.endsAt ?? null,
    rentDaysLeft: status?.daysLeft ?? null,
    ...held,
  };
}

/** What the person has out: by the CRM, or by the rider's card where the CRM doesn't know him. */
function heldBy(park: Park, person: Person) {
  if (!person.account) return heldInCrm(park, person.client);
  if (person.client) return heldInCrm(park, person.client);
  const me = profileOf(park, person.account);
  return {
    status: rentStatusOf(park, person.account, me),
    bikeTitle: me.bikeTitle ?? null,
    modelId: me.bikeId,
    batteries: Number(me.battery),
    debtRub: null,
  };
}

/**
 * `status` is null when the card has no bike, and `rowOf` turns that into `none`.
 */
function heldInCrm(park: Park, client: Client) {
  const { bike, batteries, debtRub } = crmCardOf(park, client);
  return {
    status: bike && crmBikeRentStatus(bike, park.clock.now()),
    bikeTitle: bike?.title ?? null,
    modelId: bike?.modelId ?? null,
    batteries: batteries.length,
    debtRub,
  };
}
