import { StyleSheet, View } from 'react-native';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { notifications, useNotifications } from '../notifications';

export function FeedFailure() {
  const { danger } = useTheme();
  const error = useNotifications((state) => state.error);
  if (error === null) return null;
  return (
    <View style={styles.failure}>
      <AppText color={danger}>{messageFor(error)}</AppText>
      <TextButton inline title={ru.common.retry} onPress={() => void notifications.refresh()} />
    </View>
  );
}

const styles = StyleSheet.create({ failure: { marginTop: 12 } });
