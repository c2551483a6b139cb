/*
 * Offers the account action that fits the rider's current state, next to a button for writing to
 * him. What the action is, which permission it needs and whether it asks first all come from
 * cardAction. The busy state and the open panel come from the shared card controls, so this block
 * and the rest of the card cannot start changes at the same time.
 */
import type { AdminRider } from '@tavo/contract/schemas/staff-riders';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PrimaryButton, SheetButton } from '@/ui/controls/buttons';
import { ConfirmButtons } from '@/ui/controls/confirm-buttons';
import { AppText } from '@/ui/display/text';
import { useCan } from '../../panel/panel';
import { cardAction } from '../card-views';
import { runRiderAction } from '../clients-calls';
import type { CardControls } from './card-controls';

interface AccountActionProps {
  rider: AdminRider;
  controls: CardControls;
  onWrite: () => void;
}

/** Confirms the account or takes that back, beside the way to the rider's chat. */
export function AccountAction({ rider, controls, onWrite }: AccountActionProps) {
  // A null confirm means the action runs at the first press. Otherwise the press opens the confirm
  // panel, which shows that text as its question.
  const { action, permission, label, ok, confirm, hint } = cardAction(rider);
  const mayAct = useCan(permission);
  const mayWrite = useCan('chatWithRiders');
  // Each button has its own permission, and without either the block takes no space.
  if (!mayAct && !mayWrite) return null;

  // The panel closes before the request, so the question is gone while it runs. The outcome is not
  // examined: the card reloads after a failed action too, and so shows what the server holds.
  async function run() {
    controls.closePanel();
    await controls.perform(() => runRiderAction(rider.id, action, ok), action);
    await controls.reload();
  }

  // Both buttons share these props. The write button overrides the title but is still disabled
  // while a change runs.
  const button = { title: label, disabled: controls.busy, style: styles.button };
  return (
    <View style={styles.block}>
      <View style={styles.buttons}>
        {mayAct &&
          (confirm === null ? (
            <PrimaryButton
              {...button}
              busy={controls.running === action}
              onPress={() => void run()}
            />
          ) : (
            <SheetButton {...button} onPress={() => controls.toggle('confirm')} />
          ))}
        {mayWrite && (
          <SheetButton {...button} title={ru.staffBatchRiders.write} onPress={onWrite} />
        )}
      </View>
      {mayAct && hint !== null && <AppText variant="hint">{hint}</AppText>}
      {controls.panel === 'confirm' && confirm !== null && (
        <View>
          <AppText>{confirm}</AppText>
          <ConfirmButtons
            confirmTitle={label}
            disabled={controls.busy}
            onConfirm={() => void run()}
            onCancel={controls.closePanel}
            style={styles.answers}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 12, gap: 10 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  button: { flexGrow: 1, height: 54 },
  answers: { marginTop: 12 },
});
