/*
 * Offers a button for each extra staff section the current user may open, filtering a fixed table
 * by permission.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { openScreen } from '@/ui/navigation/open-screen';
import { usePermissions } from '../../panel/panel';

const texts = ru.staffMore;

/**
 * Each entry is title, path, permission. The path doubles as the React key and so must be unique,
 * while a permission may repeat: publishContent alone brings up three buttons.
 */
const MORE_SECTIONS = [
  [ru.staffPushSettings.title, '/staff-push-settings', 'viewFinance'],
  [texts.sectionPrices, '/staff-prices', 'editPrices'],
  [texts.sectionContent, '/staff-content', 'publishContent'],
  [texts.sectionLook, '/staff-look', 'publishContent'],
  [texts.sectionSocials, '/staff-socials', 'publishContent'],
  [texts.sectionBroadcast, '/staff-broadcasts', 'sendBroadcast'],
  [texts.sectionTemplates, '/staff-templates', 'editTemplates'],
  [ru.staffBatchRiders.blacklistSection, '/staff-blacklist', 'manageBlacklist'],
] as const;

export function SectionButtons() {
  const can = usePermissions();
  const granted = MORE_SECTIONS.filter(([, , permission]) => can(permission));
  // An empty grid would still count as a child in a parent that spaces its children with gap, so
  // nothing is returned instead.
  if (granted.length === 0) return null;
  return (
    <View style={styles.grid}>
      {granted.map(([title, path]) => (
        <PanelButton
          key={path}
          title={title}
          onPress={() => openScreen(path)}
          style={styles.button}
        />
      ))}
    </View>
  );
}

/**
 * Two bases of 45% fill 90% of a row and a third no longer fits, so buttons wrap in pairs. An odd
 * last one grows to the full width.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  button: { flexGrow: 1, flexBasis: '45%', paddingHorizontal: 8, paddingVertical: 6 },
});
