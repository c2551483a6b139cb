/*
 * Turns a checked payment request into an itemised quote in kopecks. Validation comes first, and a
 * refusal is returned as a value; the pricing steps then rely on checked input. The rent is
 * reduced by the series discount and after that by credits, while batteries and the deposit are
 * priced apart from it. Each part yields lines, and the total and the discount sum are added up
 * from those lines. Nothing is saved here: spent credits and unspent remainders are only reported
 * in the result.
 */
import { BATTERY_CAPACITIES } from './bikes';
import { DAY_MS, MINUTE_MS } from './park-time';
import {
  type CreditKind,
  DEFAULT_PRICING_RULES,
  type PaidPeriod,
  type PaymentContext,
  paymentProblem,
  type PaymentRefusal,
  type PaymentRequest,
  type PricingRules,
  type StoredCredit,
} from './payment-request';
import {
  type BikeTariff,
  EXTRA_BATTERY_PRICES,
  findBikeTariff,
  PROMO,
  RENT_TERM_LABELS,
  type RentTerm,
} from './tariffs';

export { NOVOSIBIRSK_UTC_OFFSET_MINUTES } from './park-time';
export { DEFAULT_PRICING_RULES } from './payment-request';

export interface QuoteLine {
  kind: 'rent' | 'seriesDiscount' | CreditKind | 'battery' | 'deposit';
  label: string;
  /** Negative for discounts. */
  amountKopecks: number;
  /**
   * Set only on lines paid from a stored credit; the first-rent discount has no id and carries
   * null.
   */
  creditId: string | null;
}
export interface CreditUse {
  creditId: string;
  usedKopecks: number;
  /**
   * What is left on the credit after this payment.
   */
  remainingKopecks: number;
}
/**
 * The unspent part of a discount that has no stored record yet, which is why it carries no id.
 */
export interface CreditLeftover {
  kind: CreditKind;
  amountKopecks: number;
  remainingKopecks: number;
}

export interface PaymentQuote {
  modelId: string;
  term: RentTerm;
  lines: QuoteLine[];
  rentListKopecks: number;
  /**
   * After the series discount and the credits; rentListKopecks is the price before both.
   */
  rentKopecks: number;
  batteriesKopecks: number;
  depositKopecks: number;
  /**
   * A positive sum of the negative lines, battery discount included.
   */
  discountKopecks: number;
  totalKopecks: number;
  seriesPosition: number;
  seriesDiscountApplied: boolean;
  /**
   * Payments until the next series discount, counted from this one; null when the term earns none.
   * Position 1 gives 3, and position 4 gives 4.
   */
  nextSeriesDiscountIn: number | null;
  isFirstPayment: boolean;
  referralRewardDue: boolean;
  creditUses: CreditUse[];
  leftovers: CreditLeftover[];
}

/** Prices one rent payment: the list rent, its discounts, extra batteries, the deposit top-up. */
export function quotePayment(
  request: PaymentRequest,
  context: PaymentContext,
  rules: PricingRules = DEFAULT_PRICING_RULES,
): { ok: true; quote: PaymentQuote } | PaymentRefusal {
  const problem = paymentProblem(request, context, rules);
  if (problem) return problem;
  const tariff = findBikeTariff(request.modelId);
  // The check has already accepted the model, so a missing tariff means the check and the price
  // list disagree, which is no fault of the request.
  if (!tariff) throw new Error(`quotePayment: no prices for the checked model ${request.modelId}`);
  return { ok: true, quote: buildQuote(tariff, request, context, rules) };
}

