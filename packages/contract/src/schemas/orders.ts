/*
 * Schemas for bike orders: what a rider books, how rider and staff change it, and what each of
 * them gets back. Groups of fields that several schemas share are kept as plain objects and spread
 * into them, so an edit to one group reaches each schema that spreads it. Requests put limits on
 * their strings, while responses mostly carry plain strings. Statuses, terms and extra battery
 * capacities come from the domain package, so its lists decide which values validate.
 */
import { BATTERY_CAPACITIES } from '@tavo/domain/bikes';
import { ORDER_LIMITS, ORDER_STATUSES } from '@tavo/domain/orders';
import { RENT_TERMS } from '@tavo/domain/tariffs';
import Type, { type Static } from 'typebox';
import { closed, Count, Day, Instant, nullable, optionalNull, page, pageQuery } from './common';

export const RentTerm = Type.Enum(RENT_TERMS);
export type RentTerm = Static<typeof RentTerm>;

export const OrderStatus = Type.Enum(ORDER_STATUSES);
export type OrderStatus = Static<typeof OrderStatus>;

/**
 * This is the list for the extra battery. `MainBatteryAh` has its own values, so the two aren't
 * interchangeable.
 */
export const BatteryAh = Type.Enum(BATTERY_CAPACITIES);
export type BatteryAh = Static<typeof BatteryAh>;

/** Capacity of the bike's main battery in ampere-hours. */
export const MainBatteryAh = Type.Enum([30, 45, 50, 52]);
export type MainBatteryAh = Static<typeof MainBatteryAh>;

/** `issue`: the bike was handed out and the issue taken back; `rider`: the rider cancelled. */
export const OrderCancelKind = Type.Enum(['issue', 'rider']);
export type OrderCancelKind = Static<typeof OrderCancelKind>;

/** Whole roubles; `total` is due at pickup. */
export const OrderQuote = closed({
  rent: Type.Integer(),
  battery: Type.Integer(),
  deposit: Type.Integer(),
  discount: Type.Optional(Count),
  total: Type.Integer(),
});
export type OrderQuote = Static<typeof OrderQuote>;

/**
 * Used in requests only. Responses declare plain strings, so tightening this limit doesn't make
 * existing orders fail on the way out.
 */
const modelId = Type.String({ minLength: 1, maxLength: 32 });
const pickupSlot = Type.String({ minLength: 1, maxLength: 16 });

/**
 * `helmet` and `gloves` may be left out here, yet `booked` requires both as booleans, so an absent
 * choice has to be settled before the order is returned. `comment` must be present, though it may
 * be empty.
 */
export const NewOrderRequest = closed({
  modelId,
  term: RentTerm,
  startDate: Day,
  extraBattery: Type.Boolean(),
  mainAh: optionalNull(MainBatteryAh),
  extraAh: optionalNull(BatteryAh),
  helmet: Type.Optional(Type.Boolean()),
  gloves: Type.Optional(Type.Boolean()),
  pickupSlot: optionalNull(pickupSlot),
  comment: Type.String({ maxLength: 2000 }),
});
export type NewOrderRequest = Static<typeof NewOrderRequest>;

/** The order as it stood after an event. */
export const OrderEventSnapshot = closed({
  modelId: Type.String(),
  term: RentTerm,
  startDate: Type.String(),
  pickupSlot: nullable(Type.String()),
  extraBattery: Type.Boolean(),
  mainAh: nullable(MainBatteryAh),
  extraAh: nullable(BatteryAh),
  total: Type.Integer(),
});
export type OrderEventSnapshot = Static<typeof OrderEventSnapshot>;

/**
 * `snapshot` and `text` can each be null for any `kind`, so a reader can't count on either one
 * from the kind alone.
 */
export const OrderEvent = closed({
  id: Type.String(),
  kind: Type.Enum([
    'created',
    'rider_changed',
    'staff_changed',
    'accepted',
    'issued',
    'cancelled',
    'issue_cancelled',
  ]),
  at: Instant,
  snapshot: nullable(OrderEventSnapshot),
  text: nullable(Type.String()),
});
export type OrderEvent = Static<typeof OrderEvent>;

/**
 * Properties rather than a schema: `RiderOrder` and `StaffOrder` both spread them, so a required
 * field added here becomes required in both responses.
 */
