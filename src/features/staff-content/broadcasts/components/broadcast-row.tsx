/*
 * Draws one broadcast as a card whose head folds open to the text, the delivery line and the
 * buttons that cancel it. The delivery line is fetched when a sent broadcast is opened and then
 * stays in state, while the rest comes from the item. Cancelling this one goes through the confirm
 * sheet, and stopping its series runs straight from its button; both use the same action, so they
 * share one busy flag. Either way ends in a toast and a call to onChanged, on success and on
 * failure alike.
 */
import type { AdminBroadcast } from '@tavo/contract/schemas/broadcasts';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { DangerButton, TextButton } from '@/ui/controls/buttons';
import { Raised } from '@/ui/display/cards';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { broadcastFailureText } from '../broadcast-failure';
import { broadcastRowMeta, broadcastStatsLine, seriesLine } from '../broadcast-views';
import { cancelBroadcast, cancelBroadcastSeries, fetchBroadcastStats } from '../broadcasts-calls';

interface BroadcastRowProps {
  item: AdminBroadcast;
  /**
   * The result is dropped, so the row doesn't wait for the list to reload.
   */
  onChanged: () => unknown;
}

const texts = ru.staffSettings2;

export function BroadcastRow({ item, onChanged }: BroadcastRowProps) {
  const { id, title, state, seriesId } = item;
  const { accentInk } = useTheme();
  const [isExpanded, setIsExpanded] = useState(false);
  const [statsLine, setStatsLine] = useState<string | null>(null);
  // Also guards onConfirm: a press on a sheet that is already closing starts no second cancel.
  const [isAsking, setIsAsking] = useState(false);
  // Kept apart from the cancelling action because its error stays in the open body as a line,
  // while a failed cancel is told by a toast.
  const stats = useAction(broadcastFailureText);
  const change = useAction();

  function toggle() {
    setIsExpanded(!isExpanded);
    // isExpanded is still the value from before this press, so true means that the row is closing.
    // A failed fetch leaves statsLine null, and the next opening tries again; after a success no
    // further request is made.
    if (isExpanded || state !== 'sent' || statsLine !== null) return;
    void stats.run(async () => setStatsLine(broadcastStatsLine(await fetchBroadcastStats(id))));
  }

  async function cancel() {
    // The sheet closes on either outcome, but finally passes a rejection on. The two lines below
    // are then skipped and onFailure takes over.
    await cancelBroadcast(id).finally(() => setIsAsking(false));
    showToast(texts.cancelDone);
    onChanged();
  }

  // Takes the id as an argument because seriesId may be empty, and the button that calls this is
  // drawn just when it is set. The toast tells how many were cancelled, as the answer reports it.
  async function stop(series: string) {
    const { cancelled } = await cancelBroadcastSeries(series);
    showToast(ru.broadcasts220.stopSeriesDone(cancelled));
    onChanged();
  }

  /** The list is old, and the row may leave it: so a toast tells. */
  function onFailure(error: unknown) {
    showToast(broadcastFailureText(error), 'error');
    onChanged();
  }

  return (
    <Raised>
      <Pressable
        onPress={toggle}
        accessibilityRole="button"
        accessibilityLabel={title}
        aria-expanded={isExpanded}
        style={styles.head}
      >
        <AppText style={fonts.semibold}>{title}</AppText>
        <AppText variant="hint">
          {[broadcastRowMeta(item), seriesLine(item)].filter(Boolean).join(' · ')}
        </AppText>
      </Pressable>
      {isExpanded && (
        <View style={styles.body}>
          <AppText>{item.text}</AppText>
          {statsLine !== null && <AppText color={accentInk}>{statsLine}</AppText>}
          {state === 'scheduled' && (
            <DangerButton title={texts.cancelYes} onPress={() => setIsAsking(true)} />
          )}
          {seriesId && state !== 'cancelled' ? (
            <TextButton
              small
              inline
              tone="danger"
              title={ru.broadcasts220.stopSeries}
              disabled={change.busy}
              onPress={() => void change.run(() => stop(seriesId), { onFailure })}
            />
          ) : null}
          <ErrorLine text={stats.error} />
        </View>
      )}
      <ConfirmSheet
        danger
        visible={isAsking}
        title={texts.cancelTitle}
        text={texts.cancelText(title)}
        confirmTitle={texts.cancelYes}
        cancelTitle={texts.cancelNo}
        busy={change.busy}
        onConfirm={() => isAsking && void change.run(cancel, { onFailure })}
        onCancel={() => setIsAsking(false)}
      />
    </Raised>
  );
}

const styles = StyleSheet.create({
  head: { gap: 2, paddingVertical: 14, paddingHorizontal: 18 },
  body: { gap: 10, paddingBottom: 16, paddingHorizontal: 18 },
});
