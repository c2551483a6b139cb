/*
 * Runs one ticket action, shows its outcome as a toast and hands the same result back for the
 * caller to branch on.
 */
import { showToast } from '@/ui/sheets/toast-store';
import { actionDoneText } from './ticket-actions';
import { runTicketAction, type TicketAction } from './tickets-calls';

export async function runWithToast(ticketId: string, action: TicketAction) {
  const result = await runTicketAction(ticketId, action);
  if (result.ok) showToast(actionDoneText(action));
  else showToast(result.message, 'error');
  return result;
}