const booked = {
  modelId: Type.String(),
  term: RentTerm,
  startDate: Type.String(),
  extraBattery: Type.Boolean(),
  mainAh: optionalNull(MainBatteryAh),
  extraAh: optionalNull(BatteryAh),
  helmet: Type.Boolean(),
  gloves: Type.Boolean(),
  pickupSlot: optionalNull(Type.String()),
  comment: Type.String(),
  status: OrderStatus,
  quote: OrderQuote,
};
/**
 * Optional as well as nullable, so a reader should treat an absent key like null.
 */
const closing = {
  cancelKind: optionalNull(OrderCancelKind),
  issuedAt: optionalNull(Instant),
};
const times = { createdAt: Instant, updatedAt: Instant };

export const RiderOrder = closed({
  id: Type.String(),
  ...booked,
  ...closing,
  ...times,
  events: Type.Optional(Type.Array(OrderEvent)),
});
export type RiderOrder = Static<typeof RiderOrder>;

export const RiderOrderPage = closed({
  items: Type.Array(RiderOrder),
  nextCursor: nullable(Type.String()),
  firstRentDiscount: Type.Optional(Type.Boolean()),
});
export type RiderOrderPage = Static<typeof RiderOrderPage>;

/**
 * Shared by the rider's patch and the staff's `OrderConfigRequest`, so a field added here can be
 * changed by both. The capacities are merely optional, unlike in `NewOrderRequest`, where null is
 * accepted too.
 */
const configuration = {
  modelId: Type.Optional(modelId),
  term: Type.Optional(RentTerm),
  extraBattery: Type.Optional(Type.Boolean()),
  mainAh: Type.Optional(MainBatteryAh),
  extraAh: Type.Optional(BatteryAh),
};

/**
 * One field is enough, such as `startDate` alone, but `{}` is rejected, so a patch always names
 * something to change.
 */
export const RiderOrderPatchRequest = closed(
  {
    startDate: Type.Optional(Day),
    pickupSlot: Type.Optional(pickupSlot),
    ...configuration,
  },
  { minProperties: 1 },
);
export type RiderOrderPatchRequest = Static<typeof RiderOrderPatchRequest>;

/**
 * Check `kind` before reading `free`, which exists for `count` alone. `unknown` is a case of its
 * own and must not be shown as zero bikes.
 */
export const ModelAvailability = Type.Union([
  closed({ kind: Type.Literal('unknown') }),
  closed({ kind: Type.Literal('count'), free: Count }),
  closed({ kind: Type.Literal('soon') }),
]);
export type ModelAvailability = Static<typeof ModelAvailability>;

/** By bike variant id, and by `battery:<series>` for extra batteries. */
export const AvailabilityResponse = Type.Record(Type.String(), ModelAvailability);
export type AvailabilityResponse = Static<typeof AvailabilityResponse>;

export const OrderRider = closed({
  id: Type.String(),
  name: Type.String(),
  phone: Type.String(),
  riderCode: Type.String(),
  bikeId: nullable(Type.String()),
});
export type OrderRider = Static<typeof OrderRider>;

/**
 * `riderId` is required even when `rider` is null, so the order can still be traced to its owner
 * without the rider's details. Unlike `RiderOrder`, it has no `events`.
 */
export const StaffOrder = closed({
  id: Type.String(),
  riderId: Type.String(),
  ...booked,
  cancelReason: nullable(Type.String()),
  handledBy: nullable(Type.String()),
  ...closing,
  canCancelIssue: Type.Optional(Type.Boolean()),
  ...times,
  rider: nullable(OrderRider),
});
export type StaffOrder = Static<typeof StaffOrder>;

export const StaffOrderPage = page(StaffOrder);
export type StaffOrderPage = Static<typeof StaffOrderPage>;

export const StaffOrdersQuery = closed({ ...pageQuery, status: Type.Optional(OrderStatus) });
export type StaffOrdersQuery = Static<typeof StaffOrdersQuery>;

/**
 * Both texts are optional but can't be empty, so a form with a blank field has to leave the key
 * out. `reason` stops at 400 characters; the limit of `clientNote` comes from the domain package.
 */
export const OrderStatusRequest = closed({
  status: OrderStatus,
  reason: Type.Optional(Type.String({ minLength: 1, maxLength: 400 })),
  clientNote: Type.Optional(Type.String({ minLength: 1, maxLength: ORDER_LIMITS.clientNoteMax })),
});
export type OrderStatusRequest = Static<typeof OrderStatusRequest>;

/**
 * Doesn't take `startDate` or `pickupSlot`, which only the rider's patch has.
 */
export const OrderConfigRequest = closed(configuration, { minProperties: 1 });
export type OrderConfigRequest = Static<typeof OrderConfigRequest>;
