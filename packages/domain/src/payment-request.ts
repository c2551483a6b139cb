/*
 * Checks a payment before it is priced and returns null or the first refusal found, as a code with
 * a Russian message. The checks run in a fixed order: the pricing rules, the request, the context,
 * and last the request against the payment history. That last step reads its fields without
 * testing them, so it relies on the earlier ones having passed. The earlier steps take unknown
 * input and narrow it with the small predicates at the end, so values that break their declared
 * types are caught too. Nothing is changed or priced here.
 */
import { type BatteryAh, isBatteryAh } from './bikes';
import { isValidDate } from './calendar';
import { NOVOSIBIRSK_UTC_OFFSET_MINUTES } from './park-time';
import { findBikeTariff, isRentTerm, RENT_TERMS, type RentTerm } from './tariffs';

export interface PricingRules {
  /** A period that starts this many days after the previous one ended opens a new series. */
  readonly seriesBreakDays: number;
  readonly termChangeResetsSeries: boolean;
  readonly seriesDiscountTerms: readonly RentTerm[];
  readonly seriesDiscountOnBatteries: boolean;
  readonly utcOffsetMinutes: number;
}

/**
 * Object.freeze is shallow, so the nested list needs a freeze of its own. It is spread first so
 * that the freeze lands on a copy and not on the shared RENT_TERMS array.
 */
export const DEFAULT_PRICING_RULES: PricingRules = Object.freeze({
  seriesBreakDays: 14,
  termChangeResetsSeries: true,
  seriesDiscountTerms: Object.freeze([...RENT_TERMS]),
  seriesDiscountOnBatteries: false,
  utcOffsetMinutes: NOVOSIBIRSK_UTC_OFFSET_MINUTES,
});

export interface PaymentRequest {
  modelId: string;
  term: RentTerm;
  periodStart: Date;
  extraBatteries: readonly BatteryAh[];
  depositHeldKopecks: number;
}

export interface PaidPeriod {
  modelId: string;
  term: RentTerm;
  periodStart: Date;
  periodEnd: Date;
}

export type CreditKind = 'firstRent' | 'invitedByFriend' | 'referralReward';
export interface StoredCredit {
  id: string;
  kind: CreditKind;
  amountKopecks: number;
  /**
   * Runs from 1 to amountKopecks. A credit spent down to zero is refused, so it must not be in the
   * list at all.
   */
  remainingKopecks: number;
  earnedAt: Date;
}

export interface PaymentContext {
  invitedByFriend: boolean;
  history: readonly PaidPeriod[];
  credits: readonly StoredCredit[];
}

export interface PaymentRefusal {
  ok: false;
  error:
    | 'badRules'
    | 'badRequest'
    | 'unknownModel'
    | 'badTerm'
    | 'badPeriodStart'
    | 'badBatteries'
    | 'badDepositHeld'
    | 'badContext'
    | 'badHistory'
    | 'badCredits'
    | 'notAfterHistory';
  /** For an operator, not for the rider. */
  message: string;
}

/**
 * Typed as unknown[] so that includes accepts a value not checked yet. The satisfies clause still
 * makes the compiler reject a string that is not a CreditKind, but it does not notice a kind left
 * out.
 */
const CREDIT_KINDS: readonly unknown[] = [
  'firstRent',
  'invitedByFriend',
  'referralReward',
] satisfies CreditKind[];

/** The first thing wrong with a payment to be priced, or null. */
export function paymentProblem(
  request: PaymentRequest,
  context: PaymentContext,
  rules: PricingRules,
): PaymentRefusal | null {
  // The ?? chain stops at the first refusal. orderProblem must stay last, since it calls every on
  // the history and compares dates that contextProblem and requestProblem have just validated.
  return (
    rulesProblem(rules) ??
    requestProblem(request) ??
    contextProblem(context) ??
    orderProblem(request, context)
  );
}

function refuse(error: PaymentRefusal['error'], message: string): PaymentRefusal {
  return { ok: false, error, message };
}

function rulesProblem(rules: unknown): PaymentRefusal | null {
  const bad = (message: string) => refuse('badRules', message);
  if (!isObject(rules)) return bad('правила — не объект');
  // Infinity only lifts the upper limit; the value itself must still be a finite whole number.
  if (!isWholeBetween(rules.seriesBreakDays, 1, Infinity)) {
    return bad('seriesBreakDays — целое число дней от 1');
  }
  if (typeof rules.termChangeResetsSeries !== 'boolean') {
    return bad('termChangeResetsSeries — да/нет');
  }
  // An empty list passes.
  if (!isListOf(rules.seriesDiscountTerms, isRentTerm)) {
    return bad('seriesDiscountTerms — список сроков из прайса');
  }
  if (typeof rules.seriesDiscountOnBatteries !== 'boolean') {
    return bad('seriesDiscountOnBatteries — да/нет');
  }
  // The limits are UTC−12 and UTC+14 in minutes.
  if (!isWholeBetween(rules.utcOffsetMinutes, -720, 840)) {
    return bad('utcOffsetMinutes — целое число минут от −720 до 840');
  }
  return null;
}

