/*
 * Draws the management panel from the raw store state, which gives the busy mark and the editor,
 * and from the view that managementView derives from it. Presses go to the model, and its new
 * state comes back through useClubCard. The state kept here is whether the question about hiding
 * is open. Editing and reissuing share one sheet, which opens once the state holds an editor.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { openDocumentOrTell } from '@/features/account/consents/open-document';
import { ru } from '@/i18n';
import { PanelButton, TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { useClubCard } from '../club-card';
import { managementView } from '../club-card-views';
import { ClubEditorSheet } from './club-editor-sheet';
import { ClubPreview } from './club-preview';

const texts = ru.clubCard;

/** Shows, fills, reissues and hides the card on the park's site. */
export function ClubCardManagement() {
  const { model, state } = useClubCard();
  const view = managementView(state);
  const { link, blocked, hideable } = view;
  // Compared with undefined because false is a badge too, a hidden one. With a badge, hiding
  // switches its visibility; without one it revokes the publication.
  const hasBadge = view.badge !== undefined;

  // The sheet below also needs hideable. A reload leaves no settled card, hideable turns false,
  // and the sheet closes in that same render, before the effect clears this flag.
  const [asksToHide, setAsksToHide] = useState(false);
  // The question was about the card as it stood: it doesn't come back after a reload.
  useEffect(() => setAsksToHide(false), [hideable]);

  async function show() {
    if (await model.setVisibility(true)) showToast(texts.shown);
  }

  // The question is withdrawn whether or not the card was hidden, but the toast needs a true
  // result.
  async function hide() {
    const isHidden = await (hasBadge ? model.setVisibility(false) : model.revoke());
    setAsksToHide(false);
    if (isHidden) showToast(texts.hidden);
  }

  // The buttons aren't exclusive: a published card with a link and no badge field gets edit, open,
  // reissue and hide together. With badgeVisible false, the button that shows the card appears and
  // the one that hides it goes.
  return (
    <Card style={styles.card}>
      <AppText variant="cardTitle">{texts.title}</AppText>
      {view.hint !== null && <AppText variant="hint">{view.hint}</AppText>}
      {view.publicData && <ClubPreview data={view.publicData} url={link} />}
      <ErrorLine text={view.errorText} />
      {view.canRetry && (
        <PanelButton title={ru.common.retry} onPress={() => void model.load()} disabled={blocked} />
      )}
      {view.badge === false && (
        <PanelButton title={texts.show} onPress={() => void show()} busy={state.busy} />
      )}
      {view.configurable && (
        <PanelButton
          title={view.published ? texts.edit : texts.configure}
          onPress={() => void model.openEditor()}
          disabled={blocked}
        />
      )}
      {link !== null && (
        <TextButton
          title={texts.open}
          onPress={() => void openDocumentOrTell(link)}
          disabled={blocked}
          style={styles.link}
        />
      )}
      {link !== null && view.published && (
        <TextButton
          title={texts.rotate}
          onPress={() => void model.openEditor(true)}
          disabled={blocked}
          style={styles.link}
        />
      )}
      {hideable && (
        <TextButton
          title={texts.hide}
          tone="danger"
          onPress={() => setAsksToHide(true)}
          disabled={blocked}
          style={styles.link}
        />
      )}

      <ClubEditorSheet model={model} state={state} />
      <ConfirmSheet
        visible={asksToHide && hideable}
        danger
        title={texts.hideTitle}
        text={hasBadge ? texts.badgeHideText : texts.hideText}
        confirmTitle={texts.hideConfirm}
        busy={state.busy}
        onConfirm={() => void hide()}
        onCancel={() => setAsksToHide(false)}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  // A text button has room of its own around its title.
  link: { marginVertical: -6 },
});
