/*
 * Turns SOS calls into what staff see: the order of the list, its segments, the steps on offer,
 * badges, toasts, and the texts about the place. It keeps no state; each function works from the
 * call or status it is given. Which steps are possible and which calls are closed is asked of the
 * domain's state machine, not decided here. The texts for 'false_alarm' sit in their own group, so
 * the functions branch on that status before they look up the others.
 */
import type { SosStatus, StaffSos } from '@tavo/contract/schemas/sos';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { applySosStatus, isSosClosed } from '@tavo/domain/sos-machine';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { ApiError } from '@/core/http/api-error';
import { keepPlaces } from '@/core/keep-places';
import { messageFor } from '@/core/messages';
import { modelName } from '@/features/staff/panel/model-name';
import { ru } from '@/i18n';
import type { BadgeTone, InfoRow } from '@/ui/display/labels';
import { mapUrl, withAccuracy } from './place';
import { agoText, nskStamp } from './stamps';

const { sosPanel: texts, sosPanel5: falseAlarm, staffCards1: card } = ru;

export const SOS_SEGMENTS = [
  { key: 'open', label: texts.segOpen },
  { key: 'resolved', label: texts.segResolved },
] as const;

export type SosSegment = (typeof SOS_SEGMENTS)[number]['key'];

/** The calls that nobody has taken come first, however old. */
export function sortCalls(items: readonly StaffSos[]): StaffSos[] {
  const isNew = ({ status }: StaffSos) => Number(status === 'new');
  // Copies first, because sort changes an array in place. A new call counts 1 and any other 0;
  // ties go to the later createdAt. A new call at 100, an accepted one at 900 and a new one at 500
  // come out as 500, 100, 900.
  return [...items].sort((a, b) => isNew(b) - isNew(a) || b.createdAt - a.createdAt);
}

/** Only a new call moves those on screen: a step leaves the next one's button under the finger. */
export function reconcileCalls(shown: StaffSos[] | null, fresh: StaffSos[]): StaffSos[] {
  const known = new Set(shown?.map(({ id }) => id));
  // New means an id that is not on screen, whatever its status. A call that only changed its
  // status, or dropped out of the list, does not cause a new sort.
  const bringsNew = fresh.some(({ id }) => !known.has(id));
  return shown === null || bringsNew ? sortCalls(fresh) : keepPlaces(shown, fresh);
}

/**
 * Compares two booleans, so each call lands in exactly one segment: closed ones in 'resolved', the
 * rest in 'open'.
 */
export const sosOfSegment = (items: readonly StaffSos[], segment: SosSegment): StaffSos[] =>
  items.filter(({ status }) => isSosClosed(status) === (segment === 'resolved'));

export const callerName = ({ rider }: StaffSos): string => rider?.name ?? texts.noData;

export const sosEmptyText = (segment: SosSegment): string =>
  segment === 'open' ? texts.emptyOpen : texts.emptyResolved;

export interface SosStep {
  status: SosStatus;
  label: string;
  confirm: boolean;
  tone: 'accept' | 'onWay' | 'resolve' | 'falseAlarm';
}

const STEPS: readonly SosStep[] = [
  { status: 'accepted', label: texts.stepAccept, confirm: false, tone: 'accept' },
  { status: 'on_way', label: texts.stepOnWay, confirm: false, tone: 'onWay' },
  { status: 'resolved', label: texts.stepResolve, confirm: true, tone: 'resolve' },
  { status: 'false_alarm', label: falseAlarm.stepFalseAlarm, confirm: true, tone: 'falseAlarm' },
];

/**
 * Tries each step against the state machine and keeps those it accepts. The order of STEPS is
 * therefore the order of the buttons.
 */
export const sosCardSteps = (status: SosStatus): SosStep[] =>
  STEPS.filter((step) => applySosStatus(status, step.status).ok);

/**
 * Serves the two steps marked confirm. Every status but 'false_alarm' gets the resolve texts, so a
 * third step with confirm would need its own branch.
 */
export const sosConfirmTexts = (status: SosStatus) =>
  status === 'false_alarm'
    ? { title: falseAlarm.confirmTitle, text: falseAlarm.confirmText, yes: falseAlarm.confirmYes }
    : { title: texts.resolveTitle, text: texts.resolveText, yes: texts.resolveYes };

