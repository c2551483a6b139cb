/*
 * Renders the lower part of a rider's card: bookings, tickets and the staff's audit trail, each in
 * a titled section. It holds no state and formats its lines with the shared card helpers.
 */
import type { AdminRiderCard } from '@tavo/contract/schemas/staff-riders';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { riderOrderLine } from '../../orders/order-line';
import { auditLine, timedLine } from '../card-views';
import { CardSection, HintLines } from './card-section';
import { RecordLink, TicketLinks } from './links';

/** The rider's bookings and tickets, and what staff have done about him. */
export function CardHistory({ card: { orders, tickets, audit } }: { card: AdminRiderCard }) {
  // Absent orders hide the whole section, while an empty array keeps the title and says that there
  // are none. Tickets and audit lines have no such text, so their sections disappear when empty.
  return (
    <>
      {orders && (
        <CardSection title={ru.clientCard.bookingsTitle}>
          {orders.length === 0 && <AppText variant="hint">{ru.clientCard.noBookings}</AppText>}
          {orders.map((order) => (
            <RecordLink
              key={order.id}
              line={timedLine(order.createdAt, riderOrderLine(order))}
              href={{ pathname: '/staff-order/[id]', params: { id: order.id } }}
            />
          ))}
        </CardSection>
      )}
      {tickets.length > 0 && (
        <CardSection title={ru.clientCard.ticketsTitle}>
          <TicketLinks tickets={tickets} />
        </CardSection>
      )}
      {audit && audit.length > 0 && (
        <CardSection title={ru.staff.auditTitle}>
          <HintLines lines={audit.map(auditLine)} />
        </CardSection>
      )}
    </>
  );
}
