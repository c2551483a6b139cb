/*
 * Shows the rider's visits as the store has them: one card for the current state, and the closed
 * tickets beneath it. The store's status picks what the card holds: a spinner, an error with a
 * retry, or the open ticket or booking form. Both lists are derived from the same tickets on each
 * render.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useFresh } from '@/ui/navigation/use-fresh';
import { useTheme } from '@/ui/theme/theme';
import { ActiveTicket } from './components/active-ticket';
import { BookingForm } from './components/booking-form';
import { History } from './components/history';
import { activeTicket, isClosed } from './visit-views';
import { useWorkshop, workshop } from './visits';

/**
 * Takes no arguments, so the press event does not reach the store, and void drops the promise that
 * nobody here awaits.
 */
const load = () => void workshop.load();

/** The rider's open visit, or the form to book one; below it the earlier visits. */
export function WorkshopSection() {
  const { accentInk } = useTheme();
  const status = useWorkshop((state) => state.status);
  const tickets = useWorkshop((state) => state.tickets);
  const error = useWorkshop((state) => state.error);
  useFresh(workshop);

  const active = activeTicket(tickets);
  // Filtered apart from the card's status, so the history stays visible whatever the card shows.
  const closed = tickets.filter(isClosed);
  // The error is shown only under the status 'error': a failed reload leaves the status 'ready'
  // and the tickets in place. The key on the open ticket remounts its view when another ticket
  // takes over, so no local state carries over.
  return (
    <View style={styles.stack}>
      <Card style={styles.stack}>
        <AppText variant="eyebrow">{ru.workshop.label}</AppText>
        {(status === 'idle' || status === 'loading') && (
          <ActivityIndicator color={accentInk} aria-label={ru.common.loading} />
        )}
        {status === 'error' && (
          <>
            <AppText variant="cardTitle">{ru.workshop.loadFailed}</AppText>
            <AppText variant="hint">{messageFor(error)}</AppText>
            <GhostButton title={ru.common.retry} onPress={load} />
          </>
        )}
        {status === 'ready' &&
          (active ? (
            <ActiveTicket key={active.id} ticket={active} />
          ) : (
            <BookingForm tickets={tickets} />
          ))}
      </Card>
      {closed.length > 0 && <History tickets={closed} />}
    </View>
  );
}

const styles = StyleSheet.create({ stack: { gap: 12 } });
