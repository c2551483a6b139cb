import { MINUTE_MS } from '@tavo/domain/park-time';

/** One that a form reckons anew at each press, such as "now" or "in an hour", has moved with it. */
export const isSameMoment = (sent: number, now: number, kept: number, createdAt: number) =>
  sent === kept || Math.abs(sent - now - (kept - createdAt)) < MINUTE_MS;
