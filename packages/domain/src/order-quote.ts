/*
 * Turns a checked order into the sums due at the first payment. quoteOrder finds the tariff,
 * settles the extra battery and has quotePayment price everything in kopecks; it then converts to
 * roubles, lets a promotion replace the rent and takes off the discount. An order that does not
 * hold up throws instead of giving a partial quote. quoteOrder does not judge whether the discount
 * is due: firstRentDiscountDue answers that from the rider's history, and the caller passes the
 * result as an option.
 */
import { extraAhLikeMain, extraCapacities } from './bikes';
import { isDayKey, nskMoment } from './park-time';
import { quotePayment } from './payment-quote';
import { type BikeTariff, findBikeTariff, PROMO, type RentTerm } from './tariffs';

/** In whole roubles. */
export interface OrderQuote {
  rent: number;
  battery: number;
  deposit: number;
  /**
   * Left out when nothing is taken off.
   */
  discount?: number;
  total: number;
}

interface QuotedOrder {
  modelId: string;
  term: RentTerm;
  startDate: string;
  extraBattery: boolean;
  extraAh?: number | null;
}

export const FIRST_RENT_DISCOUNT_RUB = PROMO.firstRentKopecks / 100;

/** The first payment of a checked order, in whole roubles; throws for an unchecked one. */
export function quoteOrder(
  order: QuotedOrder,
  promo: { priceNew: number } | null,
  options: { firstRentDiscount?: boolean } = {},
): OrderQuote {
  const tariff = findBikeTariff(order.modelId);
  if (!tariff) fail('модели нет в прайсе — вход не проверен validateOrderInput');
  if (!isDayKey(order.startDate)) fail('дата начала не в виде YYYY-MM-DD — вход не проверен');
  const extra = extraBatteryOf(order, tariff);
  // Priced with no history, no credits and no deposit held, so the deposit is charged in full.
  const payment = quotePayment(
    {
      modelId: tariff.id,
      term: order.term,
      periodStart: new Date(nskMoment(order.startDate, 0)),
      extraBatteries: extra === null ? [] : [extra],
      depositHeldKopecks: 0,
    },
    { invitedByFriend: false, history: [], credits: [] },
  );
  if (!payment.ok) fail(payment.message);

  const { rentListKopecks, batteriesKopecks, depositKopecks } = payment.quote;
  // A valid promotion price also skips converting the list rent, which would throw if it were not
  // in whole roubles.
  const rent = isWholeAboveZero(promo?.priceNew) ? promo.priceNew : wholeRoubles(rentListKopecks);
  const battery = wholeRoubles(batteriesKopecks);
  const deposit = wholeRoubles(depositKopecks);
  const discount = options.firstRentDiscount === true ? firstRentDiscountRub(rent) : 0;
  const total = rent - discount + battery + deposit;
  return { rent, battery, deposit, ...(discount > 0 && { discount }), total };
}

function extraBatteryOf(order: QuotedOrder, tariff: BikeTariff) {
  if (!order.extraBattery) return null;
  // With no capacity chosen, the one matching the main battery is used; either way the line must
  // offer it.
  const ah = order.extraAh ?? extraAhLikeMain(tariff.line, tariff.batteryAh);
  const option = extraCapacities(tariff.line).find((capacity) => capacity === ah);
  return option ?? fail('такая ёмкость доп. АКБ модели не положена — вход не проверен');
}

function wholeRoubles(kopecks: number): number {
  if (kopecks % 100 === 0) return kopecks / 100;
  return fail(`сумма ${kopecks} коп. не в целых рублях — проверьте packages/domain/src/tariffs`);
}

function fail(message: string): never {
  throw new Error(`quoteOrder: ${message}`);
}

function isWholeAboveZero(value: unknown): value is number {
  return Number.isSafeInteger(value) && Number(value) > 0;
}

/**
 * Capped at the rent so that it cannot eat into the deposit: a rent of 300 gets 300 off, not 500.
 * A zero, negative or fractional rent gets 0.
 */
export function firstRentDiscountRub(rent: number): number {
  return isWholeAboveZero(rent) ? Math.min(FIRST_RENT_DISCOUNT_RUB, rent) : 0;
}

export function quoteDiscount(quote: Pick<OrderQuote, 'discount'>): number {
  return isWholeAboveZero(quote.discount) ? quote.discount : 0;
}

interface RentHistory {
  orderStatuses: readonly string[];
  /** As the CRM writes them. */
  crmRentStates: readonly string[];
  bikeId: string | null;
  rentStartedAt: number | null;
}

/** The discount is due until the rider has had, or is about to have, a first rent. */
export function firstRentDiscountDue(facts: RentHistory): boolean {
  // An empty list passes every(), so a rider without orders qualifies. The match is exact:
  // 'canceled' in lower case already rules the discount out.
  return (
    facts.orderStatuses.every((status) => status === 'cancelled') &&
    facts.crmRentStates.every((state) => state === 'CANCELED') &&
    facts.bikeId === null &&
    facts.rentStartedAt === null
  );
}
