import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { backButton } from '@/platform/back-button/back-button';
import { SosFailed } from './components/sos-outcome';
import { sos } from './sos';
import { unanswered } from './unanswered';

/** Over the screens of a visitor: the sign-in has ended before his call for help got through. */
export function LostCall() {
  useEffect(() => backButton.subscribe(close), []);
  return (
    <View role="dialog" aria-modal aria-label={ru.sos.failedTitle} style={StyleSheet.absoluteFill}>
      <SosFailed onClose={close} />
    </View>
  );
}

function close() {
  unanswered.clear();
  sos.reset();
  return true;
}
