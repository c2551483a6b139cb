/** The riders behind the sign-in numbers. Newcomers need no seed: any unknown number will do. */
import { randomUUID } from 'node:crypto';
import { ADS_EDITIONS, PDN_EDITIONS } from '@tavo/domain/consents';
import { DAY_MS } from '@tavo/domain/park-time';
import { buyoutPaymentDays } from '@tavo/domain/weekly-rent';
import type { Park } from '../park';
import { addClient, openClient } from '../records/clients';
import { addFine, decideFine } from '../records/fines';
import { rentItem } from '../records/rents';
import { newRider } from '../records/rider-card';
import { addUnit, bikeCard } from '../records/units';
import { daysAgo, seedMaintenance, seedPastRent, seedRent, seedRider } from './histories';

/**
 * Runs after the fleet is seeded: past rents look for idle units in the park, and the fined rider
 * needs a bike to be fined for.
 */
export function seedKnownRiders(park: Park) {
  seedRentingRider(park);
  seedReturningNewcomer(park);
  seedFinedRider(park);
  seedBlacklisted(park);
  seedBuyout(park);
  seedOverdueRider(park);
  seedUnconfirmedRider(park);
}

/**
 * Takes the same arguments as seedRider. The client card is opened as of the registration, so both
 * are equally old.
 */
function seedClient(...[park, phone, name, card]: Parameters<typeof seedRider>) {
  const rider = seedRider(park, phone, name, card);
  return park.clock.asOf(rider.rider.clientSince, () => openClient(park, rider));
}

/**
 * Past rents run one after another: the month from day 90 is over before the two weeks from day
 * 45, which end 31 days ago. The running one began 9 days ago and has 5 days left.
 */
function seedRentingRider(park: Park) {
  const card = { since: 120, verified: true, email: 'orlov@example.ru' };
  const client = seedClient(park, '9130000002', 'Орлов Максим Игоревич', card);
  seedPastRent(park, client, { modelId: 'w33-max-30', term: 'week', began: 118, discountRub: 500 });
  seedPastRent(park, client, { modelId: null, term: 'week', began: 104 });
  seedPastRent(park, client, { modelId: 'u3-pro-30', term: 'month', began: 90, batteries: [30] });
  // Closed with 1100 roubles still owing.
  seedPastRent(park, client, { modelId: 'u5-45', term: 'twoWeeks', began: 45, unpaidRub: 1100 });
  seedRent(park, client, { modelId: 'u5-45', term: 'twoWeeks', began: 9, batteries: [30] });
}

/**
 * Has a client card and a past rent but no account, so the number is new to the app and known to
 * the CRM.
 */
function seedReturningNewcomer(park: Park) {
  const card = { name: 'Сергеева Анна Павловна', phones: ['9130000008'] };
  const client = addClient(park, { ...card, createdAt: daysAgo(park, 200) });
  seedPastRent(park, client, { modelId: 'u3-pro-30', term: 'month', began: 200 });
}

function seedFinedRider(park: Park) {
  const phone = '9130000009';
  // Consents are named one by one here, in place of the current set that seedRider would give.
  const consents = { pdn: PDN_EDITIONS.staffPush, offer: '2026-10-06', ads: ADS_EDITIONS.feed };
  const form = { name: 'Константинопольский-Рождественский Александр Вениаминович', consents };
  park.accounts.open(phone, { rider: newRider(phone, form, daysAgo(park, 365)) });
  const client = openClient(park, park.accounts.rider(phone));
  // Any bike will do for the fines; a park without bikes leaves them with no unit.
  const unitId = park.units.find(({ kind }) => kind === 'bike')?.id ?? null;

  // Takes remarks with their sums in roubles and dates the fine that many days back. The note ids
  // are random, so no workshop note stands behind these items.
  function fine(days: number, roubles: Record<string, number>) {
    const items = Object.entries(roubles).map(([text, amount]) => ({
      noteId: randomUUID(),
      text,
      amountKopecks: amount * 100,
    }));
    return park.clock.asOf(daysAgo(park, days), () => addFine(park, { client, unitId, items }));
  }
  // The three fines cover three states: paid two days after it was issued, promised for four days
  // from now, and still undecided.
  const paid = fine(60, { 'Порвано сиденье': 1200 });
  park.clock.asOf(daysAgo(park, 58), () => decideFine(park, paid, { decision: 'paid' }));
  const promised = fine(12, { 'Погнут тормозной диск': 900 });
  decideFine(park, promised, { decision: 'unpaid', promisedAt: park.clock.now() + 4 * DAY_MS });
  fine(2, { 'Разбита фара': 1500, 'Треснуло заднее крыло': 700 });
}

function seedBlacklisted(park: Park) {
  // The key repeats the phone, by which the entry is looked up. Neither an account nor a client
  // card is made.
  park.blacklist.set('9130000010', {
    phone: '9130000010',
    reason: 'Не вернул байк',
    adminRole: 'owner',
    adminTitle: 'owner',
    createdAt: daysAgo(park, 365),
  });
}

function seedBuyout(park: Park) {
  const [weeks, weekRub, paidWeeks, began] = [52, 3500, 11, 72];
  const client = seedClient(park, '9130000011', 'Каримов Тимур Рустамович', {
    since: 80,
    verified: true,
  });
  const startsAt = daysAgo(park, began);
  // The fields given here override what the week's tariff would yield. The price is 52 × 3500 =
  // 182 000 roubles, and the rent lasts 364 days. Eleven weekly payments cover 77 days, so on day
  // 72 the next is 5 days off.
  const rent = seedRent(park, client, {
    modelId: 'u3-pro-45',
    term: 'week',
    began,
    endsAt: startsAt + weeks * 7 * DAY_MS,
    items: [rentItem(addUnit(park, bikeCard(park, 'u3-pro-45')), weeks * weekRub)],
    payments: buyoutPaymentDays(startsAt, paidWeeks).map((at) => ({
      at,
      amountKopecks: weekRub * 100,
    })),
    comment: 'Выкуп, оплата каждую неделю',
  });
  // Every 14 days from the start on day 72, oldest first, as each call appends its mark. The last
  // was 2 days ago, so nothing is overdue.
  for (const days of [58, 44, 30, 16, 2]) seedMaintenance(park, rent, days);
}

function seedOverdueRider(park: Park) {
  const client = seedClient(park, '9130000012', 'Громов Денис Олегович', {
    since: 40,
    verified: true,
  });
  // Two weeks begun 16 days ago make this rent 2 days overdue. The next bike has 8 days left and
  // the battery, rented on its own for a week, has 4.
  seedRent(park, client, { modelId: 'u2-45', term: 'twoWeeks', began: 16 });
  seedRent(park, client, { modelId: 'w33-max-30', term: 'twoWeeks', began: 6 });
  seedRent(park, client, { modelId: null, term: 'week', began: 3, batteries: [45] });
}

function seedUnconfirmedRider(park: Park) {
  const client = seedClient(park, '9130000013', 'Лебедева Ирина Сергеевна', { since: 3 });
  // Taken away afterwards, because seedRider gives the current consents. With no verified flag
  // passed either, the rider is left unconfirmed.
  park.accounts.rider('9130000013').rider.consents.ads = null;
  seedRent(park, client, { modelId: 'u3-pro-30', term: 'week', began: 2, discountRub: 500 });
}