function buildQuote(
  tariff: BikeTariff,
  request: PaymentRequest,
  context: PaymentContext,
  rules: PricingRules,
): PaymentQuote {
  const { term } = request;
  const isFirstPayment = context.history.length === 0;
  const seriesPosition = seriesPositionOf(request, context.history, rules);
  const isSeriesTerm = rules.seriesDiscountTerms.includes(term);
  // Zero on each rent that completes a round: with a discount every fourth time, positions 4 and 8
  // give 0 and position 5 gives 1.
  const sinceLastDiscount = seriesPosition % PROMO.seriesEvery;
  const seriesDiscountApplied = isSeriesTerm && sinceLastDiscount === 0;
  const seriesLabel = seriesDiscountLabel(term, seriesPosition);

  const rentListKopecks = tariff.priceKopecks[term];
  const rentDiscount = seriesDiscountApplied ? seriesDiscountOf(rentListKopecks) : 0;
  // Credits get the rent already lowered by the series discount. With the order reversed, that
  // discount would be taken from a smaller sum or credits would be spent beyond the rent.
  const credits = spendCredits(
    rentListKopecks - rentDiscount,
    creditQueue(context.credits, isFirstPayment),
  );

  const batteries = batteryLines(request);
  const batteriesListKopecks = sumOf(batteries);
  const batteriesDiscount =
    seriesDiscountApplied && rules.seriesDiscountOnBatteries
      ? seriesDiscountOf(batteriesListKopecks)
      : 0;
  // A larger deposit held from before gives 0 here, not a refund.
  const depositKopecks = Math.max(0, tariff.depositKopecks - request.depositHeldKopecks);

  const lines = [
    charge('rent', `Аренда ${tariff.name}, ${RENT_TERM_LABELS[term]}`, rentListKopecks),
    ...seriesDiscountLines(seriesLabel, rentDiscount),
    ...credits.lines,
    ...batteries,
    ...seriesDiscountLines(`Доп. аккумулятор: ${seriesLabel}`, batteriesDiscount),
    ...depositLines(depositKopecks, request.depositHeldKopecks),
  ];
  return {
    modelId: tariff.id,
    term,
    lines,
    rentListKopecks,
    rentKopecks: credits.rentKopecks,
    batteriesKopecks: batteriesListKopecks - batteriesDiscount,
    depositKopecks,
    discountKopecks: Math.abs(sumOf(lines.filter((line) => line.amountKopecks < 0))),
    totalKopecks: sumOf(lines),
    seriesPosition,
    seriesDiscountApplied,
    nextSeriesDiscountIn: isSeriesTerm ? PROMO.seriesEvery - sinceLastDiscount : null,
    isFirstPayment,
    referralRewardDue: isFirstPayment && context.invitedByFriend,
    creditUses: credits.creditUses,
    leftovers: credits.leftovers,
  };
}

/**
 * The period being priced has no end in the request, so only these fields can be compared.
 */
type StartedPeriod = Pick<PaidPeriod, 'modelId' | 'term' | 'periodStart'>;

function seriesPositionOf(
  next: StartedPeriod,
  history: readonly PaidPeriod[],
  rules: PricingRules,
): number {
  // Sorting works in place, so a copy keeps the caller's history as it was.
  const paid = [...history].sort((a, b) => a.periodStart.getTime() - b.periodStart.getTime());
  // Walks the periods in order of start and goes back to 1 at each break; the first has no
  // predecessor and gets 1. Weeks from days 0, 7 and 14 followed by a start on day 21 count 1, 2,
  // 3, 4. The new period comes last, so its position is the result.
  return [...paid, next].reduce((position, period, index) => {
    const previous = paid[index - 1];
    return previous && continuesSeries(previous, period, rules) ? position + 1 : 1;
  }, 0);
}

function continuesSeries(previous: PaidPeriod, next: StartedPeriod, rules: PricingRules): boolean {
  // Numbers whole calendar days in the zone of the rules, so the break is measured by dates and
  // not by 24-hour spans.
  const dayOf = (at: Date) =>
    Math.floor((at.getTime() + rules.utcOffsetMinutes * MINUTE_MS) / DAY_MS);
  return (
    previous.modelId === next.modelId &&
    (!rules.termChangeResetsSeries || previous.term === next.term) &&
    dayOf(next.periodStart) - dayOf(previous.periodEnd) < rules.seriesBreakDays
  );
}

function seriesDiscountOf(kopecks: number): number {
  // Rounds down to whole kopecks, so the odd kopeck stays in the price.
  return Math.floor((kopecks * PROMO.seriesPercent) / 100);
}

/**
 * Built for every quote, even at position 1; seriesDiscountLines drops it when there is no
 * discount.
 */
function seriesDiscountLabel(term: RentTerm, position: number): string {
  const place = {
    week: `${position}-я неделя подряд`,
    twoWeeks: `${position}-я оплата за две недели подряд`,
    month: `${position}-й месяц подряд`,
  }[term];
  return `${place} — скидка ${PROMO.seriesPercent}%`;
}

