/*
 * Shows the client's name and, for staff who may change it, a field to rename him in place. The
 * panel in the shared card controls decides whether the field is open. Saving goes through the
 * same controls, so it blocks other changes meanwhile, and the card is reloaded after a success.
 */
import type { AdminRider } from '@tavo/contract/schemas/staff-riders';
import { FIO_MAX } from '@tavo/domain/full-names';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { ConfirmButtons } from '@/ui/controls/confirm-buttons';
import { AppField } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { showToast } from '@/ui/sheets/toast-store';
import { useCan } from '../../panel/panel';
import { renameRider } from '../clients-calls';
import type { CardControls } from './card-controls';

interface ClientNameProps {
  rider: AdminRider;
  controls: CardControls;
}

const texts = ru.rename228;

export function ClientName({ rider, controls }: ClientNameProps) {
  const mayRename = useCan('editRiderName');
  // While the panel is open the button that opens it is hidden, so closing happens through the
  // answers below the field.
  const isOpen = controls.panel === 'name';
  return (
    <>
      <AppText variant="cardTitle">{rider.name}</AppText>
      {isOpen && <RenamePanel rider={rider} controls={controls} />}
      {mayRename && !isOpen && (
        <TextButton
          inline
          small
          title={texts.open}
          disabled={controls.busy}
          onPress={() => controls.toggle('name')}
        />
      )}
    </>
  );
}

function RenamePanel({ rider, controls }: ClientNameProps) {
  // The draft starts from the present name, so staff correct it and need not type it anew.
  const [draft, setDraft, clear] = useDraft(rider.name);
  const [problem, setProblem] = useState<string>();

  // Uses run and not perform because the message is needed here: a failure is shown under the
  // field and a success in a toast. A missing result clears the problem and leaves the panel open.
  // The draft is the one from the render in which save was pressed.
  async function saveName() {
    const result = await controls.run(() => renameRider(rider.id, draft), { name: 'name' });
    if (!result?.ok) return setProblem(result?.message);
    showToast(result.message);
    // The field stays editable during the request. If the text has changed since, clear reports so
    // and the panel stays open with the newer text.
    if (clear(draft)) controls.closePanel();
    await controls.reload();
  }

  return (
    <>
      <KeepInView message={problem}>
        <AppField
          autoFocus
          accessibilityLabel={texts.open}
          autoCapitalize="words"
          maxLength={FIO_MAX}
          hint={problem ? undefined : texts.hint}
          error={problem}
          value={draft}
          onChangeText={(text) => {
            setDraft(text);
            // The message was about the previous text, so typing removes it and the hint returns.
            setProblem(undefined);
          }}
        />
      </KeepInView>
      <ConfirmButtons
        confirmTitle={texts.save}
        busy={controls.running === 'name'}
        disabled={controls.busy || draft.trim() === ''}
        cancelDisabled={controls.busy}
        onConfirm={() => void saveName()}
        onCancel={controls.closePanel}
        style={styles.answers}
      />
    </>
  );
}

const styles = StyleSheet.create({ answers: { marginTop: 12 } });
