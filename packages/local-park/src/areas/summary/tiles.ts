/*
 * Computes the tiles of the staff's summary, each a figure with a label, a unit and a severity.
 * metricTiles strings together four sets, for desk, branch, clients and service, and their order
 * is the order of the reply. Only the branch set looks at the query. A figure that cannot be
 * worked out travels as null from the helpers to tile, which marks it 'na' and so keeps it apart
 * from a true zero.
 */
import type { MetricTile, PointQuery } from '@tavo/contract/schemas/staff-metrics';
import { MAINTENANCE_SOON_DAYS } from '@tavo/domain/maintenance-marks';
import { DAY_MS, MINUTE_MS } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import { branchRecords } from '../../records/branches';
import { rentSums, sum } from '../../records/rent-figures';
import { clientList } from '../clients/client-list';
import { sosCalls } from '../sos/records';
import { allTickets } from '../tickets/records';
import { allRepairs, fleetOf, summaryClients } from './lists';

/**
 * What a tile may state beyond its figure; whatever is left out falls back to the defaults in
 * tile.
 */
interface More extends Partial<Pick<MetricTile, 'unit' | 'hint' | 'filter'>> {
  /** The severity of any figure above zero. */
  ifAny?: 'warn' | 'alert';
}

/** The id starts with the group. */
function tile(
  id: string,
  label: string,
  value: number | null,
  { ifAny, ...more }: More = {},
): MetricTile {
  // Null is tested first, as a missing figure is neither fine nor alarming. With ifAny 'alert', 3
  // gives 'alert' and 0 gives 'ok'; without ifAny, 3 is 'ok' as well.
  const severity = value === null ? 'na' : (value > 0 && ifAny) || 'ok';
  // 'orders.new' gives 'orders'. An id must have a dot: without one indexOf is -1, and slice would
  // merely drop the last letter.
  const group = id.slice(0, id.indexOf('.'));
  // The spread comes last so that a tile's own unit, hint and filter replace the defaults. ifAny
  // has been taken out above and does not end up in the reply.
  return { id, group, label, value, severity, unit: 'count', hint: null, filter: null, ...more };
}

const count = <Item>(items: readonly Item[], is: (item: Item) => unknown) =>
  items.filter(is).length;
/**
 * An empty list has no average; dividing by its length would give no usable number, so it yields
 * null.
 */
const mean = (values: number[]) => (values.length > 0 ? sum(values) / values.length : null);

/** A tile counts what its list shows: the lists that know no branches are the whole park's. */
export function metricTiles(park: Park, query: PointQuery): MetricTile[] {
  return [
    ...deskTiles(park),
    ...branchTiles(park, query),
    ...clientTiles(park),
    ...serviceTiles(park),
  ];
}

function deskTiles(park: Park): MetricTile[] {
  const orders = (wanted: string) => count(park.orders, ({ status }) => status === wanted);
  return [
    tile('orders.new', 'Новые брони', orders('new'), {
      filter: 'orders?status=new',
      ifAny: 'warn',
    }),
    tile('orders.inProgress', 'Брони в работе', orders('in_progress'), {
      filter: 'orders?status=in_progress',
    }),
  ];
}

