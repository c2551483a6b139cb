/**
 * Holds the life of an SOS call: which status may follow which, and what the rider is told on
 * reaching it. The order of this list is the order of the steps, because applySosStatus compares
 * positions in it, so a status inserted in the middle changes the allowed moves. Neither function
 * stores anything; the caller keeps the status.
 */
export const SOS_STATUSES = ['new', 'accepted', 'on_way', 'resolved', 'false_alarm'] as const;
export type SosStatus = (typeof SOS_STATUSES)[number];

export const SOS_CLOSED_STATUSES: readonly SosStatus[] = ['resolved', 'false_alarm'];

export function isSosClosed(status: SosStatus): boolean {
  return SOS_CLOSED_STATUSES.includes(status);
}

/** A call moves one step at a time and may be closed from any of them. */
export function applySosStatus(
  current: SosStatus,
  next: SosStatus,
): { ok: true; next: SosStatus } | { ok: false; reason: 'invalid_transition' } {
  const from = SOS_STATUSES.indexOf(current);
  const to = SOS_STATUSES.indexOf(next);
  // From accepted (1) a call may go to on_way (2) or to a closed status, but not back to new (0)
  // or to itself. A closed call stays closed, even from resolved to false_alarm.
  const isAllowed =
    from >= 0 && to >= 0 && !isSosClosed(current) && (isSosClosed(next) || to === from + 1);
  return isAllowed ? { ok: true, next } : { ok: false, reason: 'invalid_transition' };
}

export function sosStatusNotification(status: SosStatus): { title: string; text: string } | null {
  switch (status) {
    case 'accepted':
      return {
        title: 'Приняли вызов',
        text: 'Техник уже знает о проблеме и скоро свяжется с вами. Держите телефон под рукой.',
      };
    case 'on_way':
      return {
        title: 'Едем к вам',
        text: 'Техник выехал. Если это безопасно, оставайтесь на месте — так он найдёт вас быстрее.',
      };
    case 'resolved':
      return {
        title: 'Вызов закрыт',
        text: 'Техник отметил вызов решённым. Если помощь всё ещё нужна, снова нажмите SOS.',
      };
    case 'false_alarm':
      return {
        title: 'Вызов закрыт',
        text: 'Сотрудник парка закрыл вызов. Если помощь всё ещё нужна, снова нажмите SOS.',
      };
    // A new call has no message.
    default:
      return null;
  }
}
