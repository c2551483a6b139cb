/*
 * Turns sign-ins and questions from the store into what the device screen shows: rows with
 * caption, status and date lines, and the texts of the confirm sheet. Nothing is kept here, and
 * the current time comes in as an argument.
 */
import type { DeviceSession } from '@tavo/contract/schemas/auth';
import { fmtNumericDate, fmtTime } from '@tavo/domain/calendar';
import { ru } from '@/i18n';
import { type DevicesQuestion, type DevicesState, isDeviceActive } from './devices-store';

const texts = ru.devices;

export function deviceCaption({ deviceType, browser }: DeviceSession): string {
  const type = texts.types[deviceType] ?? texts.types.unknown;
  // An Android device is captioned by its type alone, even with a browser on record.
  if (deviceType === 'android' || browser === 'unknown') return type;
  return `${type} · ${texts.browsers[browser] ?? texts.browsers.unknown}`;
}

export function deviceStamp(ms: number | null): string {
  // `null` becomes an invalid date and shares the fallback text with numbers beyond the range of
  // `Date`; 0 stays a real moment.
  const date = new Date(ms ?? NaN);
  return Number.isNaN(date.getTime()) ? texts.notSaved : `${fmtNumericDate(date)} ${fmtTime(date)}`;
}

function statusOf(device: DeviceSession, revokedIds: readonly string[], now: number) {
  // Closed wins over expired. With `now` at 1000, a device closed at 900 is closed, and an open
  // one that expires at 1000 is already expired.
  if (device.closedAt !== null || revokedIds.includes(device.id)) return 'closed';
  return isDeviceActive(device, now) ? 'active' : 'expired';
}

/**
 * A device just ended from here has the closed status but no closing line until the loaded item
 * carries `closedAt`.
 */
const dateLines = ({ loginAt, lastActiveAt, closedAt }: DeviceSession) => [
  loginAt === null ? texts.legacyLogin : `${texts.login}: ${deviceStamp(loginAt)}`,
  `${texts.lastActive}: ${deviceStamp(lastActiveAt)}`,
  ...(closedAt === null ? [] : [`${texts.closedAt}: ${deviceStamp(closedAt)}`]),
];

export type DeviceRow = ReturnType<typeof deviceRows>[number];

export function deviceRows({ items, revokedIds }: DevicesState, now: number) {
  return items.map(
    (device) =>
      ({
        key: device.id,
        type: 'device',
        caption: deviceCaption(device),
        isCurrent: device.isCurrent,
        status: statusOf(device, revokedIds, now),
        lines: dateLines(device),
      }) as const,
  );
}

export function questionTexts(question: DevicesQuestion) {
  if (question.kind === 'others') {
    return { title: texts.othersTitle, text: texts.othersText, confirmTitle: texts.revokeOthers };
  }
  return question.device.isCurrent
    ? { title: texts.selfTitle, text: texts.selfText, confirmTitle: texts.selfRevoke }
    : {
        title: texts.confirmTitle,
        subject: deviceCaption(question.device),
        text: texts.confirmText,
        confirmTitle: texts.revoke,
      };
}
