/*
 * Keeps the state of a maintenance checklist, offers the marks each check allows, and turns the
 * result into a request. A draft starts with every check unmarked, and the setters return changed
 * copies. Before saving, the blocker gives the first reason to stop, working from the same results
 * that would be sent.
 */
import {
  type CheckResult,
  MAINTENANCE_CHECK_KEYS,
  maintenanceChecklistProblem,
  type MaintenanceCheckKey,
  type MaintenanceCheckState,
  OPTIONAL_MAINTENANCE_CHECKS,
} from '@tavo/domain/maintenance-checklist';
import { ru } from '@/i18n';

export interface CheckEntry {
  /** Null while unmarked. */
  state: MaintenanceCheckState | null;
  text: string;
  /**
   * Null when there is no reminder, in which case the request has no such field.
   */
  remindAt: number | null;
}

export type ChecklistDraft = Readonly<Record<MaintenanceCheckKey, CheckEntry>>;

const texts = ru.checklist222;

const bare = (state: CheckEntry['state']): CheckEntry => ({ state, text: '', remindAt: null });

const draftOf = (entryOf: (key: MaintenanceCheckKey) => CheckEntry) =>
  Object.fromEntries(MAINTENANCE_CHECK_KEYS.map((key) => [key, entryOf(key)])) as ChecklistDraft;

export const initialChecklist = () => draftOf(() => bare(null));

/**
 * Marks only what is still unmarked. Remarks and replacements already entered keep their text and
 * reminder.
 */
export const restOk = (draft: ChecklistDraft) =>
  draftOf((key) => (draft[key].state === null ? bare('ok') : draft[key]));

function change(
  draft: ChecklistDraft,
  key: MaintenanceCheckKey,
  fields: Partial<CheckEntry>,
): ChecklistDraft {
  return { ...draft, [key]: { ...draft[key], ...fields } };
}

/** Only a remark has a reminder, and only a remark or a replacement a text. */
export function setCheckState(
  draft: ChecklistDraft,
  key: MaintenanceCheckKey,
  state: MaintenanceCheckState,
) {
  if (state === 'note') return change(draft, key, { state });
  // A replacement keeps the text typed for a remark and drops the reminder. The other marks start
  // from a bare entry and lose both, so going from a remark to "ok" and back gives an empty
  // remark.
  return change(draft, key, state === 'replaced' ? { state, remindAt: null } : bare(state));
}

/**
 * Doesn't look at the mark, and neither does the timer setter below, so the caller must offer
 * these fields only where the mark allows them.
 */
export const setCheckText = (draft: ChecklistDraft, key: MaintenanceCheckKey, text: string) =>
  change(draft, key, { text });

export const setCheckTimer = (
  draft: ChecklistDraft,
  key: MaintenanceCheckKey,
  remindAt: number | null,
) => change(draft, key, { remindAt });

/**
 * The order of the pairs is the order of the choices. Tyre pressure has just two, with wording of
 * its own, and "not installed" is added only for checks listed as optional.
 */
export function checkPicks(key: MaintenanceCheckKey): [MaintenanceCheckState, string][] {
  if (key === 'tire_pressure')
    return [
      ['ok', texts.pumped],
      ['note', texts.notPumped],
    ];
  const picks: [MaintenanceCheckState, string][] = [
    ['ok', texts.ok],
    ['replaced', texts.replaced],
    ['note', texts.note],
  ];
  const isOptional = OPTIONAL_MAINTENANCE_CHECKS.some((optional) => optional === key);
  return isOptional ? [...picks, ['not_installed', texts.notInstalled]] : picks;
}

export function checklistRequest(draft: ChecklistDraft): CheckResult[] {
  // An unmarked check returns an empty array, which flatMap drops, so the result may be shorter
  // than the key list. The blocker relies on that to count what is missing.
  return MAINTENANCE_CHECK_KEYS.flatMap((key) => {
    const { state, remindAt } = draft[key];
    const text = draft[key].text.trim();
    if (state === null) return [];
    // Text of spaces alone is trimmed to nothing and left out, as is an absent reminder.
    return { key, state, ...(text && { text }), ...(remindAt !== null && { remindAt }) };
  });
}

/** Why the checklist can't be saved. Remarks become the bike's notes, so they need a bike. */
export function checklistBlocker(draft: ChecklistDraft, hasUnit = true): string | null {
  const results = checklistRequest(draft);
  const unmarked = MAINTENANCE_CHECK_KEYS.length - results.length;
  // Comes first, so an unfinished checklist reports how many marks are missing before anything
  // else: with 3 unmarked checks the text gets 3.
  if (unmarked > 0) return texts.missing(unmarked);
  // Without a bike only remarks are a bar; a checklist of other marks goes on to the last check.
  if (!hasUnit && results.some(({ state }) => state === 'note')) return texts.needBike;
  return maintenanceChecklistProblem(results, 2) ? texts.errIncomplete : null;
}
