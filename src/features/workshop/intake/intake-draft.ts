/*
 * Defines the editable state of an inspection and the pure functions that create and change it. A
 * suggestion from the server gives the starting draft, and each change returns a new draft that
 * shares its untouched parts with the old one.
 */
import type { IntakeSuggestion } from '@tavo/contract/schemas/intake';
import type { InspectionPointKey, WorkshopRider } from '@tavo/contract/schemas/workshop';
import { INSPECTION_POINT_KEYS } from '@tavo/domain/intake-points';

/** Whom the inspection is for. */
export type IntakeOwner =
  | { kind: 'app'; rider: WorkshopRider }
  | { kind: 'crm'; crmClientId: string; name: string | null }
  | { kind: 'none'; chosenByTech: boolean };

/** A point that is in order again keeps what was typed for it, and none of that counts. */
export interface IntakePointDraft {
  ok: boolean;
  text: string;
  charge: boolean;
  /** In roubles, as typed. */
  amountText: string;
  /**
   * Filled only for the battery point; null for the others, and for a rent without batteries.
   */
  batteryId: string | null;
}

export interface IntakeDraft extends Pick<IntakeSuggestion, 'unitId' | 'unitTitle' | 'batteries'> {
  owner: IntakeOwner;
  /** The client of the last rent; never changes. */
  rentOwner: IntakeOwner;
  points: Record<InspectionPointKey, IntakePointDraft>;
  comment: string;
}

/**
 * Every point starts in order, so an untouched draft has no remarks and no fine. The battery point
 * is preset to the first battery.
 */
export function initialDraft(suggestion: IntakeSuggestion): IntakeDraft {
  const { unitId, unitTitle, batteries } = suggestion;
  const owner = ownerOf(suggestion);
  const pointOf = (key: InspectionPointKey): IntakePointDraft => ({
    ok: true,
    text: '',
    charge: false,
    amountText: '',
    batteryId: key === 'battery' ? (batteries[0]?.id ?? null) : null,
  });
  const points = Object.fromEntries(
    INSPECTION_POINT_KEYS.map((key) => [key, pointOf(key)]),
  ) as IntakeDraft['points'];
  return { unitId, unitTitle, batteries, owner, rentOwner: owner, points, comment: '' };
}

/**
 * The order matters when a suggestion has both a rider and a CRM id: the rider with the app wins,
 * and the CRM id is not kept in the owner.
 */
function ownerOf({ rider, crmClientId, crmClientName }: IntakeSuggestion): IntakeOwner {
  if (rider) return { kind: 'app', rider };
  if (crmClientId !== null) return { kind: 'crm', crmClientId, name: crmClientName };
  return { kind: 'none', chosenByTech: false };
}

/**
 * Copies only the changed point. The other points keep their identity, which the memoised rows
 * depend on to skip drawing.
 */
export function setPoint(
  draft: IntakeDraft,
  key: InspectionPointKey,
  change: Partial<IntakePointDraft>,
): IntakeDraft {
  return { ...draft, points: { ...draft.points, [key]: { ...draft.points[key], ...change } } };
}

export const setComment = (draft: IntakeDraft, comment: string): IntakeDraft => ({
  ...draft,
  comment,
});

/**
 * Turning it off takes the owner from the last rent, so the choice can be undone without loading
 * the suggestion again.
 */
export const setNoRider = (draft: IntakeDraft, on: boolean): IntakeDraft => ({
  ...draft,
  owner: on ? { kind: 'none', chosenByTech: true } : draft.rentOwner,
});