function requestProblem(request: unknown): PaymentRefusal | null {
  if (!isObject(request)) return refuse('badRequest', 'запрос — не объект');
  if (!findBikeTariff(request.modelId)) {
    return refuse('unknownModel', 'такой модели нет в прайсе');
  }
  if (!isRentTerm(request.term)) {
    return refuse('badTerm', 'срок — неделя, две недели или месяц');
  }
  if (!isValidDate(request.periodStart)) {
    return refuse('badPeriodStart', 'нет даты начала периода');
  }
  if (!isListOf(request.extraBatteries, isBatteryAh)) {
    return refuse('badBatteries', 'доп. аккумуляторы — список ёмкостей 30 или 45 А·ч');
  }
  if (!isKopecks(request.depositHeldKopecks)) {
    return refuse('badDepositHeld', 'внесённый залог — целые копейки от нуля');
  }
  return null;
}

function contextProblem(context: unknown): PaymentRefusal | null {
  if (!isObject(context) || typeof context.invitedByFriend !== 'boolean') {
    return refuse('badContext', 'нет сведений о человеке или о приглашении');
  }
  const { history, credits } = context;
  if (!Array.isArray(history)) return refuse('badHistory', 'история оплат — не список');
  // The index counts from zero, so the message for the first entry says №0.
  const badPeriod = history.findIndex((entry) => !isPaidPeriod(entry));
  if (badPeriod >= 0) return refuse('badHistory', `запись истории №${badPeriod} битая`);

  if (!Array.isArray(credits)) return refuse('badCredits', 'сохранённые скидки — не список');
  const badCredit = credits.findIndex((entry) => !isStoredCredit(entry));
  if (badCredit >= 0) return refuse('badCredits', `сохранённая скидка №${badCredit} битая`);
  // A Set keeps each id once, so a smaller size means a repeat: ids a, b, a give 2 < 3. The
  // entries have been checked above, so each has an id to read.
  if (new Set(credits.map((credit: StoredCredit) => credit.id)).size < credits.length) {
    return refuse('badCredits', 'две сохранённые скидки с одним кодом');
  }
  return null;
}

function orderProblem(request: PaymentRequest, context: PaymentContext): PaymentRefusal | null {
  // Dates are compared by their instants and strictly, so a period starting at the same moment as
  // a paid one is refused. An empty history passes, and the order of the entries does not matter.
  const isLatest = context.history.every((period) => period.periodStart < request.periodStart);
  return isLatest ? null : refuse('notAfterHistory', 'период начинается не позже уже оплаченного');
}

function isPaidPeriod(entry: unknown): entry is PaidPeriod {
  return (
    isObject(entry) &&
    isFilledText(entry.modelId) &&
    isRentTerm(entry.term) &&
    isValidDate(entry.periodStart) &&
    isValidDate(entry.periodEnd) &&
    entry.periodEnd > entry.periodStart
  );
}

/**
 * amountKopecks is checked before it serves as the upper limit for the remainder. A credit of 0
 * kopecks fails on the next check, because no number lies between 1 and 0.
 */
function isStoredCredit(entry: unknown): entry is StoredCredit {
  return (
    isObject(entry) &&
    isFilledText(entry.id) &&
    CREDIT_KINDS.includes(entry.kind) &&
    isKopecks(entry.amountKopecks) &&
    isWholeBetween(entry.remainingKopecks, 1, entry.amountKopecks) &&
    isValidDate(entry.earnedAt)
  );
}

/**
 * Arrays pass as well; callers go on to test the fields they need.
 */
function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}

function isListOf(value: unknown, isItem: (item: unknown) => boolean): boolean {
  return Array.isArray(value) && value.every(isItem);
}

/**
 * Number.isInteger converts nothing and is false for strings, NaN and both infinities. The Number
 * calls after it only satisfy the compiler.
 */
function isWholeBetween(value: unknown, min: number, max: number): value is number {
  return Number.isInteger(value) && Number(value) >= min && Number(value) <= max;
}

/**
 * Above MAX_SAFE_INTEGER neighbouring whole numbers can no longer be told apart, so such sums are
 * refused.
 */
function isKopecks(value: unknown): value is number {
  return isWholeBetween(value, 0, Number.MAX_SAFE_INTEGER);
}

/**
 * Text made only of spaces counts as filled.
 */
export function isFilledText(value: unknown): value is string {
  return typeof value === 'string' && value !== '';
}
