/*
 * Lays out the push help page from top to bottom: an introduction, the live check, the checklist,
 * the settings steps and the tips by brand. The sections take no props from here, so each finds
 * its own data.
 */
import { StyleSheet } from 'react-native';
import { useGoogleChannel } from '@/features/push/registration/push';
import { SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { AppScreen } from '@/ui/screens/screens';
import { BrandTips } from './components/brand-tips';
import { CheckCard } from './components/check-card';
import { Checklist } from './components/checklist';
import { SettingsSteps } from './components/settings-steps';
import { pushIntro } from './help-views';

const { push220, push226 } = ru;

export function PushHelpScreen() {
  // The Google channel changes only the introduction; the sections below are the same with it on
  // or off.
  const isGoogleOn = useGoogleChannel();
  return (
    <AppScreen header={<SettingsHeader title={push220.title} />}>
      <AppText style={styles.intro}>{pushIntro(isGoogleOn)}</AppText>
      <SectionLabel>{push226.checkTitle}</SectionLabel>
      <CheckCard />
      <SectionLabel>{push226.listTitle}</SectionLabel>
      <Checklist />
      <SectionLabel>{push220.stepsTitle}</SectionLabel>
      <SettingsSteps />
      <SectionLabel>{push220.brandsTitle}</SectionLabel>
      <BrandTips />
    </AppScreen>
  );
}

const styles = StyleSheet.create({ intro: { marginTop: 10 } });
