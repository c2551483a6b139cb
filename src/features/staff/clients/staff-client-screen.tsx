/*
 * Shows the client's card for the id in the route and leaves it once the card is closed. Closing
 * only sets a flag; the effect does the leaving when the flag is set and the screen has focus.
 */
import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton } from '@/ui/navigation/back-button';
import { AppScreen } from '@/ui/screens/screens';
import { ClientCardBody } from './client-card';
import { leaveCard } from './components/links';

export function StaffClientScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // Never goes back to false, so a close made without focus is carried out when the focus returns.
  const [isClosed, setIsClosed] = useState(false);
  const close = () => setIsClosed(true);

  // A deletion may end while another screen lies on top, and going back would leave that one.
  const mayLeave = useIsFocused() && isClosed;
  useEffect(() => {
    if (mayLeave) leaveCard();
  }, [mayLeave]);

  return (
    <AppScreen
      header={
        <View style={styles.header}>
          <BackButton onPress={close} />
        </View>
      }
    >
      <ClientCardBody id={id} onClose={close} />
    </AppScreen>
  );
}

const styles = StyleSheet.create({ header: { paddingTop: 12, paddingBottom: 14 } });
