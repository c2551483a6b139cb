/*
 * Composes a new publication and sends it. One form state serves all kinds, and the chosen kind
 * decides which controls are shown: a banner has no photo, pin or notification, and a promo adds a
 * model, prices and a period. Controls report partial changes, the merged form is judged on each
 * render, and publishing turns it into a request body.
 */
import { CONTENT_KINDS, CONTENT_LIMITS } from '@tavo/domain/content';
import { StyleSheet, View } from 'react-native';
import { parkJustNow } from '@/core/park-now';
import { useSendOnce } from '@/core/send-once';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { PickRow } from '@/ui/controls/pick-row';
import { Segmented } from '@/ui/controls/segmented';
import { CheckRow, PanelPick } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';
import { createContentItem, pickContentPhoto } from '../content-calls';
import { contentFailureText } from '../content-failure';
import {
  type ContentForm,
  EMPTY_FORM,
  formBody,
  formProblem,
  PROMO_MODELS,
  textMax,
} from '../content-form';
import { useEditorSave } from '../use-editor-save';
import { CardPage } from './editor-pages';
import { FieldGroup, FormProblem, PhotoButton, WordsFields } from './form-fields';
import { PhotoPreview } from './pictures';
import { lacksDay, TermControl } from './term-control';
import { useForm } from './use-form';
import { usePhotoPick } from './use-photo-pick';

const texts = ru.contentPanel;

/**
 * A kind without a label in the dictionary appears under its own key instead of as an empty
 * segment.
 */
const KINDS = CONTENT_KINDS.map((key) => ({ key, label: texts.kinds[key] ?? key }));

export function NewItemForm() {
  // `isLimited` is added to the empty form for `TermControl` and starts as false, so a new item
  // has no end until the user sets one.
  const [form, change] = useForm({ ...EMPTY_FORM, isLimited: false });
  const pick = usePhotoPick(pickContentPhoto, (photo) => change({ photo }));
  const { busy, save } = useEditorSave(contentFailureText);
  // One `once` serves every attempt to publish from this mounted form; a second press after a
  // failure passes the same one and not a fresh one.
  const once = useSendOnce();
  // Covers the fields of the form. The publish button also waits for a missing day of the term and
  // for a photo that is still being uploaded, which are checked apart from this.
  const problem = formProblem(form);
  const isBanner = form.kind === 'banner';

  const publish = () => {
    // The time is read once for each press and goes both into the body and into the call, so the
    // two agree even if the clock moves on in between.
    const now = parkJustNow();
    return save(() => createContentItem(once, formBody(form, now), now), texts.published);
  };

  // Switching to a banner clears `notify`, because its checkbox is hidden there: true for a promo
  // becomes `true && false`, which is false, and it stays false on the way back. The switch
  // touches nothing else, so a photo or prices already entered are still in the form when the user
  // returns to a kind that shows them.
  return (
    <CardPage title={texts.sheetTitle}>
      <AppText style={fonts.semibold}>{texts.newItem}</AppText>
      <Segmented
        options={KINDS}
        value={form.kind}
        onChange={(kind) => change({ kind, notify: form.notify && kind !== 'banner' })}
        style={styles.kinds}
      />
      <AppText variant="hint">{texts.kindHint[form.kind]}</AppText>
      <WordsFields words={form} textMax={textMax(form.kind)} onChange={change} />
      {!isBanner && (
        <FieldGroup caption={ru.staffSettings1.photoLabel}>
          <PhotoPreview mediaId={form.photo?.mediaId} />
          <PhotoButton pick={pick} title={form.photo ? texts.photoChange : undefined} />
        </FieldGroup>
      )}
      {form.kind === 'promo' && <PromoFields form={form} onChange={change} />}
      <TermControl term={form} onChange={change} />
      {!isBanner && (
        <View>
          <CheckRow
            label={ru.stories2212.pinned}
            checked={form.pinned ?? false}
            onChange={(pinned) => change({ pinned })}
          />
          <CheckRow
            label={ru.staffSettings1.notify}
            checked={form.notify}
            onChange={(notify) => change({ notify })}
          />
        </View>
      )}
      <PrimaryButton
        title={texts.publish}
        busy={busy}
        disabled={problem !== null || lacksDay(form) || pick.busy}
        onPress={publish}
        style={styles.publish}
      />
      <FormProblem text={problem} />
    </CardPage>
  );
}

interface PromoFieldsProps {
  form: ContentForm;
  /**
   * The prices share one handler with a computed key: typing 500 as the new price gives `{
   * priceNew: '500' }` and leaves `priceOld` alone.
   */
  onChange: (change: Partial<ContentForm>) => void;
}

/**
 * Shown for a promo only, and without state of its own. Prices stay strings as typed, at most 7
 * characters long; `number-pad` selects a keyboard and doesn't filter pasted text, so a value
 * can't be taken for a number here.
 */
function PromoFields({ form, onChange }: PromoFieldsProps) {
  return (
    <FieldGroup caption={texts.promoLabel}>
      <PickRow>
        {PROMO_MODELS.map(({ id, label }) => (
          <PanelPick
            key={id}
            label={label}
            selected={id === form.promoModel}
            onPress={() => onChange({ promoModel: id })}
          />
        ))}
      </PickRow>
      <View>
        <View style={styles.prices}>
          {(['priceOld', 'priceNew'] as const).map((field) => (
            <View key={field} style={styles.price}>
              <AppField
                label={texts[field]}
                value={form[field]}
                onChangeText={(text) => onChange({ [field]: text })}
                keyboardType="number-pad"
                maxLength={7}
              />
            </View>
          ))}
        </View>
        <AppField
          value={form.period}
          onChangeText={(period) => onChange({ period })}
          placeholder={texts.period}
          accessibilityLabel={texts.period}
          maxLength={CONTENT_LIMITS.periodLabelMax}
        />
      </View>
    </FieldGroup>
  );
}

const styles = StyleSheet.create({
  kinds: { marginVertical: 6 },
  prices: { flexDirection: 'row', gap: 10 },
  price: { flex: 1 },
  publish: { marginTop: 10 },
});
