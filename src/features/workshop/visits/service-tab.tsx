/*
 * Lays out the workshop screen: the visits section, and a sheet for the single ticket named in the
 * route. The focusTicket parameter is the only state behind that sheet.
 */
import { router, useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { RelatedRecordSheet } from '@/features/catalog/orders/related-record-sheet';
import { ClientHeader } from '@/features/rent/header/client-header';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { AppScreen } from '@/ui/screens/screens';
import { relatedTicket } from './related-ticket';
import { WorkshopSection } from './visits-section';

/** Not in the tab bar: notifications about a visit lead here. */
export function ServiceTab() {
  // A missing or empty parameter becomes a null id for the sheet. Closing it clears the parameter,
  // since otherwise the route would go on naming the same ticket.
  const { focusTicket } = useLocalSearchParams<{ focusTicket?: string }>();
  return (
    <AppScreen tabBar header={<ClientHeader />}>
      <RelatedRecordSheet
        kind={relatedTicket}
        id={focusTicket || null}
        onClose={() => router.setParams({ focusTicket: undefined })}
      />
      <View style={styles.content}>
        <AppText variant="title">{ru.workshop.title}</AppText>
        <WorkshopSection />
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 16, gap: 18 } });
