/*
 * Fills a park with spare parts and a past for each. Every entry of the store becomes a card
 * through addPart and then a few moves through movePart, under earlier dates and in a technician's
 * name. As these are ordinary moves, the usual checks apply, and each installation also lands in
 * the bike's repair log.
 */
import type { NewPartRequest, PartMoveRequest } from '@tavo/contract/schemas/parts';
import { daysAgo } from '../../cast/histories';
import { TECHNICIAN } from '../../cast/staff';
import type { Park } from '../../park';
import { runningRentOf } from '../../records/units';
import { addPart, movePart } from './records';

/**
 * Two cards below hold this same array, and addPart copies a card only one level deep, so it must
 * not be changed in place.
 */
const U3 = ['u3-pro-30', 'u3-pro-45'];

/** `arrived` pieces came in; of them `installed` went onto bikes, one each, and `lost` were written off. */
const STORE: (NewPartRequest & { arrived: number; installed?: number; lost?: number })[] = [
  {
    name: 'Тормозные колодки',
    sku: 'BP-140',
    minQty: 10,
    priceKopecks: 45_000,
    arrived: 40,
    installed: 3,
    lost: 2,
  },
  {
    name: 'Тормозной диск',
    sku: 'BD-160',
    minQty: 3,
    priceKopecks: 149_950,
    arrived: 8,
    installed: 1,
  },
  { name: 'Камера 16×3', sku: 'TB-163', minQty: 6, priceKopecks: 38_000, arrived: 7, installed: 2 },
  {
    name: 'Покрышка 16×3',
    sku: 'TY-163',
    models: ['u5-45', 'u2-45'],
    minQty: 4,
    priceKopecks: 210_000,
    arrived: 12,
  },
  { name: 'Фара', sku: 'HL-05', models: ['u5-45'], minQty: 2, priceKopecks: 120_000, arrived: 2 },
  { name: 'Контроллер 60 В', sku: 'CT-60', models: U3, priceKopecks: 560_000, arrived: 1, lost: 1 },
  { name: 'Ручка газа', models: ['w33-max-30'], minQty: 2, priceKopecks: 70_000, arrived: 6 },
  { name: 'Зеркало', sku: 'MR-01', priceKopecks: 32_000, arrived: 14, installed: 1 },
  { name: 'Заднее крыло', models: U3, arrived: 5 },
  { name: 'Подножка', sku: 'KS-02', minQty: 0, arrived: 4 },
  { name: 'Сиденье', models: ['u2-45', 'u2-pro-45'], priceKopecks: 260_000, arrived: 3 },
  { name: 'Зарядное устройство', sku: 'CH-605', minQty: 3, priceKopecks: 250_000, arrived: 9 },
  { name: 'Держатель телефона', arrived: 20 },
  { name: 'Подшипник колеса', sku: '6201-RS', minQty: 8, priceKopecks: 15_000, arrived: 30 },
  { name: 'Замок зажигания', models: ['u9-52'], arrived: 2 },
];

export function seedParts(park: Park) {
  const technician = park.accounts.staff(TECHNICIAN);
  // Parts go only onto bikes that are neither in the workshop nor in a running rent.
  const idle = park.units.filter(
    (unit) => unit.kind === 'bike' && !unit.workshop && !runningRentOf(park, unit),
  );
  // The three counts are split off so that only the card's own fields reach addPart.
  for (const { arrived, installed = 0, lost = 0, ...card } of STORE) {
    const part = addPart(park, card);
    // movePart reads the time from the park's clock, so running it inside `asOf` dates the move.
    // It also sets `updatedAt`, which therefore ends up at the part's last move and not at the
    // seeding.
    const move = (days: number, request: PartMoveRequest) =>
      park.clock.asOf(daysAgo(park, days), () => movePart(park, technician, part, request));
    // The arrival has to come first, as the later moves draw on its stock, and the dates must run
    // forward because each move is put on top as the newest. For the brake pads that is 40 in, 3
    // installed and 2 written off, which leaves 35. Of the 7 tubes 2 are installed, and the 5 left
    // are below their minimum of 6.
    move(40, { kind: 'in', qty: arrived });
    // One piece per bike, starting with the first idle one for every part, so the first bikes
    // collect several parts. With fewer idle bikes than `installed`, fewer pieces go on.
    for (const { id } of idle.slice(0, installed))
      move(25, { kind: 'install', qty: 1, unitId: id });
    // Parts without losses skip this, so they get no write-off of zero pieces.
    if (lost > 0) move(12, { kind: 'writeoff', qty: lost, reason: 'Заводской брак' });
  }
}
