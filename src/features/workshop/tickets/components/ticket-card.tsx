/*
 * Draws one ticket as a card: its reasons and badge, the rider, the facts, and the buttons for
 * what may be done now. The viewer's role selects the set of buttons together with the function
 * that says what is offered. Every press ends in the steps object that the screen passes in,
 * except moving the booking, which goes to onMove, and the links to other screens. The card itself
 * keeps no state about the ticket.
 */
import type { StaffTicket } from '@tavo/contract/schemas/tickets';
import { StyleSheet, View } from 'react-native';
import { openClientCard } from '@/features/staff/panel/open-client-card';
import { usePanel, usePermissions } from '@/features/staff/panel/panel';
import { PhoneButton } from '@/features/staff/panel/phone-button';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { InfoTable, StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { SteadyCard } from '@/ui/screens/steady-card';
import { themedStyles } from '@/ui/theme/theme';
import {
  isSimpleTicketView,
  showClientCard,
  techTicketActions,
  ticketActionsAt,
} from '../ticket-actions';
import {
  replyLabel,
  ticketAgoLine,
  ticketBadge,
  ticketBikeLink,
  ticketCardRows,
  ticketNoteLines,
} from '../ticket-card-view';
import { reasonsLine, ticketName } from '../ticket-lines';
import type { SheetKind, TicketSteps } from '../use-ticket-steps';
import { FullButtons, TechButtons } from './ticket-buttons';

interface TicketCardProps {
  ticket: StaffTicket;
  now: number;
  steps: TicketSteps;
  /** Where the booking can be moved from. */
  onMove?: () => void;
}

export function TicketCard({ ticket, now, steps, onMove }: TicketCardProps) {
  const styles = useStyles();
  // Null when the panel has no current member; both role checks below have to accept that.
  const role = usePanel((state) => state.me)?.role ?? null;
  const can = usePermissions();
  // Asked by the ticket's id, so a step under way on one card does not disable the buttons of
  // another.
  const busy = steps.isBusy(ticket.id);
  const open = (kind: SheetKind) => steps.open(kind, ticket);

  const isSimple = isSimpleTicketView(role);
  const Buttons = isSimple ? TechButtons : FullButtons;
  // Has to follow the same condition as Buttons, which works out its own offer again inside. If
  // the two differed, the start button and SteadyCard would go by another offer than the buttons
  // below.
  const offered = (isSimple ? techTicketActions : ticketActionsAt)(ticket, can, now);
  const badge = ticketBadge(ticket);
  // The offer is a new object on each render, so it is passed as a string, which stays equal while
  // its content does. The two offers differ in shape, hence the test for 'start'; neither set of
  // buttons draws that step, so the card does. The buttons spin only while no sheet is up, because
  // an open sheet shows the progress itself.
  return (
    <SteadyCard name={ticketName(ticket)} offer={JSON.stringify(offered)}>
      <Card style={styles.card}>
        <View>
          <View style={styles.line}>
            <AppText variant="cardTitle" style={styles.title}>
              {reasonsLine(ticket)}
            </AppText>
            <StatusBadge tone={badge.tone}>{badge.text}</StatusBadge>
          </View>
          <RiderLines ticket={ticket} hasCard={showClientCard(role, can)} />
        </View>
        {'start' in offered && offered.start && (
          <PrimaryButton title={ru.tickets.start} disabled={busy} onPress={() => open('start')} />
        )}
        <TicketFacts ticket={ticket} now={now} />
        <Buttons
          ticket={ticket}
          now={now}
          can={can}
          disabled={busy}
          spinning={busy && steps.sheet === null}
          run={(action) => steps.take(ticket.id, action)}
          open={open}
          onMove={onMove}
        />
      </Card>
    </SteadyCard>
  );
}

/**
 * A ticket may come without rider details yet still has riderId. The name and phone then
 * disappear, while the link to the client card depends on hasCard alone.
 */
function RiderLines({ ticket, hasCard }: { ticket: StaffTicket; hasCard: boolean }) {
  const styles = useStyles();
  const { rider, riderId: id } = ticket;
  return (
    <>
      {rider && <AppText style={styles.name}>{rider.name}</AppText>}
      <View style={styles.line}>
        {rider && <PhoneButton phone={rider.phone} />}
        {hasCard && (
          <TextButton tone="muted" title={ru.tickets.card} onPress={() => openClientCard(id)} />
        )}
      </View>
    </>
  );
}

/**
 * An empty or missing ticket text draws no quote, and a ticket without a bike link draws no
 * button. The notes use their own text as the key, so the lines of one ticket have to differ.
 */
function TicketFacts({ ticket, now }: { ticket: StaffTicket; now: number }) {
  const styles = useStyles();
  const bike = ticketBikeLink(ticket);
  return (
    <>
      <AppText variant="hint">{ticketAgoLine(ticket, now)}</AppText>
      {ticket.text ? (
        <View style={styles.quote}>
          <AppText>«{ticket.text}»</AppText>
        </View>
      ) : null}
      {bike && (
        <TextButton inline small title={bike.label} onPress={() => openScreen(bike.route)} />
      )}
      <InfoTable rows={ticketCardRows(ticket)} />
      {ticketNoteLines(ticket).map((line) => (
        <AppText key={line} variant="hint">
          {line}
        </AppText>
      ))}
      <Passage label={replyLabel(ticket)} text={ticket.reply} />
      <Passage label={ru.tickets220.repairReport} text={ticket.repairReport} />
    </>
  );
}

function Passage({ label, text }: { label: string; text?: string | null }) {
  const styles = useStyles();
  // The loose comparison covers undefined as well as null. An empty string passes, and its label
  // is still drawn.
  if (text == null) return null;
  return (
    <View style={styles.passage}>
      <AppText variant="eyebrow">{label}</AppText>
      <AppText>{text}</AppText>
    </View>
  );
}

/**
 * The quote's background appends 14 to accentInk as a hex alpha, which is 20 of 255 or about 8
 * percent. This needs accentInk to be a six-digit hex colour.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    card: { gap: 12 },
    line: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      columnGap: 10,
      rowGap: 6,
    },
    // A long title sends the badge below.
    title: { flexShrink: 1 },
    name: { marginTop: 8 },
    quote: { padding: 14, borderRadius: 18, backgroundColor: `${palette.accentInk}14` },
    passage: { gap: 4 },
  }),
);
