/*
 * Builds the line of facts that describes a unit, and the options for filtering units by kind.
 */
import type { UnitItem } from '@tavo/contract/schemas/staff-metrics';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { joinFacts } from '@tavo/domain/text';
import { modelName } from '@/features/staff/panel/model-name';
import { ru } from '@/i18n';

const texts = ru.fleetUnit;

/**
 * `as const` keeps the keys as literals, so UnitFilter becomes the union of these three and not a
 * plain string.
 */
export const UNIT_FILTERS = (['bike', 'battery', 'all'] as const).map((key) => ({
  key,
  label: texts.filters[key],
}));

export type UnitFilter = (typeof UNIT_FILTERS)[number]['key'];

/** What the unit is, who has it, and how often it was repaired. */
export function unitMeta(unit: UnitItem): string {
  // A client's name takes the place of the state, so a held unit doesn't show both. The repair
  // text needs a count and a date: 3 repairs with a null `lastRepairAt` still read as no repairs,
  // because there is no date to format.
  const { kind, modelId, clientName, state, repairs, lastRepairAt } = unit;
  return joinFacts(
    texts.kind[kind],
    modelId !== null && modelName(modelId),
    clientName === null ? texts.state[state] : texts.heldBy(clientName),
    repairs === 0 || lastRepairAt === null
      ? texts.noRepairs
      : texts.repairs(repairs, fmtDayMonthTime(new Date(lastRepairAt))),
  );
}
