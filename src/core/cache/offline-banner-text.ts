import { fmtTime } from '@tavo/domain/calendar';
import { ru } from '@/i18n';

export interface OfflineBannerLines {
  title: string;
  detail: string | null;
  /** For screen readers: both lines in one. */
  label: string;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** When the data on screen is from, seen from `ref`: the time alone if that was today. */
function timeText(at: number, ref: number): string {
  const moment = new Date(at);
  const time = fmtTime(moment);
  if (moment.toDateString() === new Date(ref).toDateString()) return time;
  return `${twoDigits(moment.getDate())}.${twoDigits(moment.getMonth() + 1)}, ${time}`;
}

export function offlineBannerText(at: number | null, ref: number): string {
  return at === null ? ru.offline.banner : ru.offline.bannerAt(timeText(at, ref));
}

export function offlineBannerLines(at: number | null, ref: number): OfflineBannerLines {
  return {
    title: ru.offline.banner,
    detail: at === null ? null : ru.offline.dataAt(timeText(at, ref)),
    label: offlineBannerText(at, ref),
  };
}

/** While the park answers, but not with these data. */
export function oldDataLines(at: number, ref: number): OfflineBannerLines {
  const title = ru.offline.dataAt(timeText(at, ref));
  return { title, detail: null, label: title };
}
