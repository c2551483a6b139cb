/*
 * Edits the title, text and photo of a built-in story, which is kept in the look of the app and
 * not as a publication. The look is loaded first and the form is seeded from the story's current
 * state in it. Saving fetches the look again, lays the edits over it and sends the story as a
 * whole, while a reset sends null in place of a story.
 */
import type { AppLook } from '@tavo/contract/schemas/look';
import { LOOK_TEXT_MAX } from '@tavo/domain/look';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { lookFailureText } from '@/features/staff-content/look/look-failure';
import {
  builtInPhotoPath,
  offerStoryBody,
  storyCurrent,
} from '@/features/staff-content/look/offer-story';
import { SettingsActions } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { fetchLook, saveLook } from '../../look/look-calls';
import { pickContentPhoto, type UploadedPhoto } from '../content-calls';
import { editProblem, type Words } from '../content-form';
import { useEditorSave } from '../use-editor-save';
import { EditorPage, PendingEditor } from './editor-pages';
import { FieldGroup, FormProblem, PhotoButton, WordsFields } from './form-fields';
import { PhotoPreview } from './pictures';
import { useForm } from './use-form';
import { usePhotoPick } from './use-photo-pick';

const texts = ru.staffSettings1;

/** Rewords one of the stories that come with the app. */
export function OfferStoryEditor({ id }: { id: string }) {
  const load = useLoad(fetchLook, useLiveTick('content.changed'));
  // The form is mounted only once the look is there, so its state can start from the story's real
  // words.
  return (
    <EditorPage title={texts.editPromo}>
      {load.data ? (
        <OfferStoryForm look={load.data} id={id} onOutdated={load.reload} />
      ) : (
        <PendingEditor load={load} />
      )}
    </EditorPage>
  );
}

/**
 * Builds both the starting form and, in `send`, the form of the latest look, so that `over` works
 * on the same shape. `photo` stands for a newly picked photo and is therefore null in both.
 */
function formOf(look: AppLook, id: string): Words & { photo: UploadedPhoto | null } {
  const { title, text } = storyCurrent(look, id);
  return { title, text, photo: null };
}

interface OfferStoryFormProps {
  look: AppLook;
  id: string;
  /** A save whose answer was lost may have changed the story. */
  onOutdated: () => void;
}

function OfferStoryForm({ look, id, onOutdated }: OfferStoryFormProps) {
  // `mediaId` is previewed until a new photo is picked, and without either the app's own picture
  // is shown. `changed` decides whether the reset is offered.
  const { mediaId, changed } = storyCurrent(look, id);
  const [form, change, over] = useForm(formOf(look, id));
  const pick = usePhotoPick(pickContentPhoto, (photo) => change({ photo }));
  const { busy, save } = useEditorSave(lookFailureText);
  // The second argument says whether a text is required. `EditForm` derives it from the kind of
  // the item; a built-in story may go without one.
  const problem = editProblem(form, false);

  // The story goes as a whole, and a colleague may have changed a part of it.
  async function send() {
    // Suppose a colleague changed the title while this user was changing the text: sending the
    // form as it was first loaded would put the old title back. Laying the edits over the latest
    // look keeps both changes.
    const latest = await fetchLook();
    await saveLook.story(offerStoryBody(latest, id, over(formOf(latest, id))));
  }
  // Nothing of the current wording is kept, so unlike `send` this needs no fresh look before it
  // saves.
  const reset = () => save(() => saveLook.story({ id, story: null }), texts.offerResetDone);

  return (
    <>
      <WordsFields words={form} textMax={LOOK_TEXT_MAX} onChange={change} />
      <FieldGroup caption={texts.newPhotoLabel}>
        <PhotoPreview mediaId={form.photo?.mediaId ?? mediaId} builtInPath={builtInPhotoPath(id)} />
        <PhotoButton pick={pick} />
      </FieldGroup>
      {changed && <TextButton title={texts.offerReset} disabled={busy} onPress={reset} />}
      <FormProblem text={problem} />
      <SettingsActions
        closeTitle={ru.common.cancel}
        primary={ru.contentPanel.save}
        busy={busy}
        disabled={problem !== null || pick.busy}
        onPrimary={() => save(send, ru.contentPanel.saved, { onFailure: onOutdated })}
      />
    </>
  );
}
