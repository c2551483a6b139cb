import { usePathname } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';

/** Stands in a route whose screen isn't built yet. */
export function Placeholder() {
  return (
    <View style={styles.fill}>
      <Text style={styles.path}>{usePathname()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  path: { fontSize: 16, color: '#8a8a8a' },
});
