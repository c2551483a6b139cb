/*
 * Draws the fields of a broadcast: title, text, audience, kind, time and repeats. The form belongs
 * to the parent: each field reads its value from it and reports a change, and the next render
 * shows the result. Extra fields appear only for the choices that need them, and hiding one
 * doesn't clear its value. Nothing is checked here beyond the length limits on typed text.
 */
import { StyleSheet, View } from 'react-native';
import { LOOK_MODELS } from '@/features/staff-content/look/look-models';
import { SettingsGroup } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { AppField } from '@/ui/controls/field';
import { PickRow } from '@/ui/controls/pick-row';
import { PanelPick } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import type { BroadcastForm } from '../broadcast-form';
import {
  AUDIENCE_SEGMENTS,
  EVERY_OPTIONS,
  INACTIVE_OPTIONS,
  KIND_SEGMENTS,
  kindKey,
  REPEAT_OPTIONS,
  WHEN_SEGMENTS,
} from '../broadcast-options';
import { everyLabel, repeatLabel } from '../broadcast-views';
import { RidersPicker } from './riders-picker';
import { WrapSegments } from './wrap-segments';

interface FieldsProps {
  form: BroadcastForm;
  /**
   * Gets only the changed field, so the parent must merge it into the current form; replacing the
   * form with it would lose the rest.
   */
  onChange: (change: Partial<BroadcastForm>) => void;
}

const texts = ru.staffSettings2;
const extras = ru.broadcasts220;

/**
 * The kind crosses two shapes: kindKey turns the boolean into a segment key, and comparing with
 * 'ads' turns it back. The hint tests for null and not for truth, because false is a real choice,
 * a service message, with a hint of its own.
 */
export function BroadcastFields({ form, onChange }: FieldsProps) {
  return (
    <>
      <AppField
        value={form.title}
        onChangeText={(title) => onChange({ title })}
        placeholder={texts.titlePlaceholder}
        accessibilityLabel={texts.titlePlaceholder}
        maxLength={100}
      />
      <AppField
        multiline
        value={form.text}
        onChangeText={(text) => onChange({ text })}
        placeholder={texts.textPlaceholder}
        accessibilityLabel={texts.textPlaceholder}
        maxLength={1000}
      />
      <AudienceFields form={form} onChange={onChange} />
      <View style={styles.group}>
        <SettingsGroup>{texts.kindLabel}</SettingsGroup>
        <WrapSegments
          label={texts.kindLabel}
          options={KIND_SEGMENTS}
          value={kindKey(form.advertising)}
          onChange={(kind) => onChange({ advertising: kind === 'ads' })}
        />
        {form.advertising !== null && (
          <AppText variant="hint">
            {form.advertising ? texts.kindAdsHint : texts.kindServiceHint}
          </AppText>
        )}
      </View>
      <TimeFields form={form} onChange={onChange} />
    </>
  );
}

/**
 * Shows at most one extra picker: models, days of inactivity or riders. The other audiences need
 * no details. Going from 'riders' to 'model' and back finds the same riders still chosen, as only
 * the audience changes.
 */
function AudienceFields({ form, onChange }: FieldsProps) {
  return (
    <>
      <View style={styles.group}>
        <SettingsGroup>{texts.audienceLabel}</SettingsGroup>
        <WrapSegments
          label={texts.audienceLabel}
          options={AUDIENCE_SEGMENTS}
          value={form.audience}
          onChange={(audience) => onChange({ audience })}
        />
        {form.audience === 'model' && (
          <PickRow>
            {LOOK_MODELS.map(({ id, label }) => (
              <PanelPick
                key={id}
                label={label}
                selected={id === form.modelId}
                onPress={() => onChange({ modelId: id })}
              />
            ))}
          </PickRow>
        )}
        {form.audience === 'inactive' && (
          <NumberPicks
            options={INACTIVE_OPTIONS}
            labelOf={extras.inactiveDays}
            value={form.inactiveDays}
            onChange={(inactiveDays) => onChange({ inactiveDays })}
          />
        )}
      </View>
      {form.audience === 'riders' && (
        <RidersPicker riders={form.riders} onChange={(riders) => onChange({ riders })} />
      )}
    </>
  );
}

/**
 * The typed time has a field only while 'custom' is chosen, and the interval is offered only above
 * one sending, the same limit broadcastBody uses for the repeat fields. Picking 3 brings the
 * interval up with its last value, 24 hours in a new form; returning to 1 hides it but keeps that
 * value.
 */
function TimeFields({ form, onChange }: FieldsProps) {
  return (
    <>
      <View style={styles.group}>
        <SettingsGroup>{texts.whenLabel}</SettingsGroup>
        <WrapSegments
          label={texts.whenLabel}
          options={WHEN_SEGMENTS}
          value={form.when}
          onChange={(when) => onChange({ when })}
        />
      </View>
      {form.when === 'custom' && (
        <AppField
          value={form.customAt}
          onChangeText={(customAt) => onChange({ customAt })}
          placeholder={extras.customPlaceholder}
          accessibilityLabel={extras.whenCustom}
          maxLength={20}
          style={styles.longPlaceholder}
        />
      )}
      <View style={styles.group}>
        <SettingsGroup>{extras.repeatLabel}</SettingsGroup>
        <NumberPicks
          options={REPEAT_OPTIONS}
          labelOf={repeatLabel}
          value={form.repeatCount}
          onChange={(repeatCount) => onChange({ repeatCount })}
        />
      </View>
      {form.repeatCount > 1 && (
        <View style={styles.group}>
          <SettingsGroup>{extras.everyLabel}</SettingsGroup>
          <NumberPicks
            options={EVERY_OPTIONS}
            labelOf={everyLabel}
            value={form.repeatEveryHours}
            onChange={(repeatEveryHours) => onChange({ repeatEveryHours })}
          />
        </View>
      )}
    </>
  );
}

interface NumberPicksProps {
  /**
   * Must hold no number twice, as each serves as the React key of its pick.
   */
  options: readonly number[];
  labelOf: (option: number) => string;
  /**
   * A number that isn't among the options leaves every pick unselected.
   */
  value: number;
  onChange: (option: number) => void;
}

/**
 * Offers a fixed set of numbers as a row of picks, shared by the inactive days, the repeat count
 * and the interval. It keeps no state: a press reports the option, and the selection moves once
 * the parent passes the new value back.
 */
function NumberPicks({ options, labelOf, value, onChange }: NumberPicksProps) {
  return (
    <PickRow>
      {options.map((option) => (
        <PanelPick
          key={option}
          label={labelOf(option)}
          selected={option === value}
          onPress={() => onChange(option)}
        />
      ))}
    </PickRow>
  );
}

const styles = StyleSheet.create({
  group: { gap: 10 },
  longPlaceholder: { fontSize: 14, paddingHorizontal: 14 },
});
