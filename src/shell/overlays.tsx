import type { ComponentType } from 'react';
import { ConsentUpdateSheet } from '@/features/account/consents/consent-update-sheet';
import { RelocationNews } from '@/features/content/relocation/relocation-news';
import { BackToPanel } from '@/features/staff/panel/back-to-panel';
import { OfflineBanner } from '@/ui/screens/offline-banner';

// What lies over the screens. The later one covers the earlier.

/** Over every signed-in screen: the push prompt, the chat alert, the relocation news. */
export const appOverlays: readonly ComponentType[] = [RelocationNews];

/** Over the rider's tabs: the way back to the panel, the offline notice, the consents, SOS. */
export const riderOverlays: readonly ComponentType[] = [
  BackToPanel,
  RiderOfflineBanner,
  ConsentUpdateSheet,
];

function RiderOfflineBanner() {
  return <OfflineBanner withTime />;
}
