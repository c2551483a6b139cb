/*
 * Lets the user pick the bike that a part goes onto or comes off. Neither picker keeps the choice
 * itself: the chosen unit id comes in, a press reports a new one through onChoose, and Picks draws
 * the options for both. InstallPicks adds a search and splits the bikes by whether the part fits;
 * RemovePicks offers the units that the part is placed on.
 */
import type { Part, PartPlacement } from '@tavo/contract/schemas/parts';
import type { UnitItem } from '@tavo/contract/schemas/staff-metrics';
import { useState } from 'react';
import type { LoadState } from '@/core/use-load';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppField, FieldFrame } from '@/ui/controls/field';
import { PanelPick } from '@/ui/controls/selection';
import { ListStatus } from '@/ui/screens/list-status';
import { installChoices } from '../move-form';
import { placementText } from '../part-views';

/**
 * The cut comes after the sort, so the bikes that don't fit go first: with 25 that fit and 40
 * others, 25 and 5 remain.
 */
const CHOICES_MAX = 30;

const texts = ru.parts224;

interface Choice {
  chosen: string | null;
  onChoose: (unitId: string | null) => void;
}

export function InstallPicks({
  bikes,
  part,
  ...choice
}: Choice & { bikes: LoadState<UnitItem[] | null>; part: Part }) {
  // Held here, above the early return, so giving up the chosen bike brings back the list under the
  // same search.
  const [search, setSearch] = useState('');
  const choices = installChoices(bikes.data ?? [], part, search).slice(0, CHOICES_MAX);

  // The other bikes fold away, or the sheet's buttons would lie screens below the chosen one.
  const chosen = choices.find(({ id }) => id === choice.chosen);
  if (chosen) {
    return (
      <>
        <Picks heading={texts.pickBike} bikes={[chosen]} {...choice} />
        <TextButton
          small
          inline
          title={ru.staffBatchWorkshop.intakeOtherBike}
          onPress={() => choice.onChoose(null)}
        />
      </>
    );
  }

  // A group gets its heading only when both groups have bikes; alone, it stands right under the
  // search.
  const fitting = choices.filter(({ fits }) => fits);
  const others = choices.filter(({ fits }) => !fits);
  return (
    <>
      <AppField
        label={texts.pickBike}
        value={search}
        onChangeText={setSearch}
        placeholder={texts.bikeSearch}
        autoCorrect={false}
      />
      <ListStatus load={bikes} rows={choices} emptyText={texts.bikesNone} />
      {fitting.length > 0 && (
        <Picks
          heading={others.length > 0 ? texts.bikesFit : undefined}
          bikes={fitting}
          {...choice}
        />
      )}
      {others.length > 0 && (
        <Picks
          heading={fitting.length > 0 ? texts.bikesOther : undefined}
          bikes={others}
          {...choice}
        />
      )}
    </>
  );
}

export function RemovePicks({
  placements,
  ...choice
}: Choice & { placements: readonly PartPlacement[] }) {
  // Picks wants an id and a title, so the unit's id becomes the one that onChoose gets.
  const bikes = placements.map((placement) => ({
    id: placement.unitId,
    title: placementText(placement),
  }));
  return (
    <Picks heading={texts.removeFrom} bikes={bikes} emptyText={texts.notInstalled} {...choice} />
  );
}

interface PicksProps extends Choice {
  heading?: string;
  bikes: readonly { id: string; title: string }[];
  /**
   * Shown only when bikes is empty; InstallPicks leaves that case to ListStatus.
   */
  emptyText?: string;
}

function Picks({ heading, bikes, emptyText, chosen, onChoose }: PicksProps) {
  return (
    <FieldFrame label={heading} hint={bikes.length === 0 ? emptyText : undefined}>
      {bikes.map(({ id, title }) => (
        <PanelPick key={id} label={title} selected={id === chosen} onPress={() => onChoose(id)} />
      ))}
    </FieldFrame>
  );
}
