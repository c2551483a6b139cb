import { fmtMinutes, MINUTE_MS, nskDayKey, nskMinuteOfDay } from '@tavo/domain/park-time';
import { ru } from '@/i18n';

/** "05.03 09:07", in park time. */
export function nskStamp(at: number): string {
  const [, month, day] = nskDayKey(at).split('-');
  return `${day}.${month} ${fmtMinutes(nskMinuteOfDay(at))}`;
}

/** Rounds down: 59 min 40 s is not an hour yet. */
export function agoText(from: number, now: number): string {
  return ru.sosPanel.agoMin(Math.floor((now - from) / MINUTE_MS));
}
