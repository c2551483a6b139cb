/*
 * Draws nothing: on focus it gives its place in the tab bar to the workshop tab and hands over the
 * link's status and booking.
 */
import { useFocusEffect, useLocalSearchParams, useNavigation } from 'expo-router';
import type { BottomTabNavigationProp } from 'expo-router/js-tabs';
import { CommonActions } from 'expo-router/react-navigation';
import { useCallback } from 'react';
import { ticketsRoute } from '../units/workshop-routes';
import { replaceTab, type TabParams } from './replace-tab';

/** Links to the tickets lead to their place in the workshop. */
export function TicketsRedirect() {
  const navigation = useNavigation<BottomTabNavigationProp<TabParams>>();
  const { status, booking } = useLocalSearchParams<{ status?: string; booking?: string }>();

  useFocusEffect(
    useCallback(() => {
      const { params } = ticketsRoute({ status, booking });
      // The function form computes the reset from the navigator's state at dispatch, not from a
      // copy taken at render.
      navigation.dispatch((state) => CommonActions.reset(replaceTab(state, 'workshop', params)));
    }, [navigation, status, booking]),
  );

  return null;
}
