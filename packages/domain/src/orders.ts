/*
 * Defines what an order is and decides whether a booking request may become one.
 * validateOrderInput takes an unknown body, gathers errors field by field, and only when there are
 * none builds a NewOrder with the gaps filled from the model's tariff. Start days are counted in
 * park time from a moment the caller passes in, so the functions here read no clock.
 * orderBatteries works the other way round, on orders already stored, and tolerates missing
 * capacities instead of refusing them.
 */
import {
  type BatteryAh,
  extraAhLikeMain,
  extraCapacitiesFor,
  findBikeVariant,
  isBatteryAh,
  isMainBatteryAh,
  type MainBatteryAh,
} from './bikes';
import {
  addDaysKey,
  isDayKey,
  isoWeekdayOf,
  nskDayKey,
  nskDaysBetween,
  nskMoment,
} from './park-time';
import { isPickupSlotId, isPickupSlotOpen, isWorkingDay } from './pickup-slots';
import { type BikeTariff, findBikeTariff, isRentTerm, type RentTerm } from './tariffs';

/**
 * The OrderStatus type and isOrderStatus both derive from this list, so a new status is added here
 * first; the Record of moves in order-status then fails to compile until it has an entry.
 */
export const ORDER_STATUSES = ['new', 'in_progress', 'done', 'cancelled'] as const;
export type OrderStatus = (typeof ORDER_STATUSES)[number];

export const ORDER_LIMITS = {
  commentMax: 300,
  cancelReasonMax: 200,
  clientNoteMax: 1000,
  startAheadMaxDays: 30,
  openPerRiderMax: 2,
} as const;

export function isOrderStatus(value: unknown): value is OrderStatus {
  return ORDER_STATUSES.some((status) => status === value);
}

export function novosibirskToday(now: number): string {
  return nskDayKey(now);
}

export function orderStartDays(now: number, count: number): string[] {
  if (!Number.isFinite(now) || !Number.isInteger(count)) return [];
  // One more than the limit because today counts too: 40 asked for gives 31 days, index 0 being
  // today.
  const length = Math.min(Math.max(count, 0), ORDER_LIMITS.startAheadMaxDays + 1);
  const today = novosibirskToday(now);
  return Array.from({ length }, (_, index) => addDaysKey(today, index));
}

/** The fields of a real day; the weekday counts from Monday as 0. */
export function orderDateParts(
  key: unknown,
): { year: number; month: number; day: number; weekday: number } | null {
  if (typeof key !== 'string' || !isDayKey(key)) return null;
  // The defaults only satisfy the type checker; a valid day key has all three parts.
  const [year = 0, month = 0, day = 0] = key.split('-').map(Number);
  return { year, month, day, weekday: isoWeekdayOf(key) - 1 };
}

export function isOrderStartDay(key: unknown, now: number): key is string {
  if (typeof key !== 'string' || !isWorkingDay(key)) return false;
  // Counted in park days, not in spans of 24 hours: at 12:30 today's key is 0 days ahead, although
  // its midnight has already passed.
  const daysAhead = nskDaysBetween(now, nskMoment(key, 0));
  return daysAhead >= 0 && daysAhead <= ORDER_LIMITS.startAheadMaxDays;
}

export interface NewOrder {
  modelId: string;
  term: RentTerm;
  startDate: string;
  extraBattery: boolean;
  mainAh: MainBatteryAh;
  extraAh: BatteryAh | null;
  helmet: boolean;
  gloves: boolean;
  pickupSlot: string | null;
  comment: string;
}

interface OrderFieldError {
  field: string;
  code: 'required' | 'invalid' | 'too_long' | 'not_allowed';
}
export type OrderInputCheck =
  { ok: true; value: NewOrder } | { ok: false; errors: OrderFieldError[] };

/**
 * Any other key in a body is refused as not_allowed. satisfies catches a misspelt name, but not a
 * NewOrder field that is missing from this list.
 */
const NEW_ORDER_FIELDS: readonly string[] = [
  'modelId',
  'term',
  'startDate',
  'extraBattery',
  'mainAh',
  'extraAh',
  'helmet',
  'gloves',
  'pickupSlot',
  'comment',
] satisfies (keyof NewOrder)[];

/** What a body holds once every check has passed. */
type CheckedBody = Pick<NewOrder, 'modelId' | 'term' | 'startDate' | 'extraBattery' | 'comment'> &
  Partial<Pick<NewOrder, 'extraAh' | 'helmet' | 'gloves' | 'pickupSlot'>>;

/**
 * Accepts object literals, parsed JSON objects and objects without a prototype; arrays, dates and
 * class instances fail.
 */
