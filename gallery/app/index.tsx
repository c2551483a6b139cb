/*
 * The gallery's start page: a theme switch, buttons that push the demo routes, and then the
 * sections that show the kit's components. Parts that need a whole screen, such as tab bars or a
 * long list, get a route of their own; the rest is drawn in place.
 */
import { router } from 'expo-router';

import { AppScreen, AppText, PanelButton, Segmented } from '@/ui/kit';
import { useThemeStore } from '@/ui/theme/theme';
import { switchTheme } from '@/ui/theme/theme-fade';

import { Buttons } from '../sections/buttons';
import { Choices } from '../sections/choices';
import { Fields } from '../sections/fields';
import { Overlays } from '../sections/overlays';
import { Row, Sample, Section } from '../sections/section';
import { Surfaces } from '../sections/surfaces';
import { Texts } from '../sections/texts';

/**
 * The keys go to `switchTheme` as they are, so `as const` keeps them the literals 'dark' and
 * 'light' instead of plain strings.
 */
const looks = [
  { key: 'dark', label: 'Тёмная' },
  { key: 'light', label: 'Светлая' },
] as const;

export default function GalleryScreen() {
  // The mode is read from the store and not kept here: a press only calls `switchTheme`, and the
  // control gets its new value when the store changes.
  const mode = useThemeStore((state) => state.mode);
  return (
    <AppScreen>
      <AppText variant="title" style={{ marginTop: 16 }}>
        Галерея
      </AppText>
      <Section title="Тема">
        <Segmented options={looks} value={mode} onChange={(next) => void switchTheme(next)} />
      </Section>
      <Section title="Экраны">
        <Sample name="FloatingTabBar, SettingsHeader, List, LoadingScreen">
          <Row>
            <PanelButton title="Вкладки райдера" onPress={() => router.push('/rider')} />
            <PanelButton title="Вкладки парка" onPress={() => router.push('/staff')} />
            <PanelButton title="Настройки" onPress={() => router.push('/settings')} />
            <PanelButton title="Длинный список" onPress={() => router.push('/rows')} />
            <PanelButton title="Загрузка" onPress={() => router.push('/loading')} />
          </Row>
        </Sample>
      </Section>
      <Overlays />
      <Texts />
      <Buttons />
      <Fields />
      <Choices />
      <Surfaces />
    </AppScreen>
  );
}
