/*
 * Holds the rules of the broadcast form: its empty state, what stops it from being sent, when it
 * goes out and what request it becomes. broadcastProblem must return null before broadcastBody is
 * used, because the body turns an unchosen kind or an unreadable time into ordinary values. The
 * current time is always passed in, so the results depend only on the arguments.
 */
import type { BroadcastAudience, BroadcastBody } from '@tavo/contract/schemas/broadcasts';
import { addDays } from '@tavo/domain/calendar';
import { HOUR_MS, parseTimerInput } from '@tavo/domain/park-time';
import { ru } from '@/i18n';
import type { SendWhen } from './broadcast-options';

export interface ChosenRider {
  id: string;
  name: string;
}

/** Keeps what was chosen for other audiences and times; the request leaves that out. */
export interface BroadcastForm {
  title: string;
  text: string;
  audience: BroadcastAudience;
  /** Null until the kind is chosen. */
  advertising: boolean | null;
  when: SendWhen;
  /**
   * The time as typed, in the park's clock; it counts only while when is 'custom'.
   */
  customAt: string;
  riders: readonly ChosenRider[];
  modelId: string | null;
  inactiveDays: number;
  repeatCount: number;
  repeatEveryHours: number;
}

export const EMPTY_BROADCAST: BroadcastForm = {
  title: '',
  text: '',
  audience: 'all',
  advertising: null,
  when: 'now',
  customAt: '',
  riders: [],
  modelId: null,
  inactiveDays: 14,
  repeatCount: 1,
  repeatEveryHours: 24,
};

/**
 * Gives the first problem in a fixed order, or null when the form can be sent. A form with a blank
 * title and no text reports just the title.
 */
export function broadcastProblem(form: BroadcastForm, now: number): string | null {
  if (form.title.trim() === '') return ru.broadcasts.needTitle;
  if (form.text.trim() === '') return ru.broadcasts.needText;
  if (form.advertising === null) return ru.broadcasts.needKind;
  if (form.audience === 'riders' && form.riders.length === 0) return ru.broadcasts220.ridersNeed;
  if (form.audience === 'model' && form.modelId === null) return ru.broadcasts220.modelNeed;
  // Fails both for text that isn't a time and for a moment already past, hence the need for now.
  if (form.when === 'custom' && parseTimerInput(form.customAt, now) === null) {
    return ru.broadcasts220.customBad;
  }
  return null;
}

/** The recipients don't depend on the time, so a wrong one doesn't stop their count. */
export const canPreview = (form: BroadcastForm) =>
  broadcastProblem({ ...form, when: 'now' }, 0) === null;

/** Null sends at once. The presets go by the device's clock, a typed time by the park's. */
export function sendAtOf(when: SendWhen, now: number, customAt = ''): number | null {
  // The day is counted on the device's calendar: at 23:00 on the 10th, tomorrowAt(10) is 10:00 on
  // the 11th, eleven hours later. setHours returns the moment in milliseconds.
  const tomorrowAt = (hour: number) => addDays(new Date(now), 1).setHours(hour, 0, 0, 0);
  switch (when) {
    case 'now':
      return null;
    case 'in1h':
      return now + HOUR_MS;
    case 'tomorrow10':
      return tomorrowAt(10);
    case 'tomorrow18':
      return tomorrowAt(18);
    case 'custom':
      // An unreadable time also gives null, which would mean sending at once, so broadcastProblem
      // has to refuse it first.
      return parseTimerInput(customAt, now);
  }
}

/**
 * Sends only the choices that belong to the chosen audience: spreading false adds no field. With
 * audience 'model' and a rider still in the form, modelId goes out and riderIds doesn't. A
 * repeatCount of 1 leaves out both repeat fields.
 */
export function broadcastBody(form: BroadcastForm, now: number): BroadcastBody {
  const { audience, modelId, inactiveDays, repeatCount, repeatEveryHours } = form;
  return {
    title: form.title.trim(),
    text: form.text.trim(),
    audience,
    advertising: form.advertising === true,
    sendAt: sendAtOf(form.when, now, form.customAt),
    ...(audience === 'riders' && { riderIds: form.riders.map(({ id }) => id) }),
    ...(audience === 'model' && modelId !== null && { modelId }),
    ...(audience === 'inactive' && { inactiveDays }),
    ...(repeatCount > 1 && { repeatCount, repeatEveryHours }),
  };
}

/**
 * Riders are told apart by id, so adding one twice keeps the first entry. The result is a new
 * array in either case, and the form's own list stays untouched.
 */
export function withRider(riders: readonly ChosenRider[], rider: ChosenRider): ChosenRider[] {
  return riders.some(({ id }) => id === rider.id) ? [...riders] : [...riders, rider];
}
