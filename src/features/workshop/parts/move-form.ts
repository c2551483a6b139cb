/*
 * Holds the logic behind the move sheet: its titles, the bikes offered for an install, and the
 * step from typed form to request. moveBody first asks partMoveProblem, giving it the stock and
 * the number installed on the chosen unit, and builds a body only when there is no problem.
 */
import type { Part, PartMoveRequest, PartPlacement } from '@tavo/contract/schemas/parts';
import type { UnitItem } from '@tavo/contract/schemas/staff-metrics';
import { compareRussian } from '@tavo/domain/alphabet';
import { PART_QTY_MAX, type PartMoveKind, partMoveProblem } from '@tavo/domain/parts-stock';
import { collapseSpaces } from '@tavo/domain/text';
import { foldUnitText, unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { ru } from '@/i18n';
import { type Parsed, typedCount } from './part-form';
import { fitsModel } from './part-models';
import { moveProblemText } from './parts-failure';

const texts = ru.parts224;

export const PART_MOVE_BUTTONS = [
  { kind: 'in', title: texts.moveIn },
  { kind: 'install', title: texts.moveInstall },
  { kind: 'remove', title: texts.moveRemove },
  { kind: 'writeoff', title: texts.moveWriteoff },
] as const;

const SHEET_TITLES = {
  in: texts.sheetIn,
  install: texts.sheetInstall,
  remove: texts.sheetRemove,
  writeoff: texts.sheetWriteoff,
};

export const moveSheetTitle = (kind: PartMoveKind, name: string) => SHEET_TITLES[kind](name);

export interface MoveForm {
  kind: PartMoveKind;
  qty: string;
  /**
   * Null until a bike is picked.
   */
  unitId: string | null;
  reason: string;
}

/** The bikes that the part fits come first. */
export function installChoices(
  units: readonly Pick<UnitItem, 'id' | 'title' | 'kind' | 'modelId'>[],
  part: Part,
  query: string,
) {
  // Titles are folded the same way before the comparison; what is returned is the display title.
  const wanted = foldUnitText(collapseSpaces(query));
  return units
    .filter(({ kind, title }) => kind === 'bike' && foldUnitText(title).includes(wanted))
    .map(({ id, title, modelId }) => ({
      id,
      title: unitDisplayTitle(title),
      fits: fitsModel(part, modelId),
    }))
    .sort((a, b) => Number(b.fits) - Number(a.fits) || compareRussian(a.title, b.title));
}

export function moveBody(
  form: MoveForm,
  part: Part,
  placements: readonly PartPlacement[],
): Parsed<PartMoveRequest> {
  const { kind, unitId } = form;
  // An empty field (null) and a wrong entry (NaN) both become 0, so partMoveProblem gets a plain
  // number.
  const qty = typedCount(form.qty, PART_QTY_MAX) || 0;
  const reason = form.reason.trim();
  // 0 when no unit is chosen or the part isn't on it.
  const installedOnUnit = placements.find((placement) => placement.unitId === unitId)?.qty ?? 0;
  const problem = partMoveProblem({ kind, qty, stock: part.qty, unitId, installedOnUnit, reason });
  if (problem) return { ok: false, message: moveProblemText(problem) };

  // A write-off sends its reason and no unit; the other kinds drop the reason, and 'in' drops the
  // unit too.
  if (kind === 'writeoff') return { ok: true, body: { kind, qty, reason } };
  return {
    ok: true,
    body: kind === 'in' || unitId === null ? { kind, qty } : { kind, qty, unitId },
  };
}
