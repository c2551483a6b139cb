/*
 * Fills a park with three long lists of a requested length: clients, orders with a bike for each,
 * and one chat. The first two lists are built from an index alone, while the chat takes its rider
 * and its manager from the park's accounts, so those two people come from the earlier seed.
 */
import { post } from './areas/chats/message-log';
import { riderSeat, staffSeat } from './areas/chats/seats';
import { usualOrder } from './areas/orders/desk-seeds';
import { bookBike } from './areas/orders/rider-booking';
import { seedRider } from './cast/histories';
import { nth, personAt } from './cast/names';
import { MANAGER } from './cast/staff';
import type { Park } from './park';
import { addClient } from './records/clients';
import { addUnit, bikeCard } from './records/units';

const MODEL_ID = 'u5-45';
const MESSAGES = [
  'Добрый день',
  'Заднее колесо опять спускает, хотя вчера подкачивал. Можно заехать сегодня после смены?',
  'Да, ждём до восьми',
];

export interface Rush {
  clients: number;
  orders: number;
  messages: number;
  /** The rider whose chat grows. */
  talker: string;
}

/** Adds to a seeded park the long lists that the benchmark scrolls. */
export function seedRushHour(park: Park, { clients, orders, messages, talker }: Rush) {
  const now = park.clock.now();
  // Index 7 gives 9240000007. Both loops below take phone and name from the index, so order 7 goes
  // to a rider with the phone and name of client 7.
  const phoneAt = (index: number) => String(9_240_000_000 + index);

  for (let index = 0; index < clients; index += 1) {
    addClient(park, { name: personAt(index).name, phones: [phoneAt(index)], createdAt: now });
  }
  for (let index = 0; index < orders; index += 1) {
    addUnit(park, bikeCard(park, MODEL_ID));
    const rider = seedRider(park, phoneAt(index), personAt(index).name, { since: 1 });
    bookBike(park, rider, { ...usualOrder(park), modelId: MODEL_ID });
  }

  const rider = park.accounts.rider(talker);
  const seats = [riderSeat(park, rider), staffSeat(park, park.accounts.staff(MANAGER), rider)];
  for (let index = 0; index < messages; index += 1) {
    // The index runs past the ends of both lists, so this relies on `nth` to take such an index.
    post(park, nth(seats, index), nth(MESSAGES, index));
  }
}
