/*
 * Words a rider's push status for staff as one or two lines. The first joins the device and its
 * delivery record under a common prefix; the second appears only if a test push was ever sent.
 * Dates are in park time, and delays go through one rounding function.
 */
import type { RiderPushStatus } from '@tavo/contract/schemas/push';
import { fmtMinutes, nskDayKey, nskMinuteOfDay } from '@tavo/domain/park-time';
import { ru } from '@/i18n';

const texts = ru.push226;

/** "DD.MM" in park time. */
export function nskDate(at: number): string {
  const [, month, day] = nskDayKey(at).split('-');
  return `${day}.${month}`;
}

export const nskDateTime = (at: number) => `${nskDate(at)} ${fmtMinutes(nskMinuteOfDay(at))}`;

/** A long wait says more about when the user looked than about the delivery, and is worded so. */
export function delayText(ms: number): string {
  // Rounding goes step by step, seconds before minutes, so 59 500 ms becomes 60 s and reads as 1
  // min, never as 60 s.
  const seconds = Math.max(0, Math.round(ms / 1000));
  if (seconds < 60) return texts.delaySec(seconds);
  const minutes = Math.round(seconds / 60);
  // Compared after rounding: 10.4 min still reads as a delivery time, 10.5 min becomes 11 and
  // reads as late.
  if (minutes <= 10) return texts.delayMin(minutes);
  return minutes < 60 ? texts.delayLateMin(minutes) : texts.delayLate(Math.round(minutes / 60));
}

export function riderPushLines(status: RiderPushStatus): string[] {
  const { devices, deviceSince, lastTestAt, lastTestDelayMs } = status;
  // Without a device nothing else is worth saying, so earlier tests are dropped as well.
  if (devices === 0 || deviceSince === null) return [line([texts.staffNoDevice])];

  const since = nskDate(deviceSince);
  const device = devices === 1 ? texts.staffDevice(since) : texts.staffDevices(devices, since);
  const delivery = line([device, ...deliveryParts(status)]);
  if (lastTestAt === null) return [delivery];

  const when = nskDateTime(lastTestAt);
  // A test without a delay was never confirmed. A delay of 0 is a real value, hence the comparison
  // with null.
  if (lastTestDelayMs === null) return [delivery, texts.staffTestNo(when)];
  return [delivery, texts.staffTestOk(when, delayText(lastTestDelayMs))];
}

const line = (parts: string[]) => `${texts.staffPrefix}: ${parts.join(' · ')}`;

function deliveryParts(status: RiderPushStatus): string[] {
  const { lastDeliveredAt, lastDelayMs, unconfirmed, unconfirmedSince } = status;
  // The order is one of precedence: a missing consent explains the silence whatever the counts
  // say.
  if (!status.consentOk) return [texts.staffNoConsent];
  if (status.sent === 0) return [texts.staffNone];
  const last =
    lastDeliveredAt === null || lastDelayMs === null
      ? texts.staffNeverConfirmed
      : texts.staffLast(nskDateTime(lastDeliveredAt), delayText(lastDelayMs));
  // Both fields are needed for the wording, so a count without its date is left out.
  if (unconfirmed === 0 || unconfirmedSince === null) return [last];
  return [last, texts.staffUnconfirmed(nskDate(unconfirmedSince), unconfirmed)];
}
