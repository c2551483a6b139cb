/*
 * Holds the shapes for two areas: the prices that staff lay over the built-in tariffs, and the
 * financial reports drawn from the CRM. Prices are whole kopecks, while report fields ending in
 * `Rub` are roubles and may mostly be fractions, so the units must not be mixed. Null marks a
 * figure that is not there, as distinct from a true zero. Where a whole report can be missing, a
 * `reason` code travels beside it.
 */
import { MAX_PRICE_KOPECKS } from '@tavo/domain/tariffs';
import Type, { type Static } from 'typebox';
import { closed, EmptyRecord, Instant, nullable, Time } from './common';

/**
 * Whole kopecks, or null for no price: 150 roubles is 15000. A fraction of a kopeck fails
 * validation.
 */
const kopecks = nullable(Type.Integer());
/**
 * Any number or null, for ratios and averages that may have no value, as when the divisor is zero.
 * Readers must test for null before doing sums, since JavaScript turns null into 0 in arithmetic.
 */
const amount = nullable(Type.Number());

/**
 * Carries the price beside its base, so that a reader can show both; each may be null
 * independently of the other.
 */
export const PriceItem = closed({ key: Type.String(), kopecks, baseKopecks: kopecks });
export type PriceItem = Static<typeof PriceItem>;

export const BikeLineView = closed({
  line: Type.String({ minLength: 1, maxLength: 16 }),
  hidden: Type.Boolean(),
});
export type BikeLineView = Static<typeof BikeLineView>;

/**
 * Already optional, so both price shapes can use it directly as a field. A reader has to cope with
 * `lines` missing, which isn't the same as an empty array.
 */
const lines = Type.Optional(Type.Array(BikeLineView, { maxItems: 32 }));

export const PriceList = closed({ items: Type.Array(PriceItem), lines });
export type PriceList = Static<typeof PriceList>;

/** By price key; null takes the override away, so that the built-in price applies again. */
export const PricesRequest = closed({
  prices: Type.Record(
    Type.String({ pattern: '^[A-Za-z0-9:-]{3,64}$' }),
    nullable(Type.Integer({ minimum: 0, maximum: MAX_PRICE_KOPECKS })),
    { additionalProperties: false, maxProperties: 100 },
  ),
});
/**
 * Zero and null mean different things here: 0 is a price, null removes the override. At most 100
 * keys fit in one request, and a key outside the pattern fails the whole request instead of being
 * skipped.
 */
export type PricesRequest = Static<typeof PricesRequest>;

export const BikeLinePatch = closed({ hidden: Type.Boolean() });
export type BikeLinePatch = Static<typeof BikeLinePatch>;

/**
 * The line comes from the path and may hold only lower-case letters, digits and hyphens, up to 16
 * characters. `BikeLineView` checks the length alone, so a line with other characters could be
 * listed but not addressed here.
 */
export const BikeLineParams = closed({ line: Type.String({ pattern: '^[a-z0-9-]{1,16}$' }) });
export type BikeLineParams = Static<typeof BikeLineParams>;

/** Laid over the built-in tariffs. */
export const CatalogPrices = closed({
  prices: Type.Record(Type.String(), Type.Integer()),
  lines,
});
export type CatalogPrices = Static<typeof CatalogPrices>;

/** `point_expenses`: the CRM doesn't split expenses by branch, so only the revenue is known. */
export const NetProfitView = closed({
  netProfitRub: nullable(Type.Integer()),
  revenueRub: nullable(Type.Integer()),
  expensesRub: nullable(Type.Integer()),
  reason: nullable(
    Type.Enum(['crm_not_connected', 'crm_no_access', 'crm_failed', 'point_expenses']),
  ),
  fetchedAt: Time,
});
export type NetProfitView = Static<typeof NetProfitView>;

/**
 * `margin` is the one figure here that may be null; the sums and client counts must always be
 * given, with 0 for a month without any.
 */
export const MonthPL = closed({
  month: Type.String(),
  revenueRub: Type.Number(),
  expensesRub: Type.Number(),
  expensesByType: Type.Array(closed({ typeName: Type.String(), amountRub: Type.Number() })),
  profitRub: Type.Number(),
  margin: amount,
  payingClients: Type.Integer(),
  newPayingClients: Type.Integer(),
});
export type MonthPL = Static<typeof MonthPL>;

export const FinanceKpi = closed({
  revenueMtdRub: Type.Number(),
  expensesMtdRub: Type.Number(),
  profitMtdRub: Type.Number(),
  marginMtd: amount,
  arpuRub: amount,
  churnMonthly: amount,
  avgLifetimeMonths: amount,
  ltvHistoricalRub: amount,
  ltvPredictedRub: amount,
  cacRub: amount,
  ltvToCac: amount,
  avgCheckRub: amount,
  depositsHeldRub: amount,
});
export type FinanceKpi = Static<typeof FinanceKpi>;

export const BikePayback = closed({
  inventoryId: Type.String(),
  title: Type.String(),
  purchasePriceRub: amount,
  incomeRub: Type.Number(),
  paybackRatio: amount,
  monthsToPayback: amount,
});
export type BikePayback = Static<typeof BikePayback>;

export const FinanceReport = closed({
  generatedAt: Instant,
  months: Type.Array(MonthPL),
  kpi: FinanceKpi,
  bikes: Type.Array(BikePayback),
});
export type FinanceReport = Static<typeof FinanceReport>;

/**
 * The schema doesn't link `report` and `reason`, so a reader should check the report for null
 * first. The codes are those of `NetProfitView` without `point_expenses`.
 */
export const FinanceResponse = closed({
  report: nullable(FinanceReport),
  reason: nullable(Type.Enum(['crm_not_connected', 'crm_no_access', 'crm_failed'])),
  fetchedAt: Instant,
  nextRefreshAt: Instant,
});
export type FinanceResponse = Static<typeof FinanceResponse>;

/**
 * A null `expenseTypes` differs from an empty list: the first says that the types aren't given,
 * the second that there are none.
 */
export const FinanceSettings = closed({
  marketingExpenseTypeIds: Type.Array(Type.String()),
  updatedAt: nullable(Instant),
  expenseTypes: nullable(Type.Array(closed({ id: Type.String(), name: Type.String() }))),
});
export type FinanceSettings = Static<typeof FinanceSettings>;

/**
 * Repeated ids are refused and 50 is the most allowed, but an empty list passes, which lets a
 * caller choose no types at all.
 */
export const FinanceSettingsRequest = closed({
  marketingExpenseTypeIds: Type.Array(Type.String({ pattern: '^[A-Za-z0-9_-]{1,64}$' }), {
    maxItems: 50,
    uniqueItems: true,
  }),
});
export type FinanceSettingsRequest = Static<typeof FinanceSettingsRequest>;

/**
 * Accepts null or `{}` and nothing else, so any field sent to such an endpoint is an error.
 */
export const EmptyBody = nullable(EmptyRecord);
export type EmptyBody = Static<typeof EmptyBody>;
