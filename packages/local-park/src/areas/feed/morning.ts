/*
 * Writes the morning entries of the staff feed: a summary for each overdue list that is not empty,
 * then a digest of the whole park. It may be called at any time and as often as needed, because
 * the digest already in the feed tells whether this morning is done.
 */
import { DAY_MS, nskAt, nskDayStart } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import { addFeedItem } from '../../telling/staff-feed';
import { overdueMaintenance, overdueRents } from './overdue';

const OPENS_AT = 9;

const OVERDUE = [
  {
    kind: 'maintenance_due',
    overdueSummary: 'maintenance',
    title: 'Плановое ТО',
    textOf: (count: number) => `Просрочено: ${count}`,
    listOf: overdueMaintenance,
  },
  {
    kind: 'rent_overdue',
    overdueSummary: 'rent',
    title: 'Просрочена оплата',
    textOf: (count: number) => `Аренд: ${count}`,
    listOf: overdueRents,
  },
] as const;

/** How the park stands, and what is overdue: once on each morning. */
export function sumUpMorning(park: Park) {
  const morning = latestMorning(park.clock.now());
  // The check relies on the first digest in the list being the newest one.
  const digest = park.staffFeed.find(({ kind }) => kind === 'digest');
  if (digest && digest.createdAt >= morning) return;

  // These open the lists of today, so yesterday's counts would contradict them.
  park.staffFeed = park.staffFeed.filter(({ overdueSummary }) => !overdueSummary);
  // Entries are stamped with the morning itself, not with the time of the run. A run at 14:00 thus
  // writes 9:00, and the comparison above holds by equality on the next run.
  const add = (news: Parameters<typeof addFeedItem>[1]) =>
    park.clock.asOf(morning, () => addFeedItem(park, news));
  for (const { textOf, listOf, ...news } of OVERDUE) {
    const { length } = listOf(park).items;
    // An empty list gets no summary, but the digest below is added regardless, since it marks the
    // morning as done.
    if (length > 0) add({ ...news, text: textOf(length), ref: null });
  }

  const running = park.rents.filter(({ ended }) => !ended).length;
  const inWorkshop = park.units.filter(({ workshop }) => workshop).length;
  const text = `Идёт аренд: ${running}. В мастерской единиц: ${inWorkshop}.`;
  add({ kind: 'digest', title: 'Утро в парке', text, ref: null });
}

/**
 * Before opening time the latest morning is yesterday's: at 8:30 the result is 9:00 of the day
 * before, and at exactly 9:00 it is today's.
 */
function latestMorning(now: number): number {
  const today = nskAt(nskDayStart(now), OPENS_AT);
  return today <= now ? today : today - DAY_MS;
}