export function isPlainRecord(value: unknown): value is Record<string, unknown> {
  if (typeof value !== 'object' || value === null) return false;
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

/** Checks a booking and fills in what follows from the model; reports every error at once. */
export function validateOrderInput(
  body: unknown,
  now: number,
  allowedModelIds: readonly string[],
): OrderInputCheck {
  // A bad moment is a mistake of the caller, not of the rider, so it throws instead of joining the
  // error list.
  if (!Number.isFinite(now)) throw new RangeError('validateOrderInput: now — не момент времени');
  if (!isPlainRecord(body)) return { ok: false, errors: [{ field: 'body', code: 'invalid' }] };

  const errors: OrderFieldError[] = [];
  // An absent field passes whatever isValid says. That is why the checks below may run on
  // undefined values.
  const optional = (field: keyof NewOrder, isValid: boolean) => {
    if (Object.hasOwn(body, field) && !isValid) errors.push({ field, code: 'invalid' });
  };
  // A missing field gets 'required' alone, because optional then skips it.
  const required = (field: keyof NewOrder, isValid: boolean) => {
    if (!Object.hasOwn(body, field)) errors.push({ field, code: 'required' });
    optional(field, isValid);
  };

  const { startDate, pickupSlot, mainAh, extraAh, comment } = body;
  const tariff = findBikeTariff(body.modelId);
  // Having a tariff is not enough: the model must also be among those the caller allows.
  required('modelId', tariff !== null && allowedModelIds.includes(tariff.id));
  required('term', isRentTerm(body.term));
  required('startDate', isOrderStartDay(startDate, now));
  optional('pickupSlot', pickupSlot === null || isSlotFree(pickupSlot, startDate, now));
  required('extraBattery', typeof body.extraBattery === 'boolean');
  optional('mainAh', mainAh === null || isMainOf(tariff, mainAh));
  // null is fine even with an extra battery ordered; the capacity is then filled in from the
  // model. A number without an extra battery is an error.
  optional(
    'extraAh',
    extraAh === null || (body.extraBattery === true && isExtraOf(tariff, extraAh)),
  );
  optional('helmet', typeof body.helmet === 'boolean');
  optional('gloves', typeof body.gloves === 'boolean');
  required('comment', typeof comment === 'string');
  // Measured after trimming, as the comment is also stored trimmed.
  if (typeof comment === 'string' && comment.trim().length > ORDER_LIMITS.commentMax) {
    errors.push({ field: 'comment', code: 'too_long' });
  }
  for (const field of Object.keys(body)) {
    if (!NEW_ORDER_FIELDS.includes(field)) errors.push({ field, code: 'not_allowed' });
  }

  // An unknown model has already left an error by now; testing tariff again narrows its type for
  // the call below.
  if (errors.length > 0 || !tariff) return { ok: false, errors };
  return { ok: true, value: normalizedOrder(body as CheckedBody, tariff) };
}

/**
 * If startDate is not even a string, a known slot passes, so that only the date is reported. A
 * string that is a day off can still fail both fields.
 */
function isSlotFree(slot: unknown, startDate: unknown, now: number): boolean {
  if (!isPickupSlotId(slot)) return false;
  return typeof startDate !== 'string' || isPickupSlotOpen(startDate, slot, now);
}

/**
 * For an unknown model any real main capacity passes, which spares the rider a second error caused
 * by the wrong model. isExtraOf does the same.
 */
function isMainOf(tariff: BikeTariff | null, ah: unknown): boolean {
  return isMainBatteryAh(ah) && (!tariff || tariff.batteryAh === ah);
}

function isExtraOf(tariff: BikeTariff | null, ah: unknown): boolean {
  return isBatteryAh(ah) && (!tariff || extraCapacitiesFor(tariff.id).includes(ah));
}

/**
 * Relies on validateOrderInput having found no errors, since the body is only cast to CheckedBody.
 * mainAh is taken from the tariff, not from the body, where it may be absent or null.
 */
function normalizedOrder(body: CheckedBody, tariff: BikeTariff): NewOrder {
  const { modelId, term, startDate, extraBattery } = body;
  return {
    modelId,
    term,
    startDate,
    extraBattery,
    mainAh: tariff.batteryAh,
    extraAh: resolveExtraAh(modelId, extraBattery, body.extraAh),
    helmet: body.helmet ?? false,
    gloves: body.gloves ?? false,
    pickupSlot: body.pickupSlot ?? null,
    comment: body.comment.trim(),
  };
}

/** The extra battery of a booking: the wanted capacity where the model takes it. */
export function resolveExtraAh(
  modelId: string,
  extraBattery: boolean,
  ah?: number | null,
): BatteryAh | null {
  if (!extraBattery) return null;
  // Comparing with the model's own options drops null, undefined and capacities it does not take;
  // those fall through to the one matching the main battery. An unknown model ends in null.
  const wanted = extraCapacitiesFor(modelId).find((option) => option === ah);
  if (wanted) return wanted;
  const tariff = findBikeTariff(modelId);
  return tariff && extraAhLikeMain(tariff.line, tariff.batteryAh);
}

interface BatteryChoice {
  modelId: string;
  extraBattery: boolean;
  mainAh?: number | null;
  extraAh?: number | null;
}

/** The batteries of a stored order; older orders leave the capacities to follow from the model. */
export function orderBatteries(order: BatteryChoice): {
  main: MainBatteryAh | null;
  extra: BatteryAh | null;
} {
  // A stored capacity comes before the tariff, so an order keeps the battery it was made with.
  const main = isMainBatteryAh(order.mainAh)
    ? order.mainAh
    : (findBikeTariff(order.modelId)?.batteryAh ?? null);
  if (!order.extraBattery) return { main, extra: null };
  // A recognised stored capacity is returned as it is, without asking whether the model takes it.
  if (isBatteryAh(order.extraAh)) return { main, extra: order.extraAh };
  const line = findBikeVariant(order.modelId)?.line;
  // Follows the main battery found above rather than the tariff's: u3-pro-45 stored with 30 gets
  // an extra 30.
  return { main, extra: line && main ? extraAhLikeMain(line, main) : null };
}
