/*
 * Lists the store parts installed on one bike, each row opening its part, and draws nothing for
 * staff who may not view parts. The list loads for the given unit and again when parts change live
 * or when the parent raises its tick.
 */
import { joinFacts } from '@tavo/domain/text';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { useCan } from '@/features/staff/panel/panel';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { SectionLabel } from '@/ui/display/labels';
import { ListStatus } from '@/ui/screens/list-status';
import { openPart } from './open-part';
import { fetchUnitParts } from './parts-calls';

const texts = ru.parts224;

interface UnitPartsProps {
  unitId: string;
  /** The block loads again whenever this changes. */
  tick?: number;
}

/** What of the store stands on a bike. */
export function UnitPartsBlock(props: UnitPartsProps) {
  // The check sits in an outer component so that without the right the inner one never mounts, and
  // neither its live subscription nor its request starts.
  return useCan('viewParts') && <InstalledParts {...props} />;
}

function InstalledParts({ unitId, tick = 0 }: UnitPartsProps) {
  const liveTick = useLiveTick('parts.updated');
  // The two ticks are added into one value, so a rise of either changes it: 3 + 0 becomes 4 + 0 or
  // 3 + 1. Both should only grow, since opposite changes would cancel out.
  const parts = useLoadOf(unitId, () => fetchUnitParts(unitId), liveTick + tick);
  return (
    <>
      <SectionLabel>{texts.unitBlock}</SectionLabel>
      <ListStatus load={parts} rows={parts.data} emptyText={texts.unitEmpty} />
      {parts.data?.map(({ partId, name, qty }) => (
        <TextButton
          key={partId}
          small
          inline
          title={joinFacts(name, texts.qty(qty))}
          onPress={() => openPart(partId)}
        />
      ))}
    </>
  );
}
