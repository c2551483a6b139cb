import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { formatRussianMobile, telLink } from '@tavo/domain/phones';
import { type Href, router } from 'expo-router';
import { quietly } from '@/core/quietly';
import { riderTicketLine } from '@/features/workshop/tickets/ticket-lines';
import { openLink } from '@/platform/links/links';
import { TextButton } from '@/ui/controls/buttons';
import { goBackOr } from '@/ui/navigation/go-back';
import { timedLine } from '../card-views';

export const openChat = (id: string) =>
  router.push({ pathname: '/staff-chat/[id]', params: { id } });

export function leaveCard() {
  goBackOr('/clients');
}

export function PhoneButton({ phone }: { phone: string }) {
  const call = () => void quietly(() => openLink(telLink(phone)));
  return <TextButton inline title={formatRussianMobile(phone)} onPress={call} />;
}

export function RecordLink({ line, href }: { line: string; href: Href }) {
  return <TextButton inline small tone="muted" title={line} onPress={() => router.push(href)} />;
}

export function TicketLinks({ tickets }: { tickets: readonly RiderTicket[] }) {
  return tickets.map((ticket) => (
    <RecordLink
      key={ticket.id}
      line={timedLine(ticket.createdAt, riderTicketLine(ticket))}
      href={{ pathname: '/staff-ticket/[id]', params: { id: ticket.id } }}
    />
  ));
}
