/*
 * Holds the navigation that the cards of clients share: into a chat, into a record such as a
 * ticket, and back out of the card. TicketLinks turns each ticket into a RecordLink with its time
 * and line.
 */
import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { type Href } from 'expo-router';
import { StyleSheet } from 'react-native';
import { riderTicketLine } from '@/features/workshop/tickets/ticket-lines';
import { TextButton } from '@/ui/controls/buttons';
import { goBackOr } from '@/ui/navigation/go-back';
import { openScreen } from '@/ui/navigation/open-screen';
import { timedLine } from '../card-views';

export const openChat = (id: string) =>
  openScreen({ pathname: '/staff-chat/[id]', params: { id } });

export function leaveCard() {
  // The list's path is handed over as the place to go when there is no screen to go back to.
  goBackOr('/clients');
}

export function RecordLink({ line, href }: { line: string; href: Href }) {
  return (
    <TextButton
      inline
      small
      tone="muted"
      title={line}
      onPress={() => openScreen(href)}
      style={styles.link}
    />
  );
}

export function TicketLinks({ tickets }: { tickets: readonly RiderTicket[] }) {
  // The links come as a bare array with no wrapper, and no tickets draw nothing, so an empty hint
  // is up to the caller.
  return tickets.map((ticket) => (
    <RecordLink
      key={ticket.id}
      line={timedLine(ticket.createdAt, riderTicketLine(ticket))}
      href={{ pathname: '/staff-ticket/[id]', params: { id: ticket.id } }}
    />
  ));
}

// Links of several lines would run into each other.
const styles = StyleSheet.create({ link: { paddingVertical: 6 } });
