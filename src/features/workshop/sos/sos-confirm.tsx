import { router, useFocusEffect } from 'expo-router';
import { type RefObject, useCallback, useEffect } from 'react';
import type { View } from 'react-native';
import { backButton } from '@/platform/back-button/back-button';
import { SosConfirmWindow } from './components/sos-confirm-window';
import { closeSosConfirm, useSosConfirm } from './sos-confirm-store';

/** "Вы уверены?" over the rider's tabs. */
export function SosConfirm({ blurTarget }: { blurTarget: RefObject<View | null> }) {
  const visible = useSosConfirm((state) => state.visible);
  useEffect(() => closeSosConfirm, []);
  // Back belongs to a screen that a push has opened over the tabs.
  useFocusEffect(useCallback(() => (visible ? backButton.subscribe(close) : undefined), [visible]));

  if (!visible) return null;
  return <SosConfirmWindow blurTarget={blurTarget} onCancel={close} onConfirmed={followCall} />;
}

function close() {
  closeSosConfirm();
  return true;
}

function followCall() {
  closeSosConfirm();
  // Not `push`: a double press would open the screen twice.
  router.navigate('/sos');
}
