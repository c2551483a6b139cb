import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { orders } from '@/features/catalog/orders/orders';
import { PickBikeButton } from '@/features/catalog/orders/pick-bike-button';
import { RiderOrdersSection } from '@/features/catalog/orders/rider-orders-section';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { AppScreen } from '@/ui/screens/screens';
import { ClientHeader } from '../header/client-header';

export function RentTab() {
  useFocusEffect(useCallback(() => void orders.load(), []));
  return (
    <AppScreen tabBar header={<ClientHeader />}>
      <View style={styles.content}>
        <AppText variant="title">{ru.rent.tabTitle}</AppText>
        <RiderOrdersSection />
        <PickBikeButton />
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 24, gap: 24 } });
