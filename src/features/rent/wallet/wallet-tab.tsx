/*
 * Lays out the wallet screen: a title, then the payment method, the fines and the payment history.
 * It holds no state and passes no props to the three sections, which each read their own data.
 * RiderFineCards may draw nothing, and the history then follows the method card directly.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { AppScreen } from '@/ui/screens/screens';
import { ClientHeader } from '../header/client-header';
import { PayMethodCard } from './components/pay-method-card';
import { PaymentHistory } from './components/payment-history';
import { RiderFineCards } from './components/rider-fine-cards';

export function WalletTab() {
  return (
    <AppScreen tabBar header={<ClientHeader />}>
      <View style={styles.content}>
        <AppText variant="title" style={styles.title}>
          {ru.tabs.wallet}
        </AppText>
        <PayMethodCard />
        <RiderFineCards />
        <PaymentHistory />
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 16, gap: 12 },
  title: { marginBottom: 6 },
});
