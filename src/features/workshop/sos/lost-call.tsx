import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { backButton } from '@/platform/back-button/back-button';
import { SosFailed, SosSent } from './components/sos-outcome';
import { lastCall, useLastCall } from './last-call';

/** Over everything, for a rider whose sign-in ended, or has not come back yet, during a call. */
export function LostCall() {
  useEffect(() => backButton.subscribe(close), []);
  const hasArrived = useLastCall(({ call }) => call?.hasArrived);
  const [Page, title] = hasArrived ? [SosSent, ru.sos.sentTitle] : [SosFailed, ru.sos.failedTitle];
  return (
    <View role="dialog" aria-modal aria-label={title} style={StyleSheet.absoluteFill}>
      <Page onClose={close} />
    </View>
  );
}

function close() {
  lastCall.change({ isRead: true });
  return true;
}
