import { useSegments } from 'expo-router';
import { type ComponentType, type RefObject, useEffect } from 'react';
import type { View } from 'react-native';
import { putOffStop } from '@/core/updates/updates';
import { useLasting } from '@/core/use-lasting';
import { ConsentUpdateSheet } from '@/features/account/consents/consent-update-sheet';
import { useProfile } from '@/features/account/profile/profile';
import { ChatAlertBanner } from '@/features/chat/alert/chat-alert-banner';
import { RelocationNews } from '@/features/content/relocation/relocation-news';
import { PushPrompt } from '@/features/push/registration/push-prompt';
import { usePayments } from '@/features/rent/wallet/payments';
import { BackToPanel } from '@/features/staff/frame/back-to-panel';
import { SosConfirm } from '@/features/workshop/sos/sos-confirm';
import { SosFailureWatch } from '@/features/workshop/sos/sos-failure-watch';
import { useIsCalling, useIsPlacingCall } from '@/features/workshop/sos/use-is-calling';
import { type NoticePlace, OfflineBanner } from '@/ui/screens/offline-banner';
import { UpdateOffer } from './updates/update-offer';

// What lies over the screens. The later one covers the earlier.

/** Whatever opens by itself stands here: nothing may come between a rider and his call for help. */
const unasked: readonly ComponentType[] = [
  awayWhile(useIsCalling, UpdateOffer),
  awayWhile(useIsCalling, Consents),
  awayWhile(useIsCalling, PushPrompt),
  // Staff may have to ask a rider who waits for them where he is.
  awayWhile(useIsPlacingCall, ChatAlertBanner),
  awayWhile(useIsCalling, RelocationNews),
];

/** Over every signed-in screen. */
export const appOverlays: readonly ComponentType[] = [
  OfflineNotice,
  ...unasked,
  StopAfterCall,
  SosFailureWatch,
];

function awayWhile(useIsAway: () => boolean, Overlay: ComponentType): ComponentType {
  return function Unasked() {
    return useIsAway() ? null : <Overlay />;
  };
}

/** Even a version that no longer works with the park may still dial 112. */
function StopAfterCall() {
  const isCalling = useIsCalling();
  useEffect(() => {
    putOffStop(isCalling);
    return () => putOffStop(false);
  }, [isCalling]);
  return null;
}

type RiderOverlay = ComponentType<{ blurTarget: RefObject<View | null> }>;

/** Over the rider's tabs: the way back to the panel, SOS. */
export const riderOverlays: readonly RiderOverlay[] = [BackToPanel, SosConfirm];

function Consents() {
  const segments: string[] = useSegments();
  return <ConsentUpdateSheet onTabs={segments.includes('(tabs)')} />;
}

/** Their title stands beside the back button, where others have room for the notice. */
const WITH_TITLE_IN_ROW = [
  'catalog',
  'quests',
  'chat',
  'support-chat',
  'staff-chat/[id]',
  'staff-team/[room]',
  'staff-support/[id]',
];

function OfflineNotice() {
  const [, ...route] = useSegments() as string[];
  const shown = keptFor(route);
  const failures = {
    profile: useLasting(useProfile(({ error }) => error)),
    payments: useLasting(usePayments(({ error }) => error)),
  };
  return (
    <OfflineBanner shown={shown} isOld={shown && failures[shown] !== null} place={placeIn(route)} />
  );
}

function placeIn(route: string[]): NoticePlace {
  if (route[0] === '(staff)') return 'role';
  return WITH_TITLE_IN_ROW.includes(route.join('/')) ? 'below' : 'middle';
}

/** Only a rider's tabs and settings show what the device has kept. */
function keptFor([group, tab]: string[]) {
  if (tab === 'wallet') return 'payments';
  return group === '(tabs)' || group === 'profile-settings' ? 'profile' : undefined;
}