function branchTiles(park: Park, query: PointQuery): MetricTile[] {
  const { units, rents } = branchRecords(park, query);
  // The tiles count the same bike views that the fleet list shows, so state and inRepair mean the
  // same in both.
  const { bikes, batteries } = fleetOf(park, units);
  const rented = count(bikes, ({ state }) => state === 'rented');
  // A running rent has no ended, and one that ended in another state is dropped too, so the
  // average bill and term rest on closed rents alone.
  const closed = rents.filter(({ ended }) => ended?.state === 'CLOSED');
  // A free bike in the workshop counts under fleet.repair and not under fleet.idle, so rented and
  // idle need not add up to the total. The load is a share of all bikes, those in the workshop
  // included: 3 rented out of 12 gives 25. With no bikes it is null, which avoids dividing by
  // zero.
  return [
    tile('fleet.rented', 'Байки в аренде', rented),
    tile(
      'fleet.idle',
      'Свободные байки',
      count(bikes, ({ state, inRepair }) => state === 'free' && !inRepair),
    ),
    tile(
      'fleet.repair',
      'Байки в мастерской',
      count(bikes, ({ inRepair }) => inRepair),
      { ifAny: 'warn' },
    ),
    tile('fleet.batteries', 'Аккумуляторы', batteries.length),
    tile('fleet.all', 'Всего байков', bikes.length, { filter: 'fleet?view=all' }),
    tile('fleet.load', 'Загрузка парка', bikes.length > 0 ? (100 * rented) / bikes.length : null, {
      unit: 'percent',
    }),
    tile('rentals.check', 'Средний чек', mean(closed.map((rent) => rentSums(rent).totalRub)), {
      unit: 'rub',
      hint: 'по закрытым арендам',
    }),
    tile(
      'rentals.term',
      'Средний срок',
      mean(closed.map(({ startsAt, endsAt }) => (endsAt - startsAt) / DAY_MS)),
      { unit: 'days' },
    ),
  ];
}

function clientTiles(park: Park): MetricTile[] {
  // Asked without any filter, and only for its counts.
  const { counts } = clientList(park, {});
  return [
    tile('clients.rent', 'Клиенты с арендой', counts.rent, { filter: 'riders?status=active' }),
    tile('clients.overdue', 'Просрочка', counts.overdue, {
      filter: 'riders?status=overdue',
      ifAny: 'alert',
    }),
    tile('clients.newWeek', 'Новые за неделю', summaryClients(park, 'newWeek').length, {
      filter: 'summary?list=newWeek',
      hint: 'с понедельника',
    }),
    tile('clients.unverified', 'Ждут подтверждения', counts.unverified, {
      filter: 'riders?status=unverified',
    }),
  ];
}

function serviceTiles(park: Park): MetricTile[] {
  const calls = sosCalls(park);
  // A call nobody has handled yet returns an empty array, which flatMap drops, so it does not pull
  // the average down as a wait of 0. Waits of 4 and 8 minutes beside one open call average 6.
  const waits = calls.flatMap(({ createdAt, firstHandledAt }) =>
    firstHandledAt === null ? [] : (firstHandledAt - createdAt) / MINUTE_MS,
  );
  // service.inRepair differs from fleet.repair: it takes units of any kind in the whole park but
  // only at the workshop stage 'repair', while the other takes a branch's bikes at any stage. The
  // last two ids start with 'speed', so tile puts them in a group of their own.
  return [
    tile(
      'service.pending',
      'Записи без ответа',
      count(allTickets(park), ({ booking }) => booking.status === 'pending'),
      { filter: 'tickets?booking=pending', ifAny: 'warn' },
    ),
    tile('service.maintenance', 'Скоро ТО', summaryClients(park, 'maintenanceSoon').length, {
      filter: 'summary?list=maintenanceSoon',
      hint: `в ближайшие ${MAINTENANCE_SOON_DAYS} дня`,
    }),
    tile(
      'service.inRepair',
      'Единиц в ремонте',
      count(park.units, ({ workshop }) => workshop?.stage === 'repair'),
      { filter: 'workshop?kind=inRepair' },
    ),
    tile('service.repairs', 'Записано ремонтов', allRepairs(park).length, {
      filter: 'summary?list=repairs',
    }),
    tile(
      'speed.newSos',
      'Новые вызовы SOS',
      count(calls, ({ status }) => status === 'new'),
      { filter: 'sos?status=new', ifAny: 'alert' },
    ),
    tile('speed.sos', 'Ответ на SOS', mean(waits), { unit: 'minutes', hint: 'в среднем' }),
  ];
}
