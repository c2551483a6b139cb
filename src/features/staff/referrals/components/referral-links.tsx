/*
 * Draws a prepared ReferralView and lets staff mark a discount or a bonus as given. A mark's
 * button only stores the mark in `asked`, which brings up the question below the list. A "yes"
 * there sends the mark through `act`, and the parent reloads the data from which a new view is
 * made.
 */
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';
import { InlineQuestion } from '../../panel/inline-question';
import type { ReferralMark, ReferralView } from '../referral-views';
import { markReferral } from '../referrals-calls';
import type { Act } from './referral-forms';

interface ReferralLinksProps {
  view: ReferralView;
  busy: boolean;
  act: Act;
}

/** The links to and from a client, each with its discount or bonus to mark as given. */
export function ReferralLinks({ view, busy, act }: ReferralLinksProps) {
  // The mark being asked about, or null. There is one for the whole block, so pressing another
  // mark's button replaces the question instead of adding a second.
  const [asked, setAsked] = useState<ReferralMark | null>(null);

  // Closes the question before the call, not after it, so a failed call leaves it closed and the
  // mark has to be pressed again. The mark comes as an argument, so clearing the state doesn't
  // lose it.
  function confirm({ refereeId, what }: ReferralMark) {
    setAsked(null);
    void act(() => markReferral(refereeId, what));
  }

  // A null mark, for what is already given or for a viewer who may not manage, draws no button.
  const buttonOf = (mark: ReferralMark | null) =>
    mark && (
      <PanelButton
        title={mark.label}
        disabled={busy}
        onPress={() => setAsked(mark)}
        style={styles.mark}
      />
    );

  return (
    <>
      {view.origin !== null && <AppText>{view.origin}</AppText>}
      {view.discount !== null && <AppText variant="hint">{view.discount}</AppText>}
      {buttonOf(view.discountMark)}
      {view.notReferred && <AppText variant="hint">{ru.referrals.notReferred}</AppText>}
      {view.invitedTitle !== null && <AppText style={fonts.semibold}>{view.invitedTitle}</AppText>}
      {view.invited.map(({ id, line, mark }) => (
        <Fragment key={id}>
          <AppText variant="hint">{line}</AppText>
          {buttonOf(mark)}
        </Fragment>
      ))}
      {asked && (
        <View>
          <AppText style={fonts.semibold}>{asked.label}</AppText>
          <InlineQuestion
            question={ru.referrals.markConfirm}
            yesTitle={ru.staffBatchRiders.markYes}
            disabled={busy}
            onYes={() => confirm(asked)}
            onCancel={() => setAsked(null)}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ mark: { paddingVertical: 10, marginBottom: 6 } });
