/*
 * Moves a unit between workshop stages or out of the workshop, and tells others about it.
 * `moveUnit` checks the move and the right, records a departure, sets the stage, then writes the
 * audit and, for most moves, a feed item and a push. Each park keeps its own departures and its
 * own set of units that are away without a rent.
 */
import type { ReleasedTodayList, UnitMoveRequest } from '@tavo/contract/schemas/workshop';
import { nskDayStart } from '@tavo/domain/park-time';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { checkStageMove, stageTransition } from '@tavo/domain/workshop-stages';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { addNewestFirst } from '../../records/newest-first';
import { roleOf } from '../../records/sessions';
import { setStage, type Unit, unitState } from '../../records/units';
import { Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { pushTo } from '../../telling/pushes';
import { addFeedItem } from '../../telling/staff-feed';

type Move = UnitMoveRequest['move'];
type WayOut = Extract<Move, 'release' | 'returnToClient'>;

/** Newest first. */
const departures = ownRecords<Record<WayOut, ReleasedTodayList['items']>>(() => ({
  release: [],
  returnToClient: [],
}));

/** Units that went to a client although the CRM has them on no rent. */
const awayWithoutRent = ownRecords(() => new Set<Unit>());

/**
 * What each move writes; with null `news` a move back to repair leaves only an audit entry.
 */
const TOLD = {
  toCosmetic: {
    action: 'workshop.move',
    news: { kind: 'unit_cosmetic', title: 'Передано в косметику' },
  },
  backToRepair: { action: 'workshop.move', news: null },
  release: { action: 'workshop.release', news: { kind: 'unit_ready', title: 'Выпущено на линию' } },
  returnToClient: {
    action: 'workshop.return_client',
    news: { kind: 'unit_returned', title: 'Вернули клиенту' },
  },
} as const;

/**
 * Old departures are filtered out on reading, not deleted, so the list starts empty at the park's
 * midnight with no job to clear it.
 */
export const leftToday = (park: Park, way: WayOut) =>
  departures(park)[way].filter(({ at }) => at >= nskDayStart(park.clock.now()));

/** Answers where the unit is now. */
export function moveUnit(park: Park, member: Staff, unit: Unit, move: Move) {
  if (!unit.workshop) throw new Refusal(409, 'not_in_workshop');
  // Kept before `setStage` changes the unit, since the audit needs the old stage.
  const from = unit.workshop.stage;
  // A move that the stage does not know answers 409 before the role is looked at; a known move
  // without the right answers 403.
  const to = stageTransition(from, move)?.to;
  if (!to) throw new Refusal(409, 'invalid_move');
  if (checkStageMove(roleOf({ account: member }), from, move) !== 'ok') {
    throw new Refusal(403, 'forbidden');
  }

  if (move === 'release' || move === 'returnToClient') depart(park, member, unit, move);
  // `line` is not a workshop stage: it is stored as null, which takes the unit out.
  setStage(park, unit, to === 'line' ? null : to);

  const { id } = unit;
  const { action, news } = TOLD[move];
  writeAudit(park, member, action, { details: { unitId: id, from, to } });
  if (news) {
    const text = unitDisplayTitle(unit.title);
    addFeedItem(park, { ...news, text, ref: { kind: 'unit', id } });
    // Whoever made the move gets no push about it.
    const managers = park.accounts.staffWho('workshopCosmetic').filter((one) => one !== member);
    pushTo(park, managers, { title: news.title, text, route: 'staff-workshop', id });
  }
  return to;
}

function depart(park: Park, { staff }: Staff, unit: Unit, way: WayOut) {
  const away = awayWithoutRent(park);
  // `delete` is true only for a unit that an earlier return put in the set. So a release lifts the
  // withdrawal made below, but leaves alone a unit withdrawn for another reason.
  if (way === 'release' && away.delete(unit)) unit.withdrawn = false;
  // With no rent to show that it is taken, a free unit would look available while a client has it.
  // Withdrawing it marks it as away until its next release.
  if (way === 'returnToClient' && unitState(park, unit) === 'free') {
    away.add(unit);
    unit.withdrawn = true;
  }
  // The title, role and time are written down as they are now, so the entry does not follow later
  // changes to the unit or the member.
  const entry = { unitId: unit.id, title: unit.title, at: park.clock.now() };
  addNewestFirst(
    departures(park)[way],
    { ...entry, by: staff.role, byTitle: staff.title },
    ({ at }) => at,
  );
}
