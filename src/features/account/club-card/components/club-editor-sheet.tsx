/*
 * Walks a rider through the store's editor: choice of details, terms, agreement to the prepared
 * document, publication. The ticks live in the model's editor, not here; each one calls the model
 * and comes back through the props. The prepared field splits the path: while it is empty the
 * sheet offers preparation, gated by canPrepare, and once it is set the document and the publish
 * button appear, the latter gated by canPublish. An error in the state shows in one line below the
 * steps.
 */
import { CLUB_FIELDS } from '@tavo/contract/club-card';
import { StyleSheet, View } from 'react-native';
import { POLICY_URL } from '@/config';
import { openDocumentOrTell } from '@/features/account/consents/open-document';
import { ru } from '@/i18n';
import { GhostButton, PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { CheckRow } from '@/ui/controls/selection';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { AppSheet } from '@/ui/sheets/sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { selectedClubData } from '../club-card-rules';
import {
  canPrepare,
  canPublish,
  type ClubCardEditor,
  type ClubCardModel,
  type ClubCardState,
} from '../club-card-store';
import { clubCardError } from '../club-card-views';
import { ClubPreview } from './club-preview';

const texts = ru.clubCard;

/** Leads from the choice of details through the separate consent to the publication. */
export function ClubEditorSheet({ model, state }: { model: ClubCardModel; state: ClubCardState }) {
  const { busy, error } = state;
  // The contents are drawn from this value but visibility follows state.editor itself, so closing
  // doesn't have to empty the sheet in the same moment.
  const editor = useLastShown(state.editor);

  // The editor is the one from the render in which the button was pressed, so the choice between
  // the two toasts still holds after publishEditor has changed the state.
  async function publish() {
    if (await model.publishEditor()) showToast(editor?.rotate ? texts.rotated : texts.published);
  }

  return (
    <AppSheet
      visible={state.editor !== null}
      title={editor?.rotate ? texts.rotateTitle : texts.configure}
      onClose={model.closeEditor}
      locked={busy}
      scroll
    >
      {editor && (
        <View style={styles.steps}>
          <Choice model={model} editor={editor} busy={busy} />
          <Terms model={model} editor={editor} busy={busy} />
          <OwnDocument model={model} editor={editor} busy={busy} />
          {error !== null && <ErrorLine text={clubCardError(error)} />}
          {editor.prepared && (
            <PrimaryButton
              title={texts.publish}
              onPress={() => void publish()}
              busy={busy}
              disabled={!canPublish(editor)}
            />
          )}
          <GhostButton title={ru.common.cancel} onPress={model.closeEditor} disabled={busy} />
        </View>
      )}
    </AppSheet>
  );
}

/**
 * The steps take an editor that is never null, because ClubEditorSheet draws them under its own
 * check.
 */
interface StepProps {
  model: ClubCardModel;
  editor: ClubCardEditor;
  busy: boolean;
}

/**
 * Both the details and the ticks go into selectedClubData, so the preview is redrawn after each
 * tick. Its url is null, hence no QR code at this stage. A detail that is null gets no row and
 * can't be ticked.
 */
function Choice({ model, editor: { snapshot, fields, rotate } }: StepProps) {
  const { preview } = snapshot;
  return (
    <>
      <AppText variant="eyebrow">{texts.preview}</AppText>
      <ClubPreview data={selectedClubData(preview, fields)} url={null} />
      <View style={styles.section}>
        <AppText variant="eyebrow">{texts.selected}</AppText>
        {CLUB_FIELDS.filter((field) => preview[field] !== null).map((field) => (
          <CheckRow
            key={field}
            label={`${texts.fields[field]}: ${preview[field]}`}
            checked={fields[field]}
            onChange={(on) => model.choose(field, on)}
          />
        ))}
      </View>
      {(preview.surname === null || preview.name === null) && (
        <AppText variant="hint">{texts.noName}</AppText>
      )}
      {rotate && <AppText variant="hint">{texts.rotateHint}</AppText>}
    </>
  );
}

/**
 * The model's conditionsNone is handed over as a bare function, like closeEditor and agree
 * elsewhere in the sheet, so these methods must work without a receiver.
 */
function Terms({ model, editor, busy }: StepProps) {
  // The editor closes first, so that its sheet isn't left open when the support screen comes.
  function askSupport() {
    model.closeEditor();
    openScreen('/support');
  }

  return (
    <>
      <AppText variant="cardTitle">{texts.consentTitle}</AppText>
      <AppText>{editor.snapshot.consentText}</AppText>
      <View>
        <TextButton
          inline
          title={texts.policy}
          onPress={() => void openDocumentOrTell(POLICY_URL)}
        />
        <AppText variant="hint">{texts.special}</AppText>
        <TextButton inline title={texts.support} onPress={askSupport} disabled={busy} />
        <CheckRow
          label={texts.noConditions}
          checked={editor.noAdditionalConditions}
          onChange={model.conditionsNone}
        />
      </View>
    </>
  );
}

/**
 * The tick for agreement appears beside the text it refers to, so there is nothing to agree to
 * before preparation. The publish button hangs on the same prepared field, which means that
 * prepare and publish don't show together.
 */
function OwnDocument({ model, editor, busy }: StepProps) {
  if (!editor.prepared) {
    return (
      <PrimaryButton
        title={texts.prepare}
        onPress={() => void model.prepareEditor()}
        busy={busy}
        disabled={!canPrepare(editor)}
      />
    );
  }
  return (
    <>
      <AppText variant="hint">{texts.documentHint}</AppText>
      <AppText>{editor.prepared.documentText}</AppText>
      <CheckRow label={texts.agree} checked={editor.agreed} onChange={model.agree} />
    </>
  );
}

const styles = StyleSheet.create({ steps: { gap: 12 }, section: { marginTop: 6 } });
