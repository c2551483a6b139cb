/*
 * Shows the conditions for pushes as marked rows, built from the device's status and the push
 * check. The status is read on focus, on a return to the app and on a press of the recheck button,
 * while a change in the check redraws the rows without a new reading.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { refreshGoogleChannel } from '@/features/push/registration/push';
import { pushNative } from '@/features/push/registration/push-native';
import { ru } from '@/i18n';
import { useForeground } from '@/platform/app-state/use-foreground';
import { TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { type DeviceStatus, pushChecklist } from '../help-views';
import { usePushCheck } from '../push-check';
import { Verdict } from './verdict';

const MARKS = { ok: '✓', bad: '!', unknown: '?' };

export function Checklist() {
  const check = usePushCheck();
  // `null` until the first reading is in. Later readings leave the old rows standing, so the
  // loading text does not come back.
  const [status, setStatus] = useState<DeviceStatus | null>(null);

  const readStatus = useCallback(() => {
    void Promise.all([pushNative.notificationsGranted(), pushNative.unavailableReason()]).then(
      ([granted, reason]) => {
        // Set once both answers are there, so no row is built from half a status.
        setStatus({ granted, reason });
        refreshGoogleChannel();
      },
    );
  }, []);
  // Who comes back from the phone's settings never left this screen.
  const isInFront = useForeground();
  // The callback changes with `isInFront`, which makes the effect run again although the screen
  // kept its focus.
  useFocusEffect(
    useCallback(() => {
      if (isInFront) readStatus();
    }, [isInFront, readStatus]),
  );

  const rows = status && pushChecklist({ ...status, androidApi: pushNative.androidApi }, check);
  return (
    <Card style={styles.card}>
      {rows === null && <AppText variant="hint">{ru.common.loading}</AppText>}
      {rows?.map(({ key, title, state, hint }) => (
        <View key={key}>
          <Verdict state={state}>{`${MARKS[state]} ${title}`}</Verdict>
          <AppText variant="hint">{hint}</AppText>
        </View>
      ))}
      <TextButton small inline title={ru.push220.recheck} onPress={readStatus} />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
