/*
 * Lets staff search the fleet, read and add repair records, and switch a unit in or out of repair.
 * The handlers need the logRepairs permission, and those for a single unit find it through unitOf.
 * The list turns park units into flat items with unitItem, then filters those and counts them. A
 * unit is in the workshop exactly when its workshop is not null, and the switch, the items and the
 * counts all go by that.
 */
import {
  RepairList,
  RepairRecord,
  RepairRequest,
  type UnitCounts,
  type UnitItem,
  UnitList,
  UnitListQuery,
  UnitRepairState,
  UnitRepairStateRequest,
} from '@tavo/contract/schemas/staff-metrics';
import { CrmIdParams } from '@tavo/contract/schemas/workshop';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { collapseSpaces } from '@tavo/domain/text';
import { compareUnitNumbers, foldUnitText } from '@tavo/domain/unit-numbers';
import { stageAction } from '@tavo/domain/workshop-stages';
import { countUnits, workshopKinds, workshopTotals } from '@tavo/domain/workshop-totals';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import {
  logRepair,
  runningRentOf,
  setStage,
  type Unit,
  unitById,
  unitState,
} from '../../records/units';
import { staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { fieldRefusal, found } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';

/**
 * Shared by the reading and the adding of repairs, which differ only in method.
 */
const REPAIRS = pattern(ADMIN_PATHS.unitRepairs(':crmId'));

export const unitRoutes: Routes = (app, park) => {
  const unitOf = ({ crmId }: CrmIdParams) => found(unitById(park, crmId));

  app.get(
    ADMIN_PATHS.units,
    { schema: { querystring: UnitListQuery, response: { 200: UnitList } } },
    async (request) => {
      staffOf(park, request, 'logRepairs');
      // The query and the titles go through the same folding, so they are compared in one form.
      const wanted = foldUnitText(collapseSpaces(request.query.q ?? ''));
      // Kept apart from the filtered items because the counts need every unit. The filter below
      // makes a new array, so sorting it leaves this one in order.
      const all = park.units.map((unit) => unitItem(park, unit));
      const items = all
        .filter(({ title }) => foldUnitText(title).includes(wanted))
        .sort((a, b) => compareUnitNumbers(a.title, b.title));
      return { items, counts: countsOf(all) };
    },
  );

  app.get(
    REPAIRS,
    { schema: { params: CrmIdParams, response: { 200: RepairList } } },
    async (request) => {
      staffOf(park, request, 'logRepairs');
      return { items: unitOf(request.params).repairs };
    },
  );

  app.post(
    REPAIRS,
    { schema: { params: CrmIdParams, body: RepairRequest, response: { 200: RepairRecord } } },
    async (request) => {
      const member = staffOf(park, request, 'logRepairs');
      const unit = unitOf(request.params);
      // Trimmed first, so a text of spaces alone is refused and neither the audit nor the log is
      // touched.
      const text = request.body.text.trim();
      if (!text) throw fieldRefusal('text', 'required');
      writeAudit(park, member, 'repair.add', { details: { unitId: unit.id } });
      return logRepair(park, member, unit, text);
    },
  );

  app.post(
    pattern(ADMIN_PATHS.unitRepairState(':crmId')),
    {
      schema: {
        params: CrmIdParams,
        body: UnitRepairStateRequest,
        response: { 200: UnitRepairState },
      },
    },
    async (request) => {
      // This permission is enough to put a unit into repair. Letting one out also needs the
      // permission for its current stage, checked before setStage clears that stage.
      const member = staffOf(park, request, 'logRepairs');
      const unit = unitOf(request.params);
      const { inRepair } = request.body;
      // Only those whose stage it is let a unit out.
      if (unit.workshop && !inRepair) staffOf(park, request, stageAction(unit.workshop.stage));
      // Only a real change is stored and audited. Asking for repair on a unit already in the
      // workshop compares true with true, so its stage and its since stay as they were.
      if (inRepair !== (unit.workshop !== null)) {
        setStage(park, unit, inRepair ? 'repair' : null);
        const action = inRepair ? 'unit.repair.on' : 'unit.repair.off';
        writeAudit(park, member, action, { details: { unitId: unit.id } });
      }
      // Read after setStage, so a unit just put into repair answers with its new start, and one
      // let out with null.
      return { unitId: unit.id, inRepair, since: unit.workshop?.since ?? null };
    },
  );
};

/**
 * The repairs are kept newest first, so the first one dates the last repair. A unit outside the
 * workshop has null for both repairSince and stage.
 */
function unitItem(park: Park, unit: Unit): UnitItem {
  const { id, title, kind, modelId, workshop, repairs } = unit;
  return {
    id,
    title,
    kind,
    modelId,
    state: unitState(park, unit),
    clientName: runningRentOf(park, unit)?.client.name ?? null,
    repairs: repairs.length,
    lastRepairAt: repairs[0]?.createdAt ?? null,
    inRepair: workshop !== null,
    repairSince: workshop?.since ?? null,
    stage: workshop?.stage ?? null,
  };
}

/** Of the whole fleet, whatever is searched for. */
function countsOf(all: readonly UnitItem[]): UnitCounts {
  // The items already carry inRepair, kind and stage, so the counts need no second look at the
  // park.
  const inWorkshop = all.filter(({ inRepair }) => inRepair);
  const { others, noCard } = workshopKinds(inWorkshop.map(({ kind }) => kind));
  return {
    ...countUnits(all),
    workshop: workshopTotals(inWorkshop.map(({ stage }) => stage)),
    workshopRest: { other: others, noCard },
  };
}