const CREDIT_LABELS: Readonly<Record<CreditKind, string>> = {
  firstRent: 'Первая аренда',
  invitedByFriend: 'Приведи друга — вы пришли по приглашению',
  referralReward: 'Приведи друга — за приглашённого друга',
};

/**
 * A null id marks the first-rent discount, which exists only for this payment.
 */
type QueuedCredit = Omit<StoredCredit, 'id' | 'earnedAt'> & { id: string | null };

/** The first-rent discount goes first, then the stored credits, the oldest ones first. */
function creditQueue(credits: readonly StoredCredit[], isFirstPayment: boolean): QueuedCredit[] {
  const stored = [...credits].sort(
    (a, b) => a.earnedAt.getTime() - b.earnedAt.getTime() || (a.id < b.id ? -1 : 1),
  );
  if (!isFirstPayment) return stored;
  const amount = PROMO.firstRentKopecks;
  return [
    { id: null, kind: 'firstRent', amountKopecks: amount, remainingKopecks: amount },
    ...stored,
  ];
}

/** Credits pay for the rent only, never for batteries or the deposit. */
function spendCredits(rentKopecks: number, queue: readonly QueuedCredit[]) {
  const lines: QuoteLine[] = [];
  const creditUses: CreditUse[] = [];
  const leftovers: CreditLeftover[] = [];
  let rent = rentKopecks;
  for (const { id, kind, amountKopecks, remainingKopecks } of queue) {
    // Capped by the rent still unpaid, so the rent stops at 0 and later credits use nothing.
    const used = Math.min(remainingKopecks, rent);
    const left = remainingKopecks - used;
    rent -= used;
    if (used > 0) {
      // A remainder below the full amount means that part of the credit went on an earlier
      // payment.
      const suffix = remainingKopecks < amountKopecks ? ' (остаток скидки с прошлой оплаты)' : '';
      lines.push({
        kind,
        label: CREDIT_LABELS[kind] + suffix,
        amountKopecks: -used,
        creditId: id,
      });
    }
    // A discount without an id is reported when something is left of it, a stored credit when
    // something was taken. A 50,000 first-rent discount on a rent of 30,000 leaves 20,000; an
    // untouched stored credit is not listed, as its balance stays the same.
    if (id === null) {
      if (left > 0) leftovers.push({ kind, amountKopecks, remainingKopecks: left });
    } else if (used > 0) {
      creditUses.push({ creditId: id, usedKopecks: used, remainingKopecks: left });
    }
  }
  return { rentKopecks: rent, lines, creditUses, leftovers };
}

function batteryLines({ term, extraBatteries }: PaymentRequest): QuoteLine[] {
  // Goes by the list of known capacities, not by the request, so the lines keep one order and
  // equal batteries are merged.
  return BATTERY_CAPACITIES.flatMap((ah) => {
    const count = extraBatteries.filter((capacity) => capacity === ah).length;
    if (count === 0) return [];
    const times = count > 1 ? ` × ${count}` : '';
    const label = `Доп. аккумулятор ${ah} А·ч, ${RENT_TERM_LABELS[term]}${times}`;
    return [charge('battery', label, EXTRA_BATTERY_PRICES[ah][term] * count)];
  });
}

function depositLines(topUpKopecks: number, heldKopecks: number): QuoteLine[] {
  // A fully covered deposit gets no line instead of a line of zero.
  if (topUpKopecks === 0) return [];
  const label = heldKopecks > 0 ? 'Залог — доплата до залога этой модели' : 'Залог';
  return [charge('deposit', label, topUpKopecks)];
}

function seriesDiscountLines(label: string, discountKopecks: number): QuoteLine[] {
  return discountKopecks > 0 ? [charge('seriesDiscount', label, -discountKopecks)] : [];
}

/**
 * For lines that no stored credit pays; spendCredits builds its own because they carry an id.
 */
function charge(kind: QuoteLine['kind'], label: string, amountKopecks: number): QuoteLine {
  return { kind, label, amountKopecks, creditId: null };
}

function sumOf(lines: readonly QuoteLine[]): number {
  return lines.reduce((sum, line) => sum + line.amountKopecks, 0);
}
