/*
 * Lets permitted staff delete a client, in two steps: a text button first, then a panel that
 * explains the deletion and asks for confirmation. Which of the two is shown depends on the panel
 * held in the shared card controls, so opening another panel of the card closes this one. After a
 * successful deletion the owner is told through onDeleted.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { ConfirmButtons } from '@/ui/controls/confirm-buttons';
import { CheckRow } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { removeRider } from '../clients-calls';
import { useCan } from '../../panel/panel';
import type { CardControls } from './card-controls';

interface ClientDeletionProps {
  riderId: string;
  controls: CardControls;
  onDeleted: () => void;
}

const texts = ru.staffBatchRiders;

export function ClientDeletion(props: ClientDeletionProps) {
  const { panel, busy, toggle } = props.controls;
  if (!useCan('deleteRider')) return null;
  return panel === 'delete' ? (
    <DeletionPanel {...props} />
  ) : (
    <TextButton
      tone="danger"
      title={texts.deleteRider}
      disabled={busy}
      onPress={() => toggle('delete')}
      style={styles.block}
    />
  );
}

function DeletionPanel({ riderId, controls, onDeleted }: ClientDeletionProps) {
  // Blacklisting is ticked to begin with. The panel unmounts when it closes, so a cleared tick
  // does not survive cancelling and opening it again.
  const [blacklist, setBlacklist] = useState(true);

  // Unlike the other changes on the card, this one is not followed by a reload, as the rider no
  // longer exists once it succeeds. After a failure the panel stays open for another attempt. The
  // name 'delete' is what makes the confirm button show itself busy below.
  async function deleteClient() {
    const isDeleted = await controls.perform(() => removeRider(riderId, blacklist), 'delete');
    // Once this card is closed, closing again would hit whatever has been opened since.
    if (isDeleted && controls.isMounted()) onDeleted();
  }

  return (
    <KeepInView message={texts.deleteTitle}>
      <View style={styles.block}>
        <AppText color={useTheme().danger} style={styles.title}>
          {texts.deleteTitle}
        </AppText>
        <AppText variant="hint">{texts.deleteText}</AppText>
        <CheckRow label={texts.deleteBlacklist} checked={blacklist} onChange={setBlacklist} />
        <ConfirmButtons
          danger
          confirmTitle={texts.deleteYes}
          busy={controls.running === 'delete'}
          disabled={controls.busy}
          cancelDisabled={controls.busy}
          onConfirm={() => void deleteClient()}
          onCancel={controls.closePanel}
          style={styles.answers}
        />
      </View>
    </KeepInView>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 20 },
  title: { ...fonts.semibold, marginBottom: 6 },
  answers: { marginTop: 12 },
});
