/*
 * Draws a ticket's progress as a row of labelled bars, with a note above if the visit was moved,
 * and the status and the workshop's reply below. The wording and the number of lit bars come from
 * the visit views; this component just lays them out and leaves out the parts that are missing.
 */
import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { AccentDot } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { brand } from '@/ui/theme/tokens';
import { replyTime, rescheduleNote, ticketProgress } from '../visit-views';

/** In place of the timeline, for a ticket without events. */
export function LegacyProgress({ ticket }: { ticket: RiderTicket }) {
  const styles = useStyles();
  const moved = rescheduleNote(ticket);
  // reached is a count, not an index: with 2 the bars at 0 and 1 are lit, and with 0 none is. A
  // bar's label is also its React key, so the labels in the texts must differ from one another.
  const { reached, status } = ticketProgress(ticket);
  // Appears under the reply, so without a reply it isn't shown even if it has a value.
  const repliedAt = replyTime(ticket);
  return (
    <View style={styles.progress}>
      {moved !== null && <AppText>{moved}</AppText>}
      <View style={styles.steps}>
        {ru.workshop.steps.map((label, index) => (
          <View key={label} style={styles.step}>
            <View style={[styles.bar, index < reached && styles.litBar]} />
            <AppText variant="hint" style={index < reached && styles.litLabel}>
              {label}
            </AppText>
          </View>
        ))}
      </View>
      <AppText variant="hint">{status}</AppText>
      {ticket.reply ? (
        <View style={styles.reply}>
          <View style={styles.dot}>
            <AccentDot />
          </View>
          <View style={styles.words}>
            <AppText>{ticket.reply}</AppText>
            {repliedAt !== null && <AppText variant="hint">{repliedAt}</AppText>}
          </View>
        </View>
      ) : null}
    </View>
  );
}

/**
 * litBar sets only the colour and must follow bar in the style array to win over the pale one. The
 * top padding of dot lowers it towards the middle of the reply's first line.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    progress: { gap: 12 },
    steps: { flexDirection: 'row', gap: 6 },
    // Each starts from its label's width: an equal third would break the longest at large text.
    step: { flexGrow: 1, flexShrink: 1, gap: 6 },
    bar: { height: 5, borderRadius: 3, backgroundColor: inkAlpha(palette, 0.12) },
    litBar: { backgroundColor: brand.accent },
    litLabel: { color: palette.text },
    reply: { flexDirection: 'row', gap: 10 },
    words: { flex: 1, gap: 6 },
    dot: { paddingTop: 7 },
  }),
);
