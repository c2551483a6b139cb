/*
 * Draws the header row with SOS, the bell and the chat, and wires each button to stores kept
 * elsewhere. The profile goes through sosGate, and the gate together with an open call decides
 * both how the SOS button looks and what a press on it does. The two unread counts are loaded
 * through the focus hooks and come back through subscriptions. Only the notifications sheet is
 * opened from state kept here.
 */
import { useState } from 'react';
import { useRetry } from '@/core/use-retry';
import { useProfile } from '@/features/account/profile/profile';
import { riderUnread, useRiderUnread } from '@/features/chat/park/park-chat';
import { chatIconLabel, hasUnread } from '@/features/chat/park/park-views';
import { bellLabel } from '@/features/push/notifications/notification-views';
import { notifications, useNotifications } from '@/features/push/notifications/notifications';
import { NotificationsSheet } from '@/features/push/notifications/notifications-sheet';
import { useSos } from '@/features/workshop/sos/sos';
import { openSosConfirm } from '@/features/workshop/sos/sos-confirm-store';
import { sosGate } from '@/features/workshop/sos/sos-gate';
import { isCallOpen } from '@/features/workshop/sos/sos-store';
import { ru } from '@/i18n';
import { AppHeader } from '@/ui/navigation/header';
import { openScreen } from '@/ui/navigation/open-screen';
import { useOnFocus } from '@/ui/navigation/use-on-focus';
import { showToast } from '@/ui/sheets/toast-store';

/** The top row of each of the rider's tabs: SOS, the notifications and the chat with the park. */
export function ClientHeader() {
  const me = useProfile((state) => state.me);
  const isKept = useProfile((state) => state.isKept);
  const gate = sosGate(me, isKept);
  const unread = useNotifications((state) => state.unread);
  const chatUnread = useRiderUnread();
  // Each mounted header has a flag of its own, so opening the feed in one doesn't open the sheet
  // of another.
  const [isFeedOpen, setIsFeedOpen] = useState(false);
  const hasOpenCall = useSos(isCallOpen);
  // Muted only when both are false, which is exactly when pressSos has nothing but a hint to show.
  // Keep the two in step.
  const isLive = gate.open || hasOpenCall;

  // An open gate wins over an open call: with both true a press asks for confirmation and doesn't
  // go to the SOS screen. The hint is read only once the gate has turned out closed.
  function pressSos() {
    if (gate.open) openSosConfirm();
    // His rent has ended since he called.
    else if (hasOpenCall) openScreen('/sos');
    else showToast(gate.hint);
  }

  useOnFocus(notifications.load);
  // Later failures may be those of a read, and their words must stand.
  useRetry(
    useNotifications(({ status, error }) => (status === 'error' ? error : null)),
    notifications.retry,
  );
  useOnFocus(riderUnread.load);
  return (
    <>
      <AppHeader
        onSos={pressSos}
        sosLabel={isLive ? ru.sos.buttonLabel : ru.clientFix5.sosMutedLabel}
        sosMuted={!isLive}
        onBell={() => setIsFeedOpen(true)}
        bellLabel={bellLabel(unread)}
        hasUnread={unread > 0}
        onChat={() => openScreen('/chat')}
        chatLabel={chatIconLabel(chatUnread)}
        chatUnread={hasUnread(chatUnread)}
      />
      <NotificationsSheet visible={isFeedOpen} onClose={() => setIsFeedOpen(false)} />
    </>
  );
}
