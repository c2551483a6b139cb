/*
 * Offers two switches, for the helmet and the gloves, that write into the booking draft. Each one
 * updates its own field and keeps the rest of the draft, so they don't affect each other. The line
 * under a title is split by `gearSub`, and its second part is set off in the accent ink.
 */
import { keepSumsWhole } from '@tavo/domain/money';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import type { ChangeDraft } from '../booking-draft';
import { gearSub } from '../booking-texts';
import { SwitchRow } from './switch-row';

interface GearChoiceProps {
  helmet: boolean;
  gloves: boolean;
  change: ChangeDraft;
}

const { orders } = ru;

/**
 * Holds no state: the switches show the props, so a press becomes visible once the changed draft
 * comes back.
 */
export const GearChoice = memo(function GearChoice({ helmet, gloves, change }: GearChoiceProps) {
  return (
    <View>
      <SectionLabel>{orders.gearLabel}</SectionLabel>
      <View style={styles.rows}>
        <SwitchRow
          compact
          title={orders.helmet}
          sub={<FreeNote note={orders.helmetHint} />}
          value={helmet}
          onChange={(value) => change((draft) => ({ ...draft, helmet: value }))}
        />
        <SwitchRow
          compact
          title={orders.glovesTitle}
          sub={<FreeNote note={orders.glovesHint} />}
          value={gloves}
          onChange={(value) => change((draft) => ({ ...draft, gloves: value }))}
        />
      </View>
    </View>
  );
});

/**
 * Returns a fragment and not a `View`, because `SwitchRow` puts `sub` inside a `Text`: the string
 * and the nested `Text` run on as one line and inherit its size.
 */
function FreeNote({ note }: { note: string }) {
  const { accentInk } = useTheme();
  const { lead, free } = gearSub(note);
  return (
    <>
      {keepSumsWhole(lead)}
      <Text style={[styles.free, { color: accentInk }]}>{free}</Text>
    </>
  );
}

const styles = StyleSheet.create({ rows: { gap: 10 }, free: fonts.semibold });
