/*
 * Turns an action and the booking's texts into a short Russian message for the rider. The action's
 * type picks the wording, and the booking supplies the slot, the reason and the earlier time, so
 * it should be the booking as it stands after the action. Each message passes through `notice`,
 * which limits the length of both parts.
 */
import { type Booking, type BookingAction, nskSlotLabel } from './booking-machine';
import { asSentence } from './text';

interface Notice {
  title: string;
  text: string;
}

/** What the rider is told about a step; nothing about one of their own. */
export function bookingNotification(
  action: BookingAction,
  booking: Pick<Booking, 'slotLabel' | 'rejectReason' | 'rescheduledFrom'>,
): Notice | null {
  const slot = booking.slotLabel.trim();
  switch (action.type) {
    case 'confirm':
      // With no slot label the `&&` yields an empty string, and the sentence ends without a colon.
      return notice(
        'Запись подтверждена',
        `Техник ждёт вас${slot && `: ${slot}`}. Если планы поменяются, отмените запись в приложении — время освободится для других.`,
      );
    case 'reject': {
      // The stored reason wins, and the action's is used only when the stored one is null. A blank
      // reason drops the whole "Причина" part.
      const reason = (booking.rejectReason ?? action.reason).trim();
      return notice(
        'Запись отклонена',
        `Техник не сможет принять вас ${slot || 'в выбранное время'}.${reason && ` Причина: ${asSentence(reason)}`} Выберите другое время в приложении.`,
      );
    }
    case 'reschedule': {
      const { rescheduledFrom } = booking;
      const from = rescheduledFrom === null ? '' : ` с ${nskSlotLabel(rescheduledFrom)}`;
      return notice(
        'Запись перенесли',
        `Техник перенёс ваш приём${from} на ${slot}. Если так неудобно, нажмите «Не подходит» и выберите другое время.`,
      );
    }
    case 'done':
      return notice(
        'Спасибо, что заехали',
        'Техник закончил с вашим байком. Если что-то снова начнёт барахлить, напишите нам в приложении.',
      );
    case 'noShow':
      return notice(
        'Ждём вас снова',
        `Похоже, не получилось прийти ${slot || 'на приём'}. Запишитесь на удобное время в приложении — техник посмотрит байк.`,
      );
    default:
      // `cancelByRider` is the one action that ends up here.
      return null;
  }
}

function notice(title: string, text: string): Notice {
  return { title: cut(title, 100), text: cut(text, 1000) };
}

function cut(text: string, max: number): string {
  const characters = Array.from(text);
  // The ellipsis counts towards the limit: 101 characters with a limit of 100 become 99 and "…".
  // Cutting the array rather than the string keeps surrogate pairs whole.
  return characters.length <= max ? text : `${characters.slice(0, max - 1).join('')}…`;
}
