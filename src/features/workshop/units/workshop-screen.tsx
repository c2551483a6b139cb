import { router, useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useCan, usePanel } from '@/features/staff/panel/panel';
import { StaffScreen } from '@/features/staff/panel/staff-frame';
import { TicketList } from '@/features/workshop/tickets/ticket-list';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';

export function WorkshopScreen() {
  const { status, booking } = useLocalSearchParams<{ status?: string; booking?: string }>();
  const isTechnician = usePanel((state) => state.me?.role === 'technician');
  const setsHours = useCan('editWorkshopHours') && !isTechnician;
  return (
    <StaffScreen title={ru.workshop.title}>
      <View style={styles.content}>
        {setsHours && (
          <PanelButton
            title={ru.hours208.section}
            onPress={() => router.push('/staff-workshop-hours')}
          />
        )}
        <TicketList status={status} booking={booking} />
      </View>
    </StaffScreen>
  );
}

const styles = StyleSheet.create({ content: { gap: 14 } });
