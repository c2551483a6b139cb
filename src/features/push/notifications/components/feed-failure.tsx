/*
 * Shows the shared feed's current error with a retry button, and nothing while there is none.
 * Retrying refreshes the feed, whatever action had failed.
 */
import { View } from 'react-native';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { notifications, useNotifications } from '../notifications';

export function FeedFailure() {
  const error = useNotifications((state) => state.error);
  if (error === null) return null;
  return (
    <View>
      <ErrorLine text={messageFor(error)} />
      <TextButton inline title={ru.common.retry} onPress={() => void notifications.refresh()} />
    </View>
  );
}
