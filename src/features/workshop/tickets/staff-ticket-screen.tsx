/*
 * Shows the ticket named by the route's id, with its card, the sheets for its steps and a picker
 * for a new time. Steps from the sheets and a picked time both end in `run`, which shows the
 * toast, puts the returned ticket into the load and starts a reload. The picker keeps an open flag
 * and a busy state of its own, apart from those of the other steps.
 */
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { messageFor } from '@/core/messages';
import { useAction } from '@/core/use-action';
import { useLoadOf } from '@/core/use-load';
import { useNow } from '@/core/use-now';
import { SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { LoadFailure } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { AppSheet } from '@/ui/sheets/sheet';
import { ReschedulePicker } from './components/reschedule-picker';
import { TicketCard } from './components/ticket-card';
import { TicketSheets } from './components/ticket-sheets';
import { runWithToast } from './run-with-toast';
import { ticketName } from './ticket-lines';
import { fetchTicket, type TicketAction } from './tickets-calls';
import { useTicketSteps } from './use-ticket-steps';

export function StaffTicketScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const now = useNow(MINUTE_MS);
  const tick = useLiveTick('ticket.updated');
  const load = useLoadOf(id, () => fetchTicket(id), tick);
  const [isPicking, setIsPicking] = useState(false);
  const moving = useAction();

  async function run(ticketId: string, action: TicketAction) {
    const result = await runWithToast(ticketId, action);
    // A successful answer carries the ticket, so the card can change without waiting for the
    // reload.
    if (result.ok) load.updateData(() => result.ticket);
    // A slow answer may be older than the ticket, and a refusal says that the screen is.
    void load.reload();
    // Both callers close their sheet on true only: useTicketSteps its own, `move` the picker.
    // After a refusal the sheet stays open for another try.
    return result.ok;
  }
  const steps = useTicketSteps(run);

  async function move(slotAt: number) {
    const action: TicketAction = { type: 'booking', body: { type: 'reschedule', slotAt } };
    if (await moving.run(() => run(id, action))) setIsPicking(false);
  }

  // Held data comes before the load's status: while there is a ticket, the card stays on screen
  // during a reload or after a failed one, and the loading and error branches serve only a screen
  // with nothing to show.
  const ticket = load.data;
  return (
    <AppScreen header={<SettingsHeader title={ru.staffCards1.ticketTitle} />}>
      <View style={styles.body}>
        {ticket ? (
          <>
            <LoadFailure load={load} />
            <TicketCard ticket={ticket} now={now} steps={steps} onMove={() => setIsPicking(true)} />
            <TicketSheets steps={steps} />
            <AppSheet
              visible={isPicking}
              title={ru.tickets.reschedule}
              subject={ticketName(ticket)}
              onClose={() => setIsPicking(false)}
              locked={moving.busy}
              scroll
            >
              <ReschedulePicker ticket={ticket} busy={moving.busy} onPick={(at) => void move(at)} />
            </AppSheet>
          </>
        ) : load.status === 'loading' ? (
          <AppText variant="hint">{ru.common.loading}</AppText>
        ) : (
          <>
            <ErrorLine text={load.error ? messageFor(load.error) : ru.tickets.notFound} />
            <GhostButton title={ru.common.retry} onPress={() => void load.reload()} />
          </>
        )}
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ body: { marginTop: 16, gap: 14 } });
