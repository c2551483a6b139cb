/*
 * Edits one existing publication. Its words, photo, term and pinned mark live in a single form
 * state seeded from the item; the controls report partial changes into it, and the problem text
 * and the save button follow from it on each render. Saving sends a patch and removing goes
 * through a confirmation sheet. Both run through one `useEditorSave`, told apart by the name of
 * the running action, and both hand `onOutdated` over as their failure handler.
 */
import type { AdminContent } from '@tavo/contract/schemas/content';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { closeSettings, SettingsActions } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { DangerButton } from '@/ui/controls/buttons';
import { CheckRow } from '@/ui/controls/selection';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { pickContentPhoto, removeContentItem, updateContentItem } from '../content-calls';
import { contentFailureText } from '../content-failure';
import {
  type ContentEditValues,
  editPatch,
  editProblem,
  needsText,
  textMax,
} from '../content-form';
import { useEditorSave } from '../use-editor-save';
import { FieldGroup, FormProblem, PhotoButton, WordsFields } from './form-fields';
import { PhotoPreview } from './pictures';
import { lacksDay, type Term, TermControl } from './term-control';
import { useForm } from './use-form';
import { usePhotoPick } from './use-photo-pick';

interface EditFormProps {
  item: AdminContent;
  /** Somebody else may have changed the item, or a save whose answer was lost. */
  onOutdated: () => void;
}

const texts = ru.contentPanel;
const forms = ru.staffSettings1;

export function EditForm({ item, onOutdated }: EditFormProps) {
  // An item may come without `pinned`; it counts as false here, so the checkbox has a definite
  // value from the start.
  const { id, kind, title, text, endsAt, pinned = false } = item;
  // `photo` holds a newly picked photo only, so it starts as null and the preview falls back to
  // the item's own `mediaId`. `isLimited` is derived from the item: an `endsAt` of null starts the
  // form as unlimited.
  const [edited, change] = useForm<Required<ContentEditValues> & Term>({
    title,
    text,
    photo: null,
    endsAt,
    isLimited: endsAt !== null,
    pinned,
  });
  const [isAsked, setIsAsked] = useState(false);
  const pick = usePhotoPick(pickContentPhoto, (photo) => change({ photo }));
  const { busy, running, save } = useEditorSave<'save' | 'remove'>(contentFailureText);

  // Null means that nothing stands in the way of sending. Any other value is shown above the
  // buttons and also disables saving.
  const problem = editProblem(edited, needsText(kind));

  function submit() {
    // A falsy patch means there is nothing to send, so the page closes without a request and
    // without the saved message.
    const patch = editPatch(item, edited);
    if (!patch) return closeSettings();
    save(() => updateContentItem(id, patch), texts.saved, { name: 'save', onFailure: onOutdated });
  }

  // The sheet stays open with its busy mark while the request runs, and `finally` closes it on
  // success and on failure alike, so a failed removal has to be asked for again.
  const remove = () =>
    save(() => removeContentItem(id).finally(() => setIsAsked(false)), texts.removed, {
      name: 'remove',
      onFailure: onOutdated,
    });

  return (
    <>
      <WordsFields words={edited} textMax={textMax(kind)} onChange={change} />
      {kind !== 'banner' && (
        <FieldGroup caption={forms.newPhotoLabel}>
          <PhotoPreview mediaId={edited.photo?.mediaId ?? item.mediaId} />
          <PhotoButton pick={pick} />
        </FieldGroup>
      )}
      <TermControl term={edited} onChange={change} />
      {kind !== 'banner' && (
        <CheckRow
          label={ru.stories2212.pinned}
          checked={edited.pinned}
          onChange={(checked) => change({ pinned: checked })}
        />
      )}
      <FormProblem text={problem} />
      <DangerButton
        title={texts.remove}
        disabled={busy}
        onPress={() => setIsAsked(true)}
        style={styles.remove}
      />
      <SettingsActions
        closeTitle={ru.common.cancel}
        primary={texts.save}
        busy={running === 'save'}
        disabled={problem !== null || lacksDay(edited) || pick.busy}
        onPrimary={submit}
      />
      <ConfirmSheet
        danger
        visible={isAsked}
        title={forms.removeAsk}
        text={forms.removeText(title)}
        confirmTitle={forms.removeYes}
        busy={running === 'remove'}
        onConfirm={remove}
        onCancel={() => setIsAsked(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({ remove: { marginTop: 10 } });
