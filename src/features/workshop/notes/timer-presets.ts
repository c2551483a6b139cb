/*
 * Turns a moment into the times that a timer can be set to, in two sets: near ones and later check
 * dates. noteTimerPresets joins both for the same now, near ones first.
 */
import { DAY_MS, MINUTE_MS, nskAt, nskDayStart } from '@tavo/domain/park-time';
import { ru } from '@/i18n';

export interface TimerPreset {
  key: string;
  label: string;
  at: number;
}

/** That hour of the park's day, so many days after `now`. */
export const daysAheadAt = (now: number, days: number, hour: number) =>
  nskAt(nskDayStart(now) + days * DAY_MS, hour);

/**
 * From 18:00 of the park's day on, today18 is no longer later than now and the filter drops it,
 * leaving two presets.
 */
export function timerPresets(now: number): TimerPreset[] {
  const texts = ru.staffBatchWorkshop;
  return [
    { key: 'in1h', label: texts.timerIn1h, at: now + 60 * MINUTE_MS },
    { key: 'today18', label: texts.timerToday18, at: daysAheadAt(now, 0, 18) },
    { key: 'tomorrow10', label: texts.timerTomorrow10, at: daysAheadAt(now, 1, 10) },
  ].filter(({ at }) => at > now);
}

/**
 * Nothing is filtered here: the nearest time lies three days ahead.
 */
export function checkTimerPresets(now: number): TimerPreset[] {
  const texts = ru.checklist222;
  return [
    { key: 'd3', label: texts.in3days, at: daysAheadAt(now, 3, 10) },
    { key: 'w1', label: texts.inWeek, at: daysAheadAt(now, 7, 10) },
    { key: 'w15', label: texts.in10days, at: daysAheadAt(now, 10, 10) },
    { key: 'w2', label: texts.in2weeks, at: daysAheadAt(now, 14, 10) },
  ];
}

export const noteTimerPresets = (now: number) => [...timerPresets(now), ...checkTimerPresets(now)];
