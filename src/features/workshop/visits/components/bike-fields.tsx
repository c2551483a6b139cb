/*
 * Draws the fields about the bike that the rider brings: a choice of his own bike, and then its
 * model and a checkbox that he is no robot. It keeps no state: a change sends the parent a full
 * copy of the draft with one field replaced, so the model typed before survives when the choice is
 * switched off and on again.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { AppField } from '@/ui/controls/field';
import { CheckRow } from '@/ui/controls/selection';
import type { BikeDraft } from '../booking-form-view';

interface BikeFieldsProps {
  /** The rider has a bike of the park's, and may bring his own instead. */
  mayChoose: boolean;
  /**
   * Set apart from draft.isOwn, because a rider without a rental bike must see these fields
   * although he was offered no choice and isOwn is still false.
   */
  isPersonal: boolean;
  draft: BikeDraft;
  onChange: (draft: BikeDraft) => void;
}

/**
 * Limits the text as typed, so spaces at its ends count too; bikeChoice trims them later.
 */
const MODEL_MAX = 100;

const texts = ru.workshop;

export function BikeFields({ mayChoose, isPersonal, draft, onChange }: BikeFieldsProps) {
  return (
    <View style={styles.fields}>
      {mayChoose && (
        <CheckRow
          label={texts.ownBike}
          checked={draft.isOwn}
          onChange={(isOwn) => onChange({ ...draft, isOwn })}
        />
      )}
      {isPersonal && (
        <>
          <AppField
            label={texts.ownBikeModel}
            placeholder={texts.ownBikePlaceholder}
            maxLength={MODEL_MAX}
            value={draft.model}
            onChangeText={(model) => onChange({ ...draft, model })}
          />
          <CheckRow
            label={texts.notRobot}
            checked={draft.isHuman}
            onChange={(isHuman) => onChange({ ...draft, isHuman })}
          />
        </>
      )}
    </View>
  );
}

// The rows bring margins of their own.
const styles = StyleSheet.create({ fields: { marginTop: -8, marginBottom: -4 } });
