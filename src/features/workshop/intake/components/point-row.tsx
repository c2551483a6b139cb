/*
 * Draws one inspection point: in order or with a remark, and for a remark its text, charge, amount
 * and, where needed, the battery it is about. It keeps no state. Every control sends a partial
 * change wrapped in an edit function, which the owner of the draft applies to its latest value.
 */
import type { InspectionPointKey } from '@tavo/contract/schemas/workshop';
import { UNIT_NOTE_TEXT_MAX } from '@tavo/domain/unit-notes';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { AppField } from '@/ui/controls/field';
import { PickRow } from '@/ui/controls/pick-row';
import { PanelPick } from '@/ui/controls/selection';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { AmountField } from '../../fines/amount-field';
import { type IntakeDraft, type IntakePointDraft, setPoint } from '../intake-draft';

interface PointRowProps {
  pointKey: InspectionPointKey;
  label: string;
  point: IntakePointDraft;
  batteries: IntakeDraft['batteries'];
  /**
   * Takes a function of the draft, not a finished draft, so the row needn't receive the whole
   * draft. The function must stay the same between renders for the memo to work; a state setter
   * does.
   */
  onChange: (edit: (draft: IntakeDraft) => IntakeDraft) => void;
  error: string | null;
  /** Each new value scrolls the row into view. */
  reveal: string | null;
}

const texts = ru.staffBatchWorkshop;

/** Gets only its own point, so that a keystroke draws none of the other rows anew. */
export const PointRow = memo(function PointRow(props: PointRowProps) {
  const { pointKey, label, point, batteries, onChange, error, reveal } = props;
  // The edit is merged into the draft current when it is applied, so two quick changes to
  // different fields don't overwrite each other. Fields left out of the change keep their values:
  // going to "in order" and back brings the typed text again.
  const set = (change: Partial<IntakePointDraft>) =>
    onChange((draft) => setPoint(draft, pointKey, change));
  // Battery picks are keyed by id, since two batteries may share a title. The other picks carry no
  // battery id and fall back to their title.
  const pick = (title: string, selected: boolean, change: Partial<IntakePointDraft>) => (
    <PanelPick
      key={change.batteryId ?? title}
      label={title}
      selected={selected}
      onPress={() => set(change)}
      style={styles.pick}
    />
  );

  // The battery choice appears only when there are at least two. A single battery is already
  // chosen in the initial draft, so there is nothing to ask.
  return (
    <KeepInView message={reveal}>
      <View role="group" aria-label={label} style={styles.column}>
        <AppText>{label}</AppText>
        <View>
          <PickRow>
            {pick(texts.pointOk, point.ok, { ok: true })}
            {pick(texts.pointNote, !point.ok, { ok: false })}
          </PickRow>
          {!point.ok && (
            <AppField
              multiline
              value={point.text}
              onChangeText={(text) => set({ text })}
              placeholder={texts.pointText}
              accessibilityLabel={texts.pointText}
              maxLength={UNIT_NOTE_TEXT_MAX}
            />
          )}
        </View>
        {!point.ok && (
          <>
            <View>
              <PickRow>
                {pick(texts.pointNoCharge, !point.charge, { charge: false })}
                {pick(texts.pointCharge, point.charge, { charge: true })}
              </PickRow>
              {point.charge && (
                <AmountField
                  value={point.amountText}
                  onChangeText={(amountText) => set({ amountText })}
                  accessibilityLabel={texts.pointAmount}
                />
              )}
            </View>
            {pointKey === 'battery' && batteries.length > 1 && (
              <PickRow>
                {batteries.map(({ id, title }) =>
                  pick(title, id === point.batteryId, { batteryId: id }),
                )}
              </PickRow>
            )}
            <ErrorLine text={error} />
          </>
        )}
      </View>
    </KeepInView>
  );
});

/**
 * Two picks start at 90% of the row together, which leaves space for a gap, and then grow evenly
 * into the rest.
 */
const styles = StyleSheet.create({ column: { gap: 8 }, pick: { flexGrow: 1, flexBasis: '45%' } });
