/*
 * Lists the tickets under a filter that starts from the route's query and can then be changed by
 * hand. The load is keyed by the filter and is asked for again on live ticks, on return to the
 * screen and after a step. The cards and the sheets share one set of steps, so a card opens a
 * sheet that is drawn once below the list.
 */
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { Segmented } from '@/ui/controls/segmented';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { ListStatus } from '@/ui/screens/list-status';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { TicketCard } from './components/ticket-card';
import { TicketSheets } from './components/ticket-sheets';
import { runWithToast } from './run-with-toast';
import { filterByKey, filterOf, TICKET_SEGMENTS } from './ticket-filters';
import { fetchTickets } from './tickets-calls';
import { useTicketSteps } from './use-ticket-steps';

/** More than a screen's height: the list starts at its top. */
const FAR_BELOW = 5000;

interface TicketListProps {
  /** The query of the workshop's route. */
  status?: string;
  booking?: string;
  /** A link led here: the list comes into view. */
  isWanted: boolean;
}

export function TicketList({ status, booking, isWanted }: TicketListProps) {
  const [filter, setFilter] = useState(filterOf(status, booking));
  const [followed, setFollowed] = useState({ status, booking });
  // useState reads the query only on the first render, so a later link is noticed here by
  // comparison. Recording it in `followed` ends the comparison; without that each render would set
  // state again. A query that becomes empty is recorded too, but leaves the chosen filter alone.
  if (status !== followed.status || booking !== followed.booking) {
    setFollowed({ status, booking });
    if (status || booking) setFilter(filterOf(status, booking));
  }

  const now = useNow(MINUTE_MS);
  const tick = useLiveTick('ticket.created', 'ticket.updated');
  const list = useLoadOf(filter.key, () => fetchTickets(filter.query, null), tick);
  useOnReturn(list.reload);

  const steps = useTicketSteps(async (ticketId, action) => {
    const { ok } = await runWithToast(ticketId, action);
    // A refusal says that the list is old.
    const reloaded = list.reload();
    // After a success the step ends only when the reload does, so its sheet closes over a reloaded
    // list. A refusal is answered at once.
    if (ok) await reloaded;
    return ok;
  });

  const tickets = list.data?.items;
  // Until the first answer there is little to scroll to.
  const [hasLoaded, setHasLoaded] = useState(false);
  // Once set, this stays true, so a later change of filter cannot take the link back while its
  // list loads.
  if (tickets && !hasLoaded) setHasLoaded(true);
  // The text differs from one query to the next, so another link makes a new message; null means
  // that there is nothing to bring into view.
  const link = isWanted && hasLoaded ? `${status} ${booking}` : null;
  return (
    // No view around the cards: the screen keeps only what stands in it directly in place.
    <>
      <KeepInView message={link} roomBelow={FAR_BELOW}>
        <Segmented
          options={TICKET_SEGMENTS}
          value={filter.key}
          onChange={(key) => setFilter(filterByKey(key))}
          style={styles.filter}
        />
      </KeepInView>
      {!TICKET_SEGMENTS.includes(filter) && (
        <PanelButton
          title={`${filter.label} ×`}
          onPress={() => setFilter(filterOf())}
          style={styles.row}
        />
      )}
      <ListStatus load={list} rows={tickets} emptyText={ru.tickets.empty} style={styles.row} />
      <SteadyRows filter={filter.key} style={styles.row}>
        {tickets?.map((ticket) => (
          <TicketCard key={ticket.id} ticket={ticket} now={now} steps={steps} />
        ))}
      </SteadyRows>
      <TicketSheets steps={steps} />
    </>
  );
}

const styles = StyleSheet.create({ filter: { marginTop: 10 }, row: { marginTop: 14 } });
