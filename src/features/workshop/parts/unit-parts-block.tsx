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

/** What of the store stands on a bike. */
export function UnitPartsBlock({ unitId }: { unitId: string }) {
  return useCan('viewParts') && <InstalledParts unitId={unitId} />;
}

function InstalledParts({ unitId }: { unitId: string }) {
  const parts = useLoadOf(unitId, () => fetchUnitParts(unitId), useLiveTick('parts.updated'));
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
