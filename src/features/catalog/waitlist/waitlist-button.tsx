/*
 * Shows either a button to join the waitlist of a bike line or, once the rider waits, a note with
 * a way to cancel. Joining goes through a sheet where the rider must tick a box first. Whether the
 * rider waits is read from the shared waitlist store, so a successful change there switches the
 * view by itself; this component keeps only the state of the sheet.
 */
import { type BikeLine } from '@tavo/domain/bikes';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { OutlineButton, PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { CheckRow } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { stock } from '../stock/stock';
import { useWaiting, waitlist } from './waitlist';
import { isBackInStock, waitlistError } from './waitlist-failure';

interface WaitlistButtonProps {
  /**
   * A line, not a variant: one wait covers the whole line.
   */
  modelId: BikeLine;
  modelName: string;
}

const texts = ru.waitlist;

/** Offers to tell the rider once when a bike of the line can be had again. */
export function WaitlistButton({ modelId, modelName }: WaitlistButtonProps) {
  const isWaiting = useWaiting(modelId);
  const [isOpen, setIsOpen] = useState(false);
  const [isAcknowledged, setIsAcknowledged] = useState(false);
  // Joining and cancelling share this one action, so they share `busy` and `error` too. The error
  // is shown in the sheet while it is open and under the button otherwise.
  const { busy, error, setError, run } = useAction(waitlistError);

  // Consent and error are cleared on opening, not on closing, so each opening starts unticked
  // whichever way the sheet was closed before.
  const open = () => {
    setIsAcknowledged(false);
    setError(null);
    setIsOpen(true);
  };
  const join = () =>
    run(
      async () => {
        await waitlist.subscribe(modelId);
        // Reached only when the subscription succeeded. After a failure the sheet stays open with
        // the error in its footer, unless the bike is back in stock.
        setIsOpen(false);
      },
      {
        onFailure(failure) {
          setError(waitlistError(failure));
          // Not awaited: the refresh runs on after the failure has been dealt with.
          if (isBackInStock(failure)) void showStock();
        },
      },
    );

  /** With the bike in stock, the catalog has this button no more. */
  async function showStock() {
    setIsOpen(false);
    await stock.refresh();
    // After a failed refresh the old stock still stands and this button may stay on screen. The
    // toast would then contradict what the rider sees, so only the error under the button remains.
    if (stock.store.getState().error === null) showToast(texts.backInStock);
  }

  return (
    <View style={styles.column}>
      {isWaiting ? (
        <>
          <Note text={texts.waiting(modelName)} />
          <TextButton
            title={texts.cancel}
            disabled={busy}
            onPress={() => run(() => waitlist.cancel(modelId))}
          />
        </>
      ) : (
        <OutlineButton title={texts.join} onPress={open} />
      )}
      {error !== null && !isOpen && <Note text={error} />}

      <AppSheet
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        locked={busy}
        scroll
        title={texts.sheetTitle(modelName)}
        footer={
          <View style={styles.column}>
            {error !== null && <Note text={error} />}
            <PrimaryButton
              title={texts.join}
              disabled={!isAcknowledged}
              busy={busy}
              onPress={join}
            />
            <TextButton
              title={texts.notNow}
              tone="muted"
              disabled={busy}
              onPress={() => setIsOpen(false)}
            />
          </View>
        }
      >
        <AppText>{texts.sheetText}</AppText>
        <View style={styles.check}>
          <CheckRow
            label={texts.acknowledge}
            checked={isAcknowledged}
            onChange={setIsAcknowledged}
          />
        </View>
      </AppSheet>
    </View>
  );
}

function Note({ text }: { text: string }) {
  return (
    <AppText variant="hint" style={styles.note}>
      {text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  note: { marginHorizontal: 4, marginBottom: 4 },
  check: { marginTop: 10 },
});
