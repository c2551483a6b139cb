/*
 * Draws a ticket's buttons in two sets, a shorter one from techTicketActions and a full one from
 * ticketActionsAt. Those functions judge by the ticket, the permissions and the time, and what
 * they do not offer is not drawn. A press goes one of three ways: run sends an action at once,
 * open raises a sheet that asks for more, and onMove passes the rescheduling to the caller.
 */
import type { StaffTicket } from '@tavo/contract/schemas/tickets';
import type { Can } from '@/features/staff/panel/panel-store';
import { ru } from '@/i18n';
import { DangerButton, GhostButton, PrimaryButton } from '@/ui/controls/buttons';
import { takeAction, techTicketActions, ticketActionsAt } from '../ticket-actions';
import type { TicketAction } from '../tickets-calls';
import type { SheetKind } from '../use-ticket-steps';

interface ButtonsProps {
  ticket: StaffTicket;
  now: number;
  can: Can;
  disabled: boolean;
  /** A step that needs no sheet is under way. */
  spinning: boolean;
  run: (action: TicketAction) => void;
  open: (sheet: SheetKind) => void;
  /**
   * Left out where the booking cannot be moved from; the reschedule button is then hidden even if
   * it is offered.
   */
  onMove?: () => void;
}

const texts = ru.tickets;

/**
 * Common props of the buttons that raise a sheet. They carry no busy flag, because the press
 * itself sends nothing.
 */
const opening = ({ disabled, open }: ButtonsProps, sheet: SheetKind) => ({
  disabled,
  onPress: () => open(sheet),
});

/**
 * Taking the ticket is the only step here that is sent without a sheet, so it alone shows the
 * spinner. Its action depends on the ticket and the permissions, and takeAction works it out at
 * the press.
 */
export function TechButtons(props: ButtonsProps) {
  const { ticket, now, can, disabled, spinning, run, onMove } = props;
  const offered = techTicketActions(ticket, can, now);
  return (
    <>
      {offered.take && (
        <PrimaryButton
          title={ru.workshop5.take}
          disabled={disabled}
          busy={spinning}
          onPress={() => run(takeAction(ticket, can))}
        />
      )}
      {offered.done && <PrimaryButton title={texts.finish} {...opening(props, 'done')} />}
      {offered.noShow && <GhostButton title={texts.noShow} {...opening(props, 'noShow')} />}
      {offered.reschedule && onMove && (
        <GhostButton title={texts.reschedule} disabled={disabled} onPress={onMove} />
      )}
      {offered.decline && (
        <DangerButton title={ru.workshop5.decline} {...opening(props, 'decline')} />
      )}
    </>
  );
}

export function FullButtons(props: ButtonsProps) {
  const { ticket, now, can, disabled, spinning, run, onMove } = props;
  const offered = ticketActionsAt(ticket, can, now);
  // Only null means that there is no reply yet; any string, even an empty one, gives the title for
  // a further reply.
  const replyTitle = ticket.reply === null ? texts.reply : texts.replyMore;
  return (
    <>
      {offered.accept && (
        <PrimaryButton
          title={texts.accept}
          disabled={disabled}
          busy={spinning}
          onPress={() => run({ type: 'accept' })}
        />
      )}
      {offered.reply && <GhostButton title={replyTitle} {...opening(props, 'reply')} />}
      {offered.confirm && <PrimaryButton title={texts.confirm} {...opening(props, 'confirm')} />}
      {offered.done && <PrimaryButton title={texts.finish} {...opening(props, 'done')} />}
      {offered.noShow && <GhostButton title={texts.noShow} {...opening(props, 'noShow')} />}
      {offered.reject && <DangerButton title={texts.reject} {...opening(props, 'reject')} />}
      {offered.reschedule && onMove && (
        <GhostButton title={texts.reschedule} disabled={disabled} onPress={onMove} />
      )}
    </>
  );
}
