/*
 * Builds the upper part of the workshop screen from blocks that permissions switch on. A single
 * load of units feeds both stage blocks, which pick their own rows from it, and a finished intake
 * reloads it. The live tick refreshes that load and is handed on to the figures, while reminders
 * and fines get no data from here.
 */
import type { WorkshopStage, WorkshopUnit } from '@tavo/contract/schemas/workshop';
import { memo } from 'react';
import { useLiveTick } from '@/core/live/ticks';
import { type LoadState, useLoad } from '@/core/use-load';
import { usePermissions } from '@/features/staff/panel/panel';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { ListStatus } from '@/ui/screens/list-status';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { FinesBlock } from '../../fines/fines-block';
import { fetchWorkshopUnits } from '../../floor/floor-calls';
import { IntakeBlock } from '../../intake/intake-block';
import { StatTiles } from '../stat-tiles';
import { stageRows, workshopBlocks } from '../workshop-views';
import { RemindersBanner } from './reminders-banner';
import { StageCard } from './unit-card';

const texts = ru.staffBatchWorkshop;

/** The blocks that the member's permissions open, in the order of a bike's way. */
export const WorkshopTop = memo(function WorkshopTop({ withStats }: { withStats: boolean }) {
  // A block whose flag is off isn't mounted, so the hooks inside it don't run. The units below are
  // loaded whatever the flags say.
  const blocks = workshopBlocks(usePermissions());
  // The units and the figures share this tick, so one workshop update refreshes both.
  const tick = useLiveTick('workshop.updated');
  // Loaded here and not in the stage blocks, so one request serves both, and a unit that changes
  // stage leaves one list and enters the other in the same render.
  const units = useLoad(fetchWorkshopUnits, tick);
  return (
    <>
      {blocks.reminders && <RemindersBanner />}
      {blocks.stats && withStats && <StatTiles tick={tick} />}
      {blocks.intake && <IntakeBlock onDone={units.reload} />}
      {blocks.repair && <StageBlock stage="repair" units={units} />}
      {blocks.fines && <FinesBlock />}
      {blocks.cosmetic && <StageBlock stage="cosmetic" units={units} />}
    </>
  );
});

function StageBlock({ stage, units }: { stage: WorkshopStage; units: LoadState<WorkshopUnit[]> }) {
  // Missing data gives no rows, just as an empty stage does. ListStatus therefore gets the load as
  // well as the rows, so that it can tell the two apart.
  const rows = stageRows(units.data ?? [], stage);
  return (
    <>
      <SectionLabel>{stage === 'repair' ? texts.repairTitle : texts.cosmeticTitle}</SectionLabel>
      <ListStatus load={units} rows={rows} emptyText={texts.stageEmpty} />
      <SteadyRows>
        {rows.map((row) => (
          <StageCard key={row.unitId} row={row} />
        ))}
      </SteadyRows>
    </>
  );
}
