/*
 * Turns what staff enter about a fine into request bodies, and stored kopecks into the text of the
 * fields. The functions are pure: those that depend on the time take it as an argument.
 */
import type {
  FineDecisionRequest,
  FineItemsRequest,
  StaffFine,
} from '@tavo/contract/schemas/intake';
import { nskDayText, parsePromiseDay } from '@tavo/domain/park-time';
import { rubToKopecks } from '@tavo/domain/price-fields';
import { ru } from '@/i18n';
import { daysAheadAt, type TimerPreset } from '../notes/timer-presets';

const texts = ru.staffBatchWorkshop;

type Items = Pick<StaffFine, 'items'>;
/** By note id, in whole roubles. */
export type AmountFields = Readonly<Record<string, string>>;

/**
 * Rounds for display only: 1499 kopecks show as '15'.
 */
const fieldOf = (kopecks: number) => String(Math.round(kopecks / 100));

export const fineAmountFields = ({ items }: Items): AmountFields =>
  Object.fromEntries(items.map(({ noteId, amountKopecks }) => [noteId, fieldOf(amountKopecks)]));

/** A field that wasn't touched keeps its kopecks, although it shows whole roubles. */
export function fineItemsRequest(
  fine: Items,
  fields: AmountFields,
): { ok: true; body: FineItemsRequest } | { ok: false; bad: string[] } {
  const items: FineItemsRequest['items'] = [];
  const bad: string[] = [];
  for (const { noteId, amountKopecks: stored } of fine.items) {
    const text = fields[noteId]?.trim() ?? '';
    // Text equal to the displayed value counts as untouched, so '15' over 1499 sends 1499 and not
    // 1500. An emptied field means zero.
    const amountKopecks = text === fieldOf(stored) ? stored : rubToKopecks(text || '0');
    if (amountKopecks === null) bad.push(noteId);
    else items.push({ noteId, amountKopecks });
  }
  // All or nothing: one unreadable amount holds back the others too. A fine without items is
  // refused with no field to mark.
  return bad.length > 0 || items.length === 0 ? { ok: false, bad } : { ok: true, body: { items } };
}

/**
 * Noon of the day 1, 3 or 7 days ahead: from 23:30 on 11 March these are 12, 14 and 18 March.
 */
export const promisePresets = (now: number): TimerPreset[] => [
  { key: 'd1', label: texts.promiseTomorrow, at: daysAheadAt(now, 1, 12) },
  { key: 'd3', label: texts.promise3, at: daysAheadAt(now, 3, 12) },
  { key: 'd7', label: texts.promise7, at: daysAheadAt(now, 7, 12) },
];

export function unpaidDecision(text: string, now: number): FineDecisionRequest | null {
  const promisedAt = parsePromiseDay(text, now);
  return promisedAt === null ? null : { decision: 'unpaid', promisedAt };
}

export const decisionDoneText = (body: FineDecisionRequest): string =>
  body.decision === 'paid'
    ? texts.fineMarkedPaid
    : texts.fineMarkedUnpaid(nskDayText(body.promisedAt));
