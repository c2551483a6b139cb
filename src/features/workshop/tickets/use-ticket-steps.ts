import type { StaffTicket } from '@tavo/contract/schemas/tickets';
import { useState } from 'react';
import { useActions } from '@/core/use-actions';
import type { TicketAction } from './tickets-calls';

export type SheetKind = 'reply' | 'confirm' | 'start' | 'reject' | 'decline' | 'done' | 'noShow';

interface TicketSheet {
  kind: SheetKind;
  /** As it was when the sheet opened. */
  ticket: StaffTicket;
}

export type TicketSteps = ReturnType<typeof useTicketSteps>;

/** The steps of a screen's tickets. `send` answers whether the step went through. */
export function useTicketSteps(send: (ticketId: string, action: TicketAction) => Promise<boolean>) {
  const { isBusy, run } = useActions();
  const [sheet, setSheet] = useState<TicketSheet | null>(null);

  async function take(id: string, action: TicketAction) {
    if (!(await run(id, () => send(id, action)))) return;
    // Another ticket's sheet may have opened meanwhile.
    setSheet((open) => (open?.ticket.id === id ? null : open));
  }

  return {
    sheet,
    isBusy,
    take: (id: string, action: TicketAction) => void take(id, action),
    open: (kind: SheetKind, ticket: StaffTicket) => setSheet({ kind, ticket }),
    close: () => setSheet(null),
  };
}
