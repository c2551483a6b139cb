/*
 * Words broadcasts for the staff: labels for the repeat choices, the confirmation before sending,
 * the toast after it, and the lines for a list row and for a single broadcast. Everything here
 * only turns values into text. Times are shown by the device's clock, except a typed time, which
 * is repeated as it was typed.
 */
import type {
  AdminBroadcast,
  BroadcastPreview,
  BroadcastStats,
} from '@tavo/contract/schemas/broadcasts';
import { fmtDayMonthTime, fmtStamp } from '@tavo/domain/calendar';
import { ru } from '@/i18n';
import type { BroadcastForm } from './broadcast-form';

const texts = ru.staffSettings2;
const extras = ru.broadcasts220;

const panelStamp = (ms: number) => fmtStamp(new Date(ms));

/**
 * Picks the plural form: 3 takes repeatTimes, while 5, 7 and 10 take repeatTimesMany. The split
 * holds for counts as small as those in REPEAT_OPTIONS.
 */
export function repeatLabel(count: number): string {
  if (count === 1) return extras.repeatOnce;
  return count >= 2 && count <= 4 ? extras.repeatTimes(count) : extras.repeatTimesMany(count);
}

/**
 * An interval without a text of its own shows as the bare number of hours.
 */
export const everyLabel = (hours: number) => extras.every[hours] ?? String(hours);

export const previewLine = ({ recipients, pushable }: BroadcastPreview) =>
  extras.preview(recipients, pushable);

export const broadcastStatsLine = ({ reached, viewed }: BroadcastStats) =>
  ru.broadcasts.stats(reached, viewed);

/**
 * The defaults turn absent fields into null, so a broadcast outside a series gives no line. Both
 * numbers are needed.
 */
export function seriesLine({
  seriesIndex = null,
  seriesTotal = null,
}: AdminBroadcast): string | null {
  return seriesIndex === null || seriesTotal === null
    ? null
    : extras.series(seriesIndex, seriesTotal);
}

/**
 * An unknown count reads as 0.
 */
export const recipientsText = (count: number | null) => texts.recipients(count ?? 0);

/**
 * Expects a form that broadcastProblem has passed, since it checks nothing itself. For chosen
 * riders it gives their number, for other audiences the segment's label in lower case, as it
 * stands mid-sentence.
 */
export function broadcastConfirmText(form: BroadcastForm): string {
  const { audience, when, repeatCount } = form;
  const title = form.title.trim();
  const who =
    audience === 'riders'
      ? extras.confirmRiders(form.riders.length)
      : texts.audience[audience].toLowerCase();
  const repeats =
    repeatCount > 1 ? extras.confirmRepeat(repeatCount, everyLabel(form.repeatEveryHours)) : '';
  if (when === 'now') return texts.confirmNow(title, who) + repeats;
  // The typed time isn't parsed here: ' 12.03 10:00 ' appears as '12.03 10:00'.
  const time = when === 'custom' ? form.customAt.trim() : ru.broadcasts.when[when].toLowerCase();
  return texts.confirmLater(title, who, time) + repeats;
}

export function broadcastSentToast({ state, sendAt, recipients }: AdminBroadcast): string {
  return state === 'scheduled' && sendAt !== null
    ? texts.toastScheduled(panelStamp(sendAt))
    : texts.toastSent(recipientsText(recipients));
}

/**
 * Each state shows its own time: the planned one, the cancellation or the sending. A missing
 * cancellation or sending time falls back to createdAt, a missing planned time to a dash.
 */
export function broadcastRowMeta(broadcast: AdminBroadcast): string {
  const { state, sendAt, sentAt, cancelledAt, createdAt } = broadcast;
  if (state === 'scheduled') return texts.rowScheduled(sendAt === null ? '—' : panelStamp(sendAt));
  if (state === 'cancelled')
    return `${panelStamp(cancelledAt ?? createdAt)} · ${texts.rowCancelled}`;
  return `${panelStamp(sentAt ?? createdAt)} · ${recipientsText(broadcast.recipients)}`;
}

/** To whom, of what kind and when, in one line. */
export function broadcastMeta(broadcast: AdminBroadcast): string {
  const { audience, kindAds, kindService } = ru.broadcasts;
  // An audience without a text appears under its raw key.
  const who = audience[broadcast.audience] ?? broadcast.audience;
  return [who, broadcast.advertising ? kindAds : kindService, fateOf(broadcast)].join(' · ');
}

/**
 * Unlike the list row, a cancelled broadcast gets no time here.
 */
function fateOf({ state, sendAt, sentAt, recipients }: AdminBroadcast): string {
  const moment = (at: number | null) => (at === null ? '—' : fmtDayMonthTime(new Date(at)));
  if (state === 'sent' && sentAt !== null)
    return ru.broadcasts.sentAt(moment(sentAt), recipients ?? 0);
  return state === 'cancelled'
    ? ru.broadcasts.cancelled
    : ru.broadcasts.scheduledAt(moment(sendAt));
}
