/*
 * Turns a rider's card data into the labels, lines and rules that the card's components show. The
 * functions are pure: they take contract records and return texts, rows or yes-no answers, without
 * loading or changing anything. History lines share timedLine, so they begin with the same form of
 * date and time.
 */
import type { AdminMe } from '@tavo/contract/schemas/staff';
import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import type { AdminRider, MaintenanceMark, RiderNote } from '@tavo/contract/schemas/staff-riders';
import { fmtDayMonthTime, fmtShort } from '@tavo/domain/calendar';
import type { AdminAction } from '@tavo/domain/roles';
import { joinFacts } from '@tavo/domain/text';
import { ru } from '@/i18n';
import type { InfoRow } from '@/ui/display/labels';
import { auditText } from '../audit/audit-text';
import { modelName } from '../panel/model-name';

export const RIDER_NOTE_MAX = 1000;

/**
 * Pairs an account action with the permission it needs and its texts, so that a component can
 * treat both directions alike.
 */
export interface CardAction {
  action: 'verify' | 'unverify';
  permission: AdminAction;
  label: string;
  /** Said when it went through. */
  ok: string;
  /** Asked first; without it the action runs at once. */
  confirm: string | null;
  hint: string | null;
}

/** The card's fold-out panels; one is open at a time. */
export type CardPanel = 'name' | 'confirm' | 'delete';

/** What the card may be busy with. */
export type CardStep = CardAction['action'] | 'name' | 'newNote' | 'note' | 'delete';

const texts = ru.staffBatchRiders;

const VERIFY: CardAction = {
  action: 'verify',
  permission: 'confirmAccount',
  label: ru.clientCard.verify,
  ok: ru.clientCard.verified,
  confirm: null,
  hint: ru.batch227.staffVerifyHint,
};

const UNVERIFY: CardAction = {
  action: 'unverify',
  permission: 'unconfirmAccount',
  label: ru.clientCard.unverify,
  ok: ru.clientCard.unverified,
  confirm: ru.batch227.staffUnverifyConfirm,
  hint: null,
};

/**
 * Offers the opposite of the present state: a verified rider gets UNVERIFY, which asks first, any
 * other gets VERIFY, which doesn't.
 */
export const cardAction = ({ verified }: Pick<AdminRider, 'verified'>): CardAction =>
  verified ? UNVERIFY : VERIFY;

/** A second press of the button that opened a panel closes it. */
export const togglePanel = (current: CardPanel | null, next: CardPanel): CardPanel | null =>
  current === next ? null : next;

/** A line of one of the card's histories. */
export const timedLine = (at: number, ...facts: Parameters<typeof joinFacts>): string =>
  joinFacts(fmtDayMonthTime(new Date(at)), ...facts);

/**
 * An unknown email shows a dash, while a rent without an end date loses its row altogether. A
 * status that has no text of its own is shown as the server sent it.
 */
export function riderRows(rider: AdminRider): InfoRow[] {
  const { staff } = ru;
  const { status, endsAt } = rider.rent;
  return [
    { label: staff.rowCode, value: rider.riderCode },
    { label: staff.rowEmail, value: rider.email ?? '—' },
    { label: staff.rowAccount, value: rider.verified ? staff.verified : staff.unverified },
    { label: staff.rowBike, value: modelName(rider.bikeId) + (rider.battery ? staff.battery : '') },
    { label: staff.rowRent, value: staff.rent[status] ?? status },
    ...(endsAt === null ? [] : [{ label: staff.rowUntil, value: fmtShort(new Date(endsAt)) }]),
    { label: staff.rowSince, value: fmtDayMonthTime(new Date(rider.createdAt)) },
    { label: staff.rowAds, value: rider.consents.ads ? staff.adsYes : staff.adsNo },
  ];
}

/**
 * Returns null when there is no mark, which tells the card to leave the line out. A role title
 * without a lower-case form is used unchanged.
 */
export function maintenanceLine(mark?: MaintenanceMark | null): string | null {
  if (!mark) return null;
  const author = texts.roleLower[mark.adminTitle] ?? mark.adminTitle;
  return texts.maintenanceDone(fmtShort(new Date(mark.at)), author);
}

export const auditLine = (entry: AuditEntry): string =>
  timedLine(entry.at, auditText(entry), ru.staff.viewRoles[entry.adminTitle]);

/**
 * Counts the length after trimming, as the note is sent trimmed: three spaces are refused, and
 * 1000 letters with a space on either side still pass.
 */
export function noteReady(text: string): boolean {
  const { length } = text.trim();
  return length > 0 && length <= RIDER_NOTE_MAX;
}

/**
 * An owner may change any note, others only those written under their own phone. Until the member
 * is known the answer is no.
 */
export const canChangeNote = (note: RiderNote, me: Pick<AdminMe, 'role' | 'phone'> | null) =>
  me !== null && (me.role === 'owner' || note.author === me.phone);

/**
 * The reader's own notes say so instead of naming a role. The edited mark depends on updatedAt
 * being a number, so both null and undefined count as never edited.
 */
export function noteMeta(note: RiderNote, myPhone: string | null): string {
  const title = note.authorTitle && texts.roleLower[note.authorTitle];
  const isEdited = typeof note.updatedAt === 'number';
  return timedLine(
    note.createdAt,
    note.author === myPhone ? texts.noteYou : title,
    isEdited && texts.noteEdited,
  );
}
