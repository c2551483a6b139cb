import { View } from 'react-native';
import { StatusBadge } from '@/ui/display/labels';

export function OnlineBadge({ online, text }: { online: boolean; text: string }) {
  // By itself a badge keeps to the top of its row.
  return (
    <View>
      <StatusBadge tone={online ? 'success' : 'muted'}>{text}</StatusBadge>
    </View>
  );
}
