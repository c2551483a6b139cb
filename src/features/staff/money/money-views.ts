/*
 * Turns the finance and deposit responses into ready texts for the money tiles and the deposits
 * screen. Sums go through depositRubText, and a missing sum becomes a tile with words instead of a
 * number. The tile and the screen take the state of the deposit register from the same stateLine.
 * The current time is passed in, so the same input gives the same text.
 */
import type { DepositMismatchRow, DepositsView } from '@tavo/contract/schemas/deposits';
import type { NetProfitView } from '@tavo/contract/schemas/finance';
import { rubText } from '@tavo/domain/money';
import { fmtMinutes, MINUTE_MS, nskMinuteOfDay } from '@tavo/domain/park-time';
import { joinFacts } from '@tavo/domain/text';
import { unitsDisplayList } from '@tavo/domain/unit-numbers';
import { ru } from '@/i18n';

const texts = ru.money225;
const byTariff = ru.r2210;

export interface MoneyTile {
  value: string;
  label: string;
  hint: string | null;
  /** The value is a word, not a sum. */
  na: boolean;
  /**
   * Set on the deposits tile when there are mismatches; the tile then gets a gold border.
   */
  warn: boolean;
}

export interface DepositRow {
  key: string;
  title: string;
  bikes: string | null;
  text: string;
  /**
   * `unreadable` means the held sum is null, so no difference can be worked out.
   */
  kind: 'short' | 'over' | 'unreadable';
  riderId: string | null;
}

export interface DepositsScreenView {
  /**
   * Null unless both the held total and the due sum are known.
   */
  paidOfDue: string | null;
  hint: string | null;
  sections: { key: 'all' | 'short' | 'over'; title: string; rows: DepositRow[] }[];
}

/** Grouped by plain spaces, as the CRM writes its sums. */
export const depositRubText = (rub: number) => rubText(rub).replace(/\s/g, ' ');

/**
 * The sign is taken off before formatting and put back as a real minus, not a hyphen: -1200000
 * gives `−1 200 000 ₽`.
 */
export const signedRubText = (rub: number) =>
  rub < 0 ? `−${depositRubText(-rub)}` : depositRubText(rub);

function wordTile(label: string, value: string, hint: string | null = null): MoneyTile {
  return { value, label, hint, na: true, warn: false };
}

export const loadingTile = (label: string) => wordTile(label, '…');

/**
 * Minutes are rounded down, so 59 minutes and 59 seconds still read as 59. From 60 on the text
 * names the time of `at` instead of its age. A negative age, when `at` is ahead of `now`, falls
 * under the first case.
 */
export function updatedText(at: number, now: number): string {
  const minutes = Math.floor((now - at) / MINUTE_MS);
  if (minutes < 1) return texts.updatedJust;
  if (minutes < 60) return texts.updatedAgo(minutes);
  return texts.updatedAt(fmtMinutes(nskMinuteOfDay(at)));
}

/**
 * A known sum is shown whatever the reason says, and zero counts as known because only null is
 * excluded. Without a sum the reason picks the words; a null view or any other reason ends at no
 * data.
 */
export function netProfitTile(view: NetProfitView | null): MoneyTile {
  const label = texts.netProfit;
  if (view && view.netProfitRub !== null) {
    const value = signedRubText(view.netProfitRub);
    return { value, label, hint: texts.netProfitHint, na: false, warn: false };
  }
  if (view?.reason === 'crm_no_access') return wordTile(label, texts.noAccess, texts.noAccessHint);
  // The revenue can be known even where the profit is not, and then it goes into the hint, with
  // its sign.
  if (view?.reason === 'point_expenses') {
    const { revenueRub } = view;
    const hint = revenueRub === null ? null : ru.branch226.revenueHint(signedRubText(revenueRub));
    return wordTile(label, ru.branch226.profitNoSplit, hint);
  }
  return wordTile(label, texts.noData);
}

/** How fresh the register is, and how much in it is amiss; null when the CRM gave nothing. */
function stateLine({ totalRub, at, mismatches }: DepositsView, now: number): string | null {
  if (totalRub === null || at === null) return null;
  return joinFacts(
    updatedText(at, now),
    mismatches.length > 0 && texts.mismatches(mismatches.length),
  );
}

export function depositsTile(view: DepositsView | null, now: number): MoneyTile {
  const state = view && stateLine(view, now);
  // stateLine already gives null for a null total, but TypeScript cannot follow that through
  // `state`, so the total is tested here again before it is formatted.
  if (!view || view.totalRub === null || state === null)
    return wordTile(texts.deposits, texts.noData);
  const { totalRub, dueRub, mismatches } = view;
  return {
    value: depositRubText(totalRub),
    label: texts.deposits,
    hint: joinFacts(typeof dueRub === 'number' && byTariff.ofDue(depositRubText(dueRub)), state),
    na: false,
    warn: mismatches.length > 0,
  };
}

/**
 * Only the wording of a short row depends on `hasDue`: with 1000 held of 3000 it names the missing
 * 2000 when the due sum is known, and both sums otherwise.
 */
function differenceOf(
  { heldRub, tariffRub }: DepositMismatchRow,
  hasDue: boolean,
): Pick<DepositRow, 'kind' | 'text'> {
  const tariff = depositRubText(tariffRub);
  // Has to come before the comparison, where null would count as 0 and the row would pass for a
  // deposit not paid at all.
  if (heldRub === null) return { kind: 'unreadable', text: texts.unreadable(tariff) };
  const both = texts.row(depositRubText(heldRub), tariff);
  if (heldRub >= tariffRub) return { kind: 'over', text: both };
  return {
    kind: 'short',
    text: hasDue ? byTariff.notPaid(depositRubText(tariffRub - heldRub)) : both,
  };
}

/**
 * Keeps the order of the response. A missing client name gets a stock text, and an empty list of
 * bikes becomes null.
 */
export function mismatchRows({ mismatches, dueRub }: DepositsView): DepositRow[] {
  return mismatches.map((row) => ({
    key: row.rentId,
    title: row.clientName ?? texts.noClient,
    bikes: row.bikes === '' ? null : unitsDisplayList(row.bikes),
    riderId: row.riderId,
    ...differenceOf(row, typeof dueRub === 'number'),
  }));
}

export function depositsScreen(view: DepositsView, now: number): DepositsScreenView {
  const { totalRub, dueRub } = view;
  const rows = mismatchRows(view);
  const hint = stateLine(view, now);
  // Leaves out sections without rows, so no title stands over nothing; with no mismatches the
  // result is an empty list.
  const filled = (...sections: DepositsScreenView['sections']) =>
    sections.filter((section) => section.rows.length > 0);

  // Without both sums there is nothing to compare, so the rows stay together in a single section.
  // The typeof test covers a due sum that is absent as well as null.
  if (totalRub === null || typeof dueRub !== 'number') {
    return {
      paidOfDue: null,
      hint,
      sections: filled({ key: 'all', title: texts.listTitle, rows }),
    };
  }
  // The first section takes every row that is not `over`, unreadable ones included, so each
  // mismatch lands in exactly one of the two.
  return {
    paidOfDue: byTariff.paidOfDue(depositRubText(totalRub), depositRubText(dueRub)),
    hint,
    sections: filled(
      {
        key: 'short',
        title: byTariff.shortTitle,
        rows: rows.filter(({ kind }) => kind !== 'over'),
      },
      { key: 'over', title: byTariff.overTitle, rows: rows.filter(({ kind }) => kind === 'over') },
    ),
  };
}