export function sosBadge(status: SosStatus): { text: string; tone: BadgeTone } {
  if (status === 'false_alarm') return { text: falseAlarm.badge, tone: 'muted' };
  const tone = status === 'new' ? 'danger' : status === 'resolved' ? 'success' : 'accent';
  // A status without a badge text shows its raw name rather than nothing.
  return { text: card.sosBadge[status] ?? status, tone };
}

export const sosStatusText = (status: SosStatus): string =>
  status === 'false_alarm' ? falseAlarm.status : (texts.status[status] ?? status);

/**
 * Without a toast of its own, a status falls back to a general sentence built around its status
 * text.
 */
export const sosStepToast = (status: SosStatus): string =>
  status === 'false_alarm'
    ? falseAlarm.toast
    : (card.sosToast[status] ?? texts.done(sosStatusText(status)));

export function sosCardFrame(status: SosStatus): 'new' | 'work' | 'closed' {
  if (status === 'new') return 'new';
  return isSosClosed(status) ? 'closed' : 'work';
}

type Place = Pick<StaffSos, 'geoStatus' | 'lat' | 'lon' | 'accuracyM'>;

/**
 * Tests the type rather than truthiness, so a coordinate of 0 still counts. Both values must be
 * numbers, and callers may then use them without null checks.
 */
const hasCoords = (call: Place): call is Place & { lat: number; lon: number } =>
  typeof call.lat === 'number' && typeof call.lon === 'number';

/**
 * Stricter than hasCoords: the position must also have been granted. sosCoords and sosMapUrl look
 * at the numbers alone.
 */
export const sosHasPlace = (call: Place): boolean =>
  call.geoStatus === 'granted' && hasCoords(call);

export const sosCoords = (call: Place): string | null =>
  hasCoords(call) ? `${call.lat.toFixed(6)}, ${call.lon.toFixed(6)}` : null;

export const sosMapUrl = (call: Place): string | null =>
  hasCoords(call) ? mapUrl(call.lat, call.lon) : null;

export function sosMapLabel(call: Place): string {
  if (!hasCoords(call)) return texts.noPlace(texts.placeShort);
  // Rounds to a whole number, so 12.6 becomes 13. An unknown accuracy is passed on as null, not as
  // 0.
  return texts.mapLink(call.accuracyM === null ? null : Math.round(call.accuracyM));
}

export const sosNoPlaceText = (call: Place): string | null =>
  sosHasPlace(call) ? null : texts.noPlace(card.geo[call.geoStatus] ?? card.geoUnknown);

export function placeText(call: Place): string {
  const coords = sosCoords(call);
  if (coords === null) return texts.geo[call.geoStatus] ?? texts.placeShort;
  return withAccuracy(coords, call.accuracyM);
}

export function sosDetailRows({ rider, crm }: Pick<StaffSos, 'rider' | 'crm'>): InfoRow[] {
  // Uses || and not ??, so an empty modelId also gives way to the rider's bikeId.
  const modelId = crm?.modelId || rider?.bikeId;
  const bike = crm?.bikeTitle && unitDisplayTitle(crm.bikeTitle);
  const battery = crm?.battery ? card.battery : '';
  // A missing bike number has two readings: with a known model it says that the CRM has no record,
  // without one it is a dash.
  return [
    { label: texts.rowFioShort, value: crm?.fio ?? rider?.name ?? texts.dash },
    { label: texts.rowModel, value: modelId ? `${modelName(modelId)}${battery}` : texts.noBike },
    { label: texts.rowBikeNo, value: bike ?? (modelId ? card.noCrm : texts.dash) },
  ];
}

export const sosCalledLine = ({ createdAt }: StaffSos, now: number): string =>
  texts.called(nskStamp(createdAt), agoText(createdAt, now));

export function sosShareText(call: StaffSos): string {
  const title = `${texts.tabTitle} · ${fmtDayMonthTime(new Date(call.createdAt))}`;
  // Missing parts are dropped before joining, so no blank lines appear. Without coordinates the
  // link goes, and placeText gives the reason in place of numbers.
  return [title, call.rider?.name, placeText(call), sosMapUrl(call)].filter(Boolean).join('\n');
}

/**
 * Only this code on a 409 means that the call has already moved on. Any other conflict gets the
 * general message.
 */
export const sosFailureText = (error: unknown): string =>
  error instanceof ApiError && error.status === 409 && error.code === 'invalid_transition'
    ? texts.alreadyMoved
    : messageFor(error);
