/*
 * Draws the profile settings page: one link card for each entry of a fixed list of pages, then a
 * card that switches the theme. A tap on a link hands its href to openScreen. The chosen theme is
 * not kept here: it is read from useTheme and changed through switchTheme, so the segmented
 * control shows whatever mode the theme hook reports.
 */
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { Segmented } from '@/ui/controls/segmented';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { useTheme } from '@/ui/theme/theme';
import { switchTheme } from '@/ui/theme/theme-fade';
import { SettingsPage } from './components/settings-page';
import { LinkCard } from './link-card';

const texts = ru.profileSettings;

/**
 * The href doubles as the React key, so it must stay unique in the list. The other fields are
 * spread onto LinkCard as they are.
 */
const PAGES = [
  { href: '/profile-settings/notifications', title: texts.notifications },
  { href: '/devices', title: ru.devices.title },
  { href: '/profile-settings/privacy', title: texts.privacy, hint: texts.privacyHint },
  { href: '/profile-settings/documents', title: texts.documents, hint: texts.policy },
] as const;

const THEMES = [
  { key: 'dark', label: ru.profile.themeDark },
  { key: 'light', label: ru.profile.themeLight },
] as const;

export function ProfileSettingsScreen() {
  const { mode } = useTheme();
  return (
    <SettingsPage title={texts.title}>
      {PAGES.map(({ href, ...card }) => (
        <LinkCard key={href} {...card} onPress={() => openScreen(href)} />
      ))}
      <Card style={styles.theme}>
        <AppText variant="eyebrow">{ru.profile.themeLabel}</AppText>
        <Segmented options={THEMES} value={mode} onChange={(next) => void switchTheme(next)} />
      </Card>
    </SettingsPage>
  );
}

const styles = StyleSheet.create({ theme: { gap: 12 } });
