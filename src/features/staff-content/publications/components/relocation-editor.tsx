/*
 * Creates or edits news that the park moves, with one form for both. The session is checked before
 * the form is mounted, and those without the right get the refusal page. A new item is sent from
 * the form as it stands. For an existing one the latest version is fetched first, the user's edits
 * are laid over it, and only a resulting patch is sent.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import type { AdminContent } from '@tavo/contract/schemas/content';
import { CONTENT_LIMITS, RELOCATION_LIMITS } from '@tavo/domain/content';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { parkJustNow } from '@/core/park-now';
import { useSendOnce } from '@/core/send-once';
import { useSession } from '@/core/session/session';
import { RelocationNewsView } from '@/features/content/relocation/relocation-news-view';
import { RelocationPhoto } from '@/features/content/relocation/relocation-photo';
import { ru } from '@/i18n';
import { GhostButton, PanelButton, PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { CheckRow } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { radii } from '@/ui/theme/tokens';
import {
  createContentItem,
  fetchContentItem,
  pickRelocationPhoto,
  updateContentItem,
} from '../content-calls';
import { contentFailureText } from '../content-failure';
import {
  canEditRelocation,
  relocationBody,
  relocationForm,
  relocationPatch,
  relocationPreview,
  relocationProblem,
} from '../relocation-form';
import { useEditorSave } from '../use-editor-save';
import { CardPage, EditorRefusal } from './editor-pages';
import { FieldGroup, FormProblem } from './form-fields';
import { useForm } from './use-form';
import { usePhotoPick } from './use-photo-pick';

const texts = ru.relocation;

/**
 * The text inputs, in the order they are drawn. `name` is both the React key and the key in the
 * form, so an entry added here needs a string field of the same name there. `as const` keeps the
 * names literal, which lets `form[name]` be typed.
 */
const FIELDS = [
  { name: 'title', label: ru.contentPanel.titlePlaceholder, max: CONTENT_LIMITS.titleMax },
  { name: 'text', label: ru.contentPanel.textPlaceholder, max: CONTENT_LIMITS.textMax },
  { name: 'address', label: texts.address, max: RELOCATION_LIMITS.textMax },
  { name: 'opening', label: texts.opening, max: 16 },
  { name: 'hours', label: texts.hours, max: RELOCATION_LIMITS.textMax },
  { name: 'map', label: texts.map, max: RELOCATION_LIMITS.mapUrlMax },
  { name: 'publishAt', label: texts.publishAt, max: 16 },
] as const;

interface RelocationEditorProps {
  item?: AdminContent;
  /** A save whose answer was lost may have changed the item. */
  onOutdated?: () => void;
}

/** News that the park moves: that item, or new ones. */
export function RelocationEditor(props: RelocationEditorProps) {
  // The check sits outside `RelocationFields`, so someone who is refused gets no form state, photo
  // pick or saving set up at all.
  const isAllowed = useSession(({ role, staffTitle }) => canEditRelocation(role, staffTitle));
  return isAllowed ? <RelocationFields {...props} /> : <EditorRefusal />;
}

function RelocationFields({ item, onOutdated }: RelocationEditorProps) {
  // Called without an item too, in which case it gives the starting values for new ones. `send`
  // uses the same function on the fetched item, so `over` gets a form of the same shape.
  const [form, change, over] = useForm(relocationForm(item));
  const [isPreviewOpen, setIsPreviewOpen] = useState(false);
  const pick = usePhotoPick(pickRelocationPhoto, (photo) => change({ photo }));
  const { busy, save } = useEditorSave(contentFailureText);
  // Matters for creating alone and is shared by all attempts from this form; an edit is addressed
  // by the item's id.
  const once = useSendOnce();
  const problem = relocationProblem(form);

  /** Answers what the park has now. */
  async function send() {
    // Read once for each attempt, so that the body and the call that creates the item go by the
    // same moment.
    const now = parkJustNow();
    if (!item) {
      await createContentItem(once, relocationBody(form, now), now);
      // The form is handed back because the success message is chosen from its `enabled`.
      return form;
    }
    // The place goes as a whole, and a colleague may have changed a part of it.
    const latest = relocationForm(await fetchContentItem(item.id));
    // If a colleague changed the hours while this user was changing the address, the result holds
    // the new hours and the new address. Sending the form as it was opened would bring the old
    // hours back.
    const edited = over(latest);
    // The comparison is with the item just fetched and not with the one the form was opened from,
    // so the patch describes the step from what is stored now.
    const patch = relocationPatch(latest, edited, now);
    // Without a difference no request is made, yet the attempt still counts as a success and shows
    // its message.
    if (patch) await updateContentItem(item.id, patch);
    // Returns the merged form and not `form`: if a colleague switched `enabled` and this user left
    // it alone, the message follows the stored value.
    return edited;
  }

  // Saving is held for a removed item, a problem in the form or a running upload. For new ones
  // `item?.state` is undefined, so the first test doesn't hold them. The preview is made from the
  // form as typed and waits only for an upload or a save, so it can be opened while a problem is
  // still shown.
  return (
    <CardPage title={texts.template}>
      <CheckRow
        label={texts.enabled}
        checked={form.enabled}
        onChange={(enabled) => change({ enabled })}
      />
      <AppText variant="hint">{texts.enabledHint}</AppText>
      <View>
        {FIELDS.map(({ name, label, max }) => (
          <AppField
            key={name}
            label={label}
            placeholder={label}
            value={form[name]}
            onChangeText={(text) => change({ [name]: text })}
            maxLength={max}
            multiline={name === 'text'}
          />
        ))}
      </View>
      <AppText variant="hint">{texts.scheduleHint}</AppText>
      <FieldGroup caption={texts.photoOptional}>
        {form.photo && (
          <RelocationPhoto
            path={CONTENT_PATHS.relocationMedia(form.photo.mediaId)}
            style={styles.photo}
          />
        )}
        <PanelButton title={ru.contentPanel.photo} busy={pick.busy} onPress={pick.start} />
      </FieldGroup>
      <View>
        <CheckRow
          label={texts.confetti}
          checked={form.confetti}
          onChange={(confetti) => change({ confetti })}
        />
        <CheckRow
          label={texts.notify}
          checked={form.notify}
          onChange={(notify) => change({ notify })}
        />
      </View>
      <GhostButton
        title={texts.preview}
        disabled={pick.busy || busy}
        onPress={() => setIsPreviewOpen(true)}
      />
      <FormProblem text={problem} />
      <PrimaryButton
        title={ru.contentPanel.save}
        busy={busy}
        disabled={item?.state === 'removed' || problem !== null || pick.busy}
        onPress={() =>
          save(send, ({ enabled }) => (enabled ? texts.saved : texts.draftSaved), {
            onFailure: onOutdated,
          })
        }
        style={styles.save}
      />
      {isPreviewOpen && (
        <RelocationNewsView
          preview
          item={relocationPreview(form)}
          onClose={() => setIsPreviewOpen(false)}
        />
      )}
    </CardPage>
  );
}

const styles = StyleSheet.create({
  photo: { width: '100%', aspectRatio: 16 / 9, borderRadius: radii.m },
  save: { marginTop: 4 },
});
