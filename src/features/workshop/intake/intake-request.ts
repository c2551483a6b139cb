/*
 * Turns a draft into the request body, or into a list of what stops it. Points with a remark
 * become items, each item is checked, and the body is built only when none fails and a charge has
 * somebody to pay it. The same check runs again on later drafts to see which of the problems found
 * earlier remain.
 */
import { INSPECTION_BATTERIES_MAX } from '@tavo/contract/intake';
import type { InspectionItemInput, InspectionRequest } from '@tavo/contract/schemas/intake';
import type { InspectionPointKey } from '@tavo/contract/schemas/workshop';
import { INSPECTION_POINT_KEYS } from '@tavo/domain/intake-points';
import { rubToKopecks } from '@tavo/domain/price-fields';
import { canSaveNoteText } from '../notes/note-views';
import type { IntakeDraft } from './intake-draft';

export type PointProblem = 'text' | 'amount';

export interface IntakeProblems {
  points: Partial<Record<InspectionPointKey, PointProblem>>;
  /** Something is charged, and there is nobody to charge. */
  riderForFine: boolean;
}

/**
 * Shared by all callers, so it must not be changed in place.
 */
export const NO_PROBLEMS: IntakeProblems = { points: {}, riderForFine: false };

/** What was wrong when the draft was checked, and still is. */
export function remainingProblems(found: IntakeProblems, draft: IntakeDraft): IntakeProblems {
  const request = intakeRequest(draft);
  const { points, riderForFine } = request.ok ? NO_PROBLEMS : request.problems;
  // A problem stays only if the point has the same kind now. If the text was missing and is now
  // filled but the amount is bad, 'text' is dropped and 'amount' waits for the next submit.
  const still = INSPECTION_POINT_KEYS.filter((key) => found.points[key] === points[key]);
  return {
    points: Object.fromEntries(still.map((key) => [key, found.points[key]])),
    riderForFine: found.riderForFine && riderForFine,
  };
}

/** The points that are not in order. An amount that can't be read counts as nothing. */
export function draftItems(draft: IntakeDraft): InspectionItemInput[] {
  // Items follow the order of the key list, not the order in which the points were edited.
  return INSPECTION_POINT_KEYS.filter((point) => !draft.points[point].ok).map((point) => {
    const { text, charge, amountText, batteryId } = draft.points[point];
    // An amount typed before the charge was switched off counts as 0: '300' without a charge adds
    // nothing to the fine.
    return {
      point,
      text: text.trim(),
      charge,
      amountKopecks: charge ? (rubToKopecks(amountText) ?? 0) : 0,
      ...(point === 'battery' && batteryId !== null && { unitId: batteryId }),
    };
  });
}

export function intakeRequest(
  draft: IntakeDraft,
): { ok: true; body: InspectionRequest } | { ok: false; problems: IntakeProblems } {
  const { unitId, owner } = draft;
  const points: IntakeProblems['points'] = {};
  const items: InspectionItemInput[] = [];
  // The text is checked first, so a point with neither text nor amount is reported only for its
  // text.
  for (const item of draftItems(draft)) {
    if (!canSaveNoteText(item.text)) points[item.point] = 'text';
    else if (item.charge && item.amountKopecks <= 0) points[item.point] = 'amount';
    else items.push(item);
  }

  // Counts only the items that passed. A charged point with an empty text reports the text, and
  // the missing client comes up once that is filled.
  const isCharged = items.some(({ charge }) => charge);
  const riderForFine = isCharged && owner.kind === 'none';
  if (riderForFine || Object.keys(points).length > 0) {
    return { ok: false, problems: { points, riderForFine } };
  }

  const comment = draft.comment.trim();
  // The CRM id is sent only along with a charge, and blank optional fields are left out of the
  // body altogether.
  const body = {
    unitId,
    riderId: owner.kind === 'app' ? owner.rider.id : null,
    ...(isCharged && owner.kind === 'crm' && { crmClientId: owner.crmClientId }),
    batteryIds: batteryIdsOf(draft, items),
    items,
    ...(comment && { comment }),
  };
  return { ok: true, body };
}

/** A rent may have more batteries than a request takes; the one with a remark must be among them. */
function batteryIdsOf({ batteries }: IntakeDraft, items: readonly InspectionItemInput[]): string[] {
  const first = batteries.slice(0, INSPECTION_BATTERIES_MAX).map(({ id }) => id);
  const named = items.find(({ point }) => point === 'battery')?.unitId;
  // The remarked battery takes the last place if the cut dropped it: of 1 to 5 with a limit of
  // four, a remark on 5 gives 1, 2, 3, 5.
  return named === undefined || first.includes(named) ? first : [...first.slice(0, -1), named];
}
