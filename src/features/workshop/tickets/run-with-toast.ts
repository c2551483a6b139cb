import { runTicketAction, type TicketAction } from './tickets-calls';
import { showToast } from '@/ui/sheets/toast-store';
import { actionDoneText } from './ticket-actions';

export async function runWithToast(ticketId: string, action: TicketAction) {
  const result = await runTicketAction(ticketId, action);
  if (result.ok) showToast(actionDoneText(action));
  else showToast(result.message, 'error');
  return result;
}
