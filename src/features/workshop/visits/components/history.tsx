/*
 * Lists the tickets it is given, one line for each, and opens the stages of a pressed one in a
 * sheet. One sheet serves the whole list: a press stores the ticket's id and opens it, and closing
 * clears the flag but not the id.
 */
import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { ChevronIcon } from '@/ui/controls/chevron-icon';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { useTheme } from '@/ui/theme/theme';
import { historyLine } from '../timeline-rows';
import { TicketStages } from './ticket-stages';

const texts = ru.ticketTimeline;

export function History({ tickets }: { tickets: readonly RiderTicket[] }) {
  // The ticket stays chosen while its sheet slides out.
  const [chosen, setChosen] = useState({ id: '', isOpen: false });
  // Found anew by id on each render, so an open sheet shows the ticket's latest data. The initial
  // '' is meant to match no ticket. If the chosen ticket leaves the list, shown is undefined and
  // the sheet hides although isOpen is still true.
  const shown = tickets.find(({ id }) => id === chosen.id);
  const close = () => setChosen({ ...chosen, isOpen: false });
  return (
    <Card>
      <AppText variant="eyebrow" style={styles.label}>
        {ru.workshop.historyLabel}
      </AppText>
      {tickets.map((ticket) => (
        <HistoryRow
          key={ticket.id}
          ticket={ticket}
          onOpen={() => setChosen({ id: ticket.id, isOpen: true })}
        />
      ))}
      <AppSheet
        visible={chosen.isOpen && shown !== undefined}
        title={texts.sheetTitle}
        onClose={close}
        scroll
        footer={<SheetButton title={texts.close} onPress={close} />}
      >
        {shown && <TicketStages ticket={shown} />}
      </AppSheet>
    </Card>
  );
}

function HistoryRow({ ticket, onOpen }: { ticket: RiderTicket; onOpen: () => void }) {
  const { textMuted } = useTheme();
  // Used twice, on the screen and in the label for screen readers, which adds the hint that the
  // row opens.
  const line = historyLine(ticket);
  const text = <AppText style={styles.line}>{line}</AppText>;
  // Without events there are no stages to show, so the row is plain text with no chevron. An empty
  // array of events is truthy and still gives a row that can be pressed.
  if (!ticket.events) return <View style={styles.row}>{text}</View>;
  return (
    <PressableScale
      onPress={onOpen}
      scaleTo={0.99}
      accessibilityLabel={`${line}. ${texts.historyHint}`}
      style={styles.row}
    >
      {text}
      <ChevronIcon to="right" color={textMuted} />
    </PressableScale>
  );
}

/**
 * Both kinds of row share one style, so their lines stay aligned. The text takes the free width
 * and pushes the chevron to the edge.
 */
const styles = StyleSheet.create({
  label: { marginBottom: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingVertical: 6 },
  line: { flex: 1, fontSize: 14, lineHeight: 19 },
});
