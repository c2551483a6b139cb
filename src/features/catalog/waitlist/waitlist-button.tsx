import { type BikeLine } from '@tavo/domain/bikes';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { OutlineButton, PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { CheckRow } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { useWaiting, waitlist } from './waitlist';
import { waitlistError } from './waitlist-failure';

interface WaitlistButtonProps {
  modelId: BikeLine;
  modelName: string;
}

const texts = ru.waitlist;

/** Offers to tell the rider once when a bike of the line can be had again. */
export function WaitlistButton({ modelId, modelName }: WaitlistButtonProps) {
  const isWaiting = useWaiting(modelId);
  const [isOpen, setIsOpen] = useState(false);
  const [isAcknowledged, setIsAcknowledged] = useState(false);
  const { isBusy, error, clearError, run } = useWaitlistChange();

  const open = () => {
    setIsAcknowledged(false);
    clearError();
    setIsOpen(true);
  };
  const join = () =>
    run(async () => {
      await waitlist.subscribe(modelId);
      setIsOpen(false);
    });

  return (
    <View style={styles.column}>
      {isWaiting ? (
        <>
          <Note text={texts.waiting(modelName)} />
          <TextButton
            title={texts.cancel}
            disabled={isBusy}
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
        locked={isBusy}
        scroll
        title={texts.sheetTitle(modelName)}
        footer={
          <View style={styles.column}>
            {error !== null && <Note text={error} />}
            <PrimaryButton
              title={texts.join}
              disabled={!isAcknowledged}
              busy={isBusy}
              onPress={join}
            />
            <TextButton
              title={texts.notNow}
              tone="muted"
              disabled={isBusy}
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

/** One change at a time; its failure stays until the next one. */
function useWaitlistChange() {
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const isRunning = useRef(false);

  async function run(change: () => Promise<void>) {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    setError(null);
    try {
      await change();
    } catch (failure) {
      setError(waitlistError(failure));
    } finally {
      isRunning.current = false;
      setIsBusy(false);
    }
  }

  return { isBusy, error, clearError: () => setError(null), run };
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  note: { marginHorizontal: 4, marginBottom: 4 },
  check: { marginTop: 10 },
});
