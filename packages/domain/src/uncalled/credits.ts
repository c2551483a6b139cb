/*
 * Settles a rider's stored credits after a payment and creates the reward for an invitation.
 * settleCredits checks the payment date, then that the quote still fits the credits, and only then
 * builds the new list, so a refusal changes nothing. It returns the list and leaves storing it to
 * the caller.
 */
import { isValidDate } from '../calendar';
import type { PaymentQuote } from '../payment-quote';
import { isFilledText, type StoredCredit } from '../payment-request';
import { PROMO } from '../tariffs';

type Settlement =
  | { ok: true; credits: StoredCredit[] }
  | { ok: false; error: 'badPaidAt' | 'staleQuote' | 'badNewId'; message: string };

/** The rider's credits after a quote was paid: used ones shrink, leftovers become new ones. */
export function settleCredits(
  credits: readonly StoredCredit[],
  quote: Pick<PaymentQuote, 'creditUses' | 'leftovers'>,
  paidAt: Date,
  newId: () => string,
): Settlement {
  if (!isValidDate(paidAt)) return { ok: false, error: 'badPaidAt', message: 'нет момента оплаты' };
  const remainingOf = new Map(credits.map((credit) => [credit.id, credit.remainingKopecks]));
  // A credit that is no longer there counts as 0 left, so any positive use of it makes the quote
  // stale.
  const isStale = quote.creditUses.some(
    (use) => (remainingOf.get(use.creditId) ?? 0) < use.usedKopecks,
  );
  if (isStale) {
    const message = 'сохранённые скидки изменились после расчёта — пересчитайте';
    return { ok: false, error: 'staleQuote', message };
  }

  const usedOf = new Map(quote.creditUses.map((use) => [use.creditId, use.usedKopecks]));
  // Works on copies and drops what reaches zero: 60_000 less a use of 10_000 stays as 50_000,
  // while 100_000 less 100_000 disappears.
  const settled = credits
    .map((credit) => ({
      ...credit,
      remainingKopecks: credit.remainingKopecks - (usedOf.get(credit.id) ?? 0),
    }))
    .filter((credit) => credit.remainingKopecks > 0);
  for (const leftover of quote.leftovers) {
    const id = newId();
    // Leftovers are added to the same list, so this also catches a generator that repeats an id
    // within one call.
    if (!isFilledText(id) || settled.some((credit) => credit.id === id)) {
      const message = 'генератор кодов вернул пустой или повторный код';
      return { ok: false, error: 'badNewId', message };
    }
    settled.push({ id, ...leftover, earnedAt: paidAt });
  }
  return { ok: true, credits: settled };
}

/** What a rider earns when a friend they invited makes a first payment. */
export function referralRewardCredit(id: string, earnedAt: Date): StoredCredit | null {
  if (!isFilledText(id) || !isValidDate(earnedAt)) return null;
  const amount = PROMO.referralKopecks;
  return {
    id,
    kind: 'referralReward',
    amountKopecks: amount,
    remainingKopecks: amount,
    earnedAt,
  };
}
