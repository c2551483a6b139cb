/*
 * Decides where a workshop unit goes on a given move and whether a role may make that move.
 * `stageTransition` looks the pair up in a table and adds the permission of the stage being left;
 * `checkStageMove` then puts that permission to `can`. Stage and move come in as plain strings, so
 * unknown values end as null or `invalid` instead of throwing.
 */
import { type AdminAction, can, type Role } from './roles';

export const WORKSHOP_STAGES = ['repair', 'cosmetic'] as const;
export type WorkshopStage = (typeof WORKSHOP_STAGES)[number];

export const WORKSHOP_MOVES = ['toCosmetic', 'backToRepair', 'release', 'returnToClient'] as const;

interface StageTransition {
  /** `line`: the unit leaves the workshop. */
  to: WorkshopStage | 'line';
  action: AdminAction;
}

/**
 * A move missing under a stage is not possible from there.
 */
const REACHED: Readonly<Record<WorkshopStage, Partial<Record<string, StageTransition['to']>>>> = {
  repair: { toCosmetic: 'cosmetic', release: 'line', returnToClient: 'line' },
  cosmetic: { backToRepair: 'repair', release: 'line', returnToClient: 'line' },
};

/** The permission for everything done to a unit in that stage. */
export function stageAction(stage: string): AdminAction {
  // Every string but `repair` gets the cosmetic permission, so the stage has to be checked
  // beforehand, as `stageTransition` does.
  return stage === 'repair' ? 'workshopRepair' : 'workshopCosmetic';
}

export function stageTransition(stage: string, move: string): StageTransition | null {
  const from = WORKSHOP_STAGES.find((known) => known === stage);
  // Matching against the list keeps inherited keys such as `toString` out of the lookup in
  // `REACHED`.
  const known = WORKSHOP_MOVES.find((candidate) => candidate === move);
  const to = from && known && REACHED[from][known];
  return to ? { to, action: stageAction(from) } : null;
}

export function checkStageMove(
  role: Role,
  stage: string,
  move: string,
): 'ok' | 'invalid' | 'forbidden' {
  const transition = stageTransition(stage, move);
  if (!transition) return 'invalid';
  return can(role, transition.action) ? 'ok' : 'forbidden';
}
