/*
 * Decides which stage moves a person is offered and picks the words around them: button labels,
 * the question before leaving, the warning about open notes and the message afterwards. It holds
 * no state and sends nothing.
 */
import type {
  UnitMoveRequest,
  UnitMoveResult,
  UnitNote,
  WorkshopStage,
} from '@tavo/contract/schemas/workshop';
import { inspectionPointLabel } from '@tavo/domain/intake-points';
import { isOpenNote } from '@tavo/domain/unit-notes';
import { stageTransition, WORKSHOP_MOVES } from '@tavo/domain/workshop-stages';
import type { Can } from '@/features/staff/panel/panel-store';
import { ru } from '@/i18n';

export type Move = UnitMoveRequest['move'];

const texts = ru.staffBatchWorkshop;

/**
 * A full record by type: a new move without a label here won't compile.
 */
const LABELS: Record<Move, string> = {
  toCosmetic: texts.moveToCosmetic,
  backToRepair: texts.moveBackToRepair,
  release: texts.moveRelease,
  returnToClient: texts.moveReturnToClient,
};

export function moveButtons(stage: WorkshopStage | null, can: Can) {
  return WORKSHOP_MOVES.filter((move) => {
    // A move needs both a transition from this stage and the right to its action. A null stage
    // therefore offers none.
    const transition = stage && stageTransition(stage, move);
    return transition && can(transition.action);
  }).map((move) => ({ move, label: LABELS[move] }));
}

export const asksBeforeMove = (move: Move) => move === 'release' || move === 'returnToClient';

export const leaveAskTexts = (move: Move) =>
  move === 'returnToClient'
    ? { ask: texts.returnAsk, yes: texts.returnYes, anyway: texts.returnAnyway }
    : { ask: texts.releaseAsk, yes: texts.releaseYes, anyway: texts.releaseAnyway };

/** Null when nothing is left to do on the unit. */
export function releaseWarning(notes: readonly UnitNote[], move: Move = 'release') {
  const open = notes.filter(({ status }) => isOpenNote(status));
  if (open.length === 0) return null;
  const warn = move === 'returnToClient' ? texts.returnWarn : texts.releaseWarn;
  // The title gets the number of open notes, and each of them has a line with its point and text.
  return {
    title: warn(open.length),
    lines: open.map(({ point, text }) => `${inspectionPointLabel(point)}: ${text}`),
  };
}

/**
 * The stage in the answer decides first; `move` matters only when it is neither of these two, to
 * tell a return from a release.
 */
export function moveDoneText({ stage }: Pick<UnitMoveResult, 'stage'>, move: Move = 'release') {
  if (stage === 'cosmetic') return texts.movedToCosmetic;
  if (stage === 'repair') return texts.movedBackToRepair;
  return move === 'returnToClient' ? texts.movedReturned : texts.movedReleased;
}

export function stageText(stage: WorkshopStage | null): string {
  if (stage === 'repair') return texts.unitStageRepair;
  return stage === 'cosmetic' ? texts.unitStageCosmetic : texts.unitStageLine;
}
