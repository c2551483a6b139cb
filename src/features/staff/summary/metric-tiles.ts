/*
 * Turns the server's metric tiles into what the summary tab draws: groups with headings, figures
 * as text, and the place a press leads to. A target is looked up by tile id first, then read from
 * the tile's filter, which has the form of a path with a query. Targets are a tagged union, so the
 * caller can switch on kind.
 */
import type { ClientTab } from '@tavo/contract/schemas/staff';
import type { MetricTile } from '@tavo/contract/schemas/staff-metrics';
import { rubText } from '@tavo/domain/money';
import { type StatListKind, statListKind } from '@/features/workshop/units/stat-views';
import { ru } from '@/i18n';
import { wireMap } from '@/i18n/wire-map';
import { FLEET_VIEWS, type FleetView } from '../fleet/fleet-views';
import { SUMMARY_LISTS, type SummaryList } from './summary-rows';

const texts = ru.metricTiles;

export type TileTarget =
  | { kind: 'fleet'; view: FleetView }
  | { kind: 'summary'; list: SummaryList }
  | { kind: 'tickets'; params: { booking?: string; status?: string } }
  | { kind: 'sos' | 'orders'; status: string | null }
  | { kind: 'workshop'; list: StatListKind }
  | { kind: 'clients'; tab: ClientTab };

/**
 * These ids win over filter and severity: 'fleet.idle' opens the free bikes even when its figure
 * is 'na'.
 */
const FLEET_TILES = wireMap<FleetView>({
  'fleet.rented': 'rented',
  'fleet.idle': 'free',
  'fleet.batteries': 'battery',
});

const RIDER_STATUS_TAB = wireMap<ClientTab>({
  active: 'rent',
  ending: 'rent',
  overdue: 'overdue',
  verified: 'verified',
  unverified: 'unverified',
  withapp: 'app',
  noapp: 'noapp',
});

/** In the order of each group's first tile. */
export function tileGroups(tiles: readonly MetricTile[]) {
  // A Set keeps the order of first insertion, so groups fleet, constructor, fleet give two entries
  // with 2 and 1 tiles. A group without a title is headed by its key.
  return [...new Set(tiles.map(({ group }) => group))].map((key) => ({
    key,
    title: texts.groups[key] ?? key,
    tiles: tiles.filter(({ group }) => group === key),
  }));
}

export function tileValue({ value, unit, severity }: MetricTile): string {
  // Tests for null and not for falsy, since 0 is a real figure.
  if (value === null || severity === 'na') return texts.noData;
  return unit === 'rub' ? rubText(value) : `${Math.round(value)}${texts.unitSuffix[unit] ?? ''}`;
}

export function tileTarget({ id, filter, severity }: MetricTile): TileTarget | null {
  const view = FLEET_TILES[id];
  if (view) return { kind: 'fleet', view };
  if (filter && severity !== 'na') return filterTarget(filter);
  // Reached with no filter or with severity 'na'. A filter that was tried and not recognised has
  // already returned null above.
  return id === 'fleet.repair' ? { kind: 'fleet', view: 'repair' } : null;
}

function filterTarget(filter: string): TileTarget | null {
  const [path, search = ''] = filter.split('?');
  const query = new URLSearchParams(search);
  const status = query.get('status');
  switch (path) {
    case 'workshop':
      return { kind: 'workshop', list: statListKind(query.get('kind')) };
    case 'summary': {
      const list = SUMMARY_LISTS.find((known) => known === query.get('list'));
      return list ? { kind: 'summary', list } : null;
    }
    case 'fleet':
      return {
        kind: 'fleet',
        view: FLEET_VIEWS.find((known) => known === query.get('view')) ?? 'all',
      };
    case 'tickets': {
      const booking = query.get('booking');
      // Booking outranks status: 'tickets?status=new&booking=pending' keeps only the booking.
      if (booking !== null) return { kind: 'tickets', params: { booking } };
      return { kind: 'tickets', params: status === null ? {} : { status } };
    }
    case 'sos':
    case 'orders':
      return { kind: path, status };
    case 'riders':
      return { kind: 'clients', tab: RIDER_STATUS_TAB[status ?? ''] ?? 'all' };
    default:
      return null;
  }
}
