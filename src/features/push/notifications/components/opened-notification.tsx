/*
 * Shows a single notification in full, with a way back to the list. The caller owns both the
 * choice of notification and the return, so nothing is kept here. An error in the shared feed
 * appears at the foot, with its retry.
 */
import type { Notification } from '@tavo/contract/schemas/notifications';
import { StyleSheet, View } from 'react-native';
import { parkNow } from '@/core/park-now';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { feedCard } from '../notification-views';
import { FeedFailure } from './feed-failure';

interface OpenedNotificationProps {
  notification: Notification;
  onBack: () => void;
}

export function OpenedNotification({ notification, onBack }: OpenedNotificationProps) {
  // Uses the same wording function as the list, so title and time agree with the card that was
  // pressed.
  const { title, text, time } = feedCard(notification, new Date(parkNow()));
  return (
    <View style={styles.page}>
      <TextButton inline title={ru.common.back} onPress={onBack} />
      <AppText variant="cardTitle">{title}</AppText>
      {text !== null && <AppText>{text}</AppText>}
      <AppText variant="hint">{time}</AppText>
      <FeedFailure />
    </View>
  );
}

const styles = StyleSheet.create({ page: { gap: 8 } });
