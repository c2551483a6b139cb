/*
 * Shows the home screen above the tab bar: a two-line title and PickBikeButton. Whenever the
 * screen gains focus it starts a load of the shared orders store, though it draws nothing from the
 * result itself.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { orders } from '@/features/catalog/shared/orders';
import { PickBikeButton } from '@/features/catalog/shared/pick-bike-button';
import { ru } from '@/i18n';
import { AppScreen } from '@/ui/screens';
import { AppText } from '@/ui/text';
import { useDoubleBackExit } from '@/ui/use-double-back-exit';

export function HomeTab() {
  useDoubleBackExit();
  // The empty dependency list keeps one callback, so the load runs on focus and not after every
  // render; void drops the promise, since a focus effect may return only a cleanup function.
  useFocusEffect(useCallback(() => void orders.load(), []));
  const { titleNoBikeTop, titleNoBikeBottom } = ru.home;
  return (
    <AppScreen tabBar>
      <View style={styles.content}>
        <AppText variant="title">{`${titleNoBikeTop}\n${titleNoBikeBottom}`}</AppText>
        <PickBikeButton />
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 24, gap: 20 } });
