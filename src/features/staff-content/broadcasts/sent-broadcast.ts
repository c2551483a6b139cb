import type { AdminBroadcast, BroadcastBody } from '@tavo/contract/schemas/broadcasts';
import { HOUR_MS } from '@tavo/domain/park-time';
import { isSameMoment } from '@/core/same-moment';
import { hasFields } from '@/core/send-once';

const timeOf = ({ sendAt, createdAt }: AdminBroadcast) => sendAt ?? createdAt;

/**
 * Whether a record is that of a broadcast sent just now; of a series it is the first. One that has
 * been cancelled since can't stand for it.
 */
export function isSentBroadcast(body: BroadcastBody, now: number) {
  const { sendAt, repeatCount = 1, repeatEveryHours, ...message } = body;
  const hasMessage = hasFields(message);

  function isSeries(first: AdminBroadcast, all: readonly AdminBroadcast[]) {
    if ((first.seriesTotal ?? 1) !== repeatCount) return false;
    const later = all.filter((one) => one !== first && one.seriesId === first.seriesId);
    const pause = Math.min(...later.map(timeOf)) - timeOf(first);
    return repeatCount === 1 || pause === (repeatEveryHours ?? 0) * HOUR_MS;
  }

  return (kept: AdminBroadcast, all: readonly AdminBroadcast[]) =>
    kept.state !== 'cancelled' &&
    hasMessage(kept) &&
    isSameMoment(sendAt ?? now, now, timeOf(kept), kept.createdAt) &&
    isSeries(kept, all);
}
