import { router } from 'expo-router';
import { useProfile } from '@/features/account/profile/profile';
import { sosGate } from '@/features/workshop/sos/sos-gate';
import { ru } from '@/i18n';
import { AppHeader } from '@/ui/navigation/header';
import { showToast } from '@/ui/sheets/toast-store';

/** The top row of each of the rider's tabs: SOS, the notifications and the chat with the park. */
export function ClientHeader() {
  const gate = sosGate(useProfile((state) => state.me));
  return (
    <AppHeader
      onSos={() => (gate.open ? router.push('/sos') : showToast(gate.hint))}
      sosLabel={gate.open ? ru.sos.buttonLabel : ru.clientFix5.sosMutedLabel}
      sosMuted={!gate.open}
      onBell={() => undefined}
      bellLabel={ru.notifications.title}
      hasUnread={false}
      onChat={() => router.push('/chat')}
      chatLabel={ru.staffBatchChat.iconLabel}
      chatUnread={false}
    />
  );
}
