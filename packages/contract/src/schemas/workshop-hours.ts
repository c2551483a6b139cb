/*
 * Describes the workshop's opening hours: a weekly pattern, single days that depart from it and
 * the length of a booking. Times are minutes from midnight, so 9:30 is 570, 18:00 is 1080 and 1440
 * is the end of the day.
 */
import Type, { type Static } from 'typebox';
import { closed, Day, nullable } from './common';

/** Open from one minute of the park's day to another. */
const openHours = {
  isOpen: Type.Boolean(),
  openMin: Type.Integer({ minimum: 0, maximum: 1440 }),
  closeMin: Type.Integer({ minimum: 0, maximum: 1440 }),
};

/**
 * The day itself is left out so that WorkshopDayRequest can use these fields as they are: there
 * the day comes from WorkshopDayParams, while WorkshopDayRow adds it.
 */
const dayHours = { ...openHours, note: nullable(Type.String({ maxLength: 100 })) };

export const WorkshopWeekRow = closed({
  /** Monday is 1, Sunday 7. */
  weekday: Type.Integer({ minimum: 1, maximum: 7 }),
  ...openHours,
});
export type WorkshopWeekRow = Static<typeof WorkshopWeekRow>;

export const WorkshopDayRow = closed({ day: Day, ...dayHours });
export type WorkshopDayRow = Static<typeof WorkshopDayRow>;

/**
 * The exceptions may number 400, enough for a separate entry on each day of a year.
 */
export const WorkshopHours = closed({
  week: Type.Array(WorkshopWeekRow, { maxItems: 7 }),
  exceptions: Type.Array(WorkshopDayRow, { maxItems: 400 }),
  /** How long one booking takes. */
  durationMin: Type.Integer({ minimum: 1 }),
});
export type WorkshopHours = Static<typeof WorkshopHours>;

/**
 * An empty week is refused here, while WorkshopHours allows one in an answer.
 */
export const WorkshopWeekRequest = closed({
  week: Type.Array(WorkshopWeekRow, { minItems: 1, maxItems: 7 }),
});
export type WorkshopWeekRequest = Static<typeof WorkshopWeekRequest>;

export const WorkshopDayRequest = closed(dayHours);
export type WorkshopDayRequest = Static<typeof WorkshopDayRequest>;

export const WorkshopDayParams = closed({ day: Day });
export type WorkshopDayParams = Static<typeof WorkshopDayParams>;
