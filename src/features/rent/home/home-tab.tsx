import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { orders } from '@/features/catalog/orders/orders';
import { PickBikeButton } from '@/features/catalog/orders/pick-bike-button';
import { content } from '@/features/content/publications/content';
import { HomeStories } from '@/features/content/stories/home-stories';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { useDoubleBackExit } from '@/ui/navigation/use-double-back-exit';
import { AppScreen } from '@/ui/screens/screens';
import { ClientHeader } from '../header/client-header';

export function HomeTab() {
  useDoubleBackExit();
  useFocusEffect(
    useCallback(() => {
      void orders.load();
      void content.load();
    }, []),
  );
  const { titleNoBikeTop, titleNoBikeBottom } = ru.home;
  return (
    <AppScreen tabBar header={<ClientHeader />}>
      <HomeStories />
      <View style={styles.content}>
        <AppText variant="title">{`${titleNoBikeTop}\n${titleNoBikeBottom}`}</AppText>
        <PickBikeButton />
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 24, gap: 20 } });
