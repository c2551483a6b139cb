/*
 * Draws a back button with a title below it, and a hint under that when one is given. It keeps no
 * state and leaves by no route of its own: the caller decides in `onBack` where the button leads.
 */
import { StyleSheet, View } from 'react-native';

import { AppText } from '../display/text';
import { BackButton } from '../navigation/back-button';

export interface PageHeaderProps {
  title: string;
  hint?: string;
  onBack: () => void;
}

/** The head of a full-screen page that lies above the tabs. */
export function PageHeader({ title, hint, onBack }: PageHeaderProps) {
  return (
    <View style={styles.header}>
      <BackButton onPress={onBack} />
      <AppText variant="cardTitle" style={styles.title}>
        {title}
      </AppText>
      {hint !== undefined && <AppText variant="hint">{hint}</AppText>}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingTop: 12 },
  title: { marginTop: 14 },
});
