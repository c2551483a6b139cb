/*
 * Derives the texts and choices the intake screens show from the draft and from the result of
 * sending it. The running total uses the same items as the request, so a point back in order adds
 * nothing to either.
 */
import type { InspectionResult } from '@tavo/contract/schemas/intake';
import type { UnitItem } from '@tavo/contract/schemas/staff-metrics';
import { fineTotal } from '@tavo/domain/fines';
import { kopecksText } from '@tavo/domain/money';
import { ru } from '@/i18n';
import type { IntakeDraft } from './intake-draft';
import { draftItems, type PointProblem } from './intake-request';

const texts = ru.staffBatchWorkshop;

export const intakeBikes = (units: readonly UnitItem[]) =>
  units.filter(({ kind }) => kind === 'bike');

/** Null when the rent names nobody, so that there is nothing to choose. */
export function ownerChoice({ owner, rentOwner }: IntakeDraft): 'fixed' | 'chosenNone' | null {
  if (rentOwner.kind === 'none') return null;
  // 'fixed' offers to drop the client, and 'chosenNone' offers to bring him back.
  return owner.kind === 'none' ? 'chosenNone' : 'fixed';
}

export const ownerLine = ({ owner }: IntakeDraft): string | null =>
  owner.kind === 'app' ? texts.fineRider(owner.rider.name, owner.rider.phoneTail) : null;

/**
 * A CRM client whose name is missing or blank gets the same text as a rent without a client. A
 * deliberate choice of nobody has its own text.
 */
export function riderHint({ owner }: IntakeDraft): string | null {
  if (owner.kind === 'app') return null;
  if (owner.kind === 'crm' && owner.name?.trim()) return texts.intakeCrmName(owner.name);
  return owner.kind === 'none' && owner.chosenByTech
    ? ru.fines228.chosenNoClient
    : texts.intakeNoRider;
}

/**
 * Works on unchecked items, so the total already follows the amount while a remark still has no
 * text.
 */
const draftTotal = (draft: IntakeDraft) => fineTotal(draftItems(draft));

export function draftTotalText(draft: IntakeDraft): string {
  const total = draftTotal(draft);
  return total > 0 ? texts.intakeTotal(kopecksText(total)) : texts.intakeNoFine;
}

/**
 * Shown only once there is a sum to charge, since a CRM client without a fine needs no
 * explanation.
 */
export const crmFineHint = (draft: IntakeDraft): string | null =>
  draft.owner.kind === 'crm' && draftTotal(draft) > 0 ? ru.fines228.crmFineHint : null;

export function pointErrorText(problem: PointProblem | undefined): string | null {
  if (problem === 'text') return texts.errText;
  return problem === 'amount' ? texts.errAmount : null;
}

/**
 * A fine is mentioned only when it has both an id and a sum above zero. The battery part is
 * appended to either text.
 */
export function intakeDoneText({ fineId, totalKopecks, batteriesToWorkshop }: InspectionResult) {
  const isFined = fineId !== null && totalKopecks > 0;
  const base = isFined ? texts.intakeDoneFine(kopecksText(totalKopecks)) : texts.intakeDone;
  const { length } = batteriesToWorkshop;
  return length > 0 ? base + texts.intakeDoneBatteries(length) : base;
}
