/*
 * Turns an audit entry into what its details view shows: rows for the old and new status, and a
 * link to the object concerned or a hint why there is none. The action's name drives both halves:
 * `statusWords` picks the vocabulary for the rows, and `LINKS` picks the object and the permission
 * it needs. Nothing is fetched or stored, so the result depends on the entry, the role and the
 * grants passed in.
 */
import type { Role } from '@tavo/contract/schemas/auth';
import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import { type AdminAction, can } from '@tavo/domain/roles';
import { isCrmId, isUuid } from '@/core/records';
import { ru } from '@/i18n';
import { type WireMap, wireMap } from '@/i18n/wire-map';

const texts = ru.auditDetail;

/** The screen of each kind of object, and the key of `details` that names it. */
const OBJECTS = {
  order: { pathname: '/staff-order/[id]', idKey: 'orderId' },
  ticket: { pathname: '/staff-ticket/[id]', idKey: 'ticketId' },
  sos: { pathname: '/staff-sos/[id]', idKey: 'sosId' },
  unit: { pathname: '/staff-unit/[id]', idKey: 'unitId' },
  part: { pathname: '/staff-part/[id]', idKey: 'partId' },
  content: { pathname: '/staff-content-edit', idKey: 'id' },
  rider: { pathname: '/staff-client/[id]', idKey: null },
} as const;

type AuditObject = keyof typeof OBJECTS;

/**
 * The first matching row wins. The patterns are anchored at both ends, so a new action gets no
 * link until it is listed here. The permission belongs to the row, not to the object: tickets need
 * `acceptTicket` or `manageBookings` depending on the action.
 */
const LINKS: readonly [AuditObject, AdminAction, actions: RegExp][] = [
  ['order', 'manageOrders', /^order\.(status|config)$/],
  ['ticket', 'acceptTicket', /^ticket\.(accept|reply)$/],
  ['ticket', 'manageBookings', /^booking\.(confirm|reject|reschedule|start|done|noShow)$/],
  ['sos', 'handleSos', /^sos\.status$/],
  ['unit', 'logRepairs', /^workshop\.(intake|move|release|return_client)$/],
  [
    'unit',
    'logRepairs',
    /^(workshop\.note\.(create|update|delete)|unit\.repair\.(on|off)|repair\.add)$/,
  ],
  ['part', 'viewParts', /^parts\.(create|update|move)$/],
  ['content', 'publishContent', /^content\.(create|update|remove)$/],
  ['rider', 'viewRiders', /^(client\.view|note\.(create|update|delete))$/],
  ['rider', 'viewRiders', /^rider\.(verify|unverify|rename|reset|notify|markMaintenance)$/],
  ['rider', 'viewRiders', /^rider\.(swapBike|giveBattery|takeBattery|extendMonth)$/],
];

/**
 * `false_alarm` comes after the spread, so its text wins over one of the same key in
 * `ru.sosPanel.status`.
 */
const SOS_WORDS = wireMap({ ...ru.sosPanel.status, false_alarm: ru.sosPanel5.status });

export interface AuditTarget {
  pathname: (typeof OBJECTS)[AuditObject]['pathname'] | '/staff-rider/[id]';
  params: { id: string };
  label: string;
}

/**
 * `hint` is set with or without a target: it either accompanies the link or says why there is
 * none.
 */
export interface AuditDetail {
  rows: { label: string; value: string }[];
  target: AuditTarget | null;
  hint: string;
}

export function auditDetails(
  entry: AuditEntry,
  role: Role,
  grant: (action: AdminAction) => boolean,
): AuditDetail {
  // The role and the individual grant must both allow an action; neither is enough alone.
  const may = (action: AdminAction) => can(role, action) && grant(action);
  return { rows: statusRows(entry), ...linkOf(entry, may) };
}

/**
 * Null means the action has no status rows, even if its details hold `from` and `to`:
 * `order.config` is such a case.
 */
function statusWords(action: string): WireMap | null {
  if (action === 'order.status') return ru.ordersPanel.status;
  if (action === 'sos.status') return SOS_WORDS;
  if (action.startsWith('booking.')) return ru.tickets.booking;
  return action.startsWith('workshop.') ? texts.stages : null;
}

function statusRows({ action, details }: AuditEntry): AuditDetail['rows'] {
  const words = statusWords(action);
  if (!words) return [];
  // Each side stands alone. For `{ from: null, to: 'false_alarm' }` the first gives nothing and
  // the second one row.
  return (['from', 'to'] as const).flatMap((side) => {
    const status = details?.[side] ?? null;
    if (status === null) return [];
    // `details` may hold values of other types, so only a string is looked up. A number such as 7,
    // or a string without a word, reads as the unknown status.
    const word = typeof status === 'string' ? words[status] : undefined;
    return { label: texts[side], value: word ?? texts.unknownStatus };
  });
}

function linkOf(
  { action, details, riderId }: AuditEntry,
  may: (action: AdminAction) => boolean,
): Omit<AuditDetail, 'rows'> {
  const noLink = (hint: string) => ({ target: null, hint });
  // Comes before the lookup to give the deletion its own hint; `LINKS` has no row for it, so it
  // would otherwise read as unavailable.
  if (action === 'rider.delete') return noLink(texts.deleted);

  const link = LINKS.find(([, , actions]) => actions.test(action));
  if (!link) return noLink(texts.unavailable);
  const [object, permission] = link;
  const { pathname, idKey } = OBJECTS[object];
  // A rider is named by the entry itself, the other objects by a key of `details`, which may be
  // null.
  const id = idKey === null ? riderId : details?.[idKey];
  // The id becomes a route parameter, so its form is checked first. Units have CRM ids: `'1001'`
  // passes there, `'../me'` doesn't.
  const isId = object === 'unit' ? isCrmId : isUuid;
  if (!isId(id)) return noLink(texts.unavailable);

  const linkTo = (path: AuditTarget['pathname']) => ({
    target: { pathname: path, params: { id }, label: texts.object[object] },
    hint: texts.current,
  });
  // The full screen is tried first. Only riders have a lesser one, for staff who hold
  // `viewRiderBasic` without `viewRiders`; the label stays the same.
  if (may(permission)) return linkTo(pathname);
  if (object === 'rider' && may('viewRiderBasic')) return linkTo('/staff-rider/[id]');
  return noLink(texts.forbidden);
}
