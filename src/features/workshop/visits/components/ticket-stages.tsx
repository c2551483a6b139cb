/*
 * Shows one ticket in full: its reasons, an optional line, the rider's text, and the timeline that
 * timelineRows builds from its events.
 */
import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';
import { TicketTimeline } from '../ticket-timeline';
import { timelineRows } from '../timeline-rows';

/** A ticket as the sheets show it. */
export function TicketStages({ ticket, line }: { ticket: RiderTicket; line?: string }) {
  // Null for a ticket without events, and then the head stands alone.
  const rows = timelineRows(ticket);
  // The text goes through a ternary because an empty string left by && would become a bare child
  // of the View, and React Native wants strings inside a Text.
  return (
    <View style={styles.stages}>
      <View style={styles.head}>
        <AppText style={styles.reasons}>{ticket.reasons.join(', ')}</AppText>
        {line !== undefined && <AppText variant="hint">{line}</AppText>}
        {ticket.text ? <AppText>{ticket.text}</AppText> : null}
      </View>
      {rows && <TicketTimeline rows={rows} />}
    </View>
  );
}

const styles = StyleSheet.create({
  stages: { gap: 16 },
  head: { gap: 4 },
  reasons: { ...fonts.semibold, fontSize: 17, lineHeight: 22 },
});
