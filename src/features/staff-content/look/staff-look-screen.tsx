/*
 * Lets staff switch the 3D view on or off and change bike photos in two sections, home and picker.
 * One `useLookEditor` holds the loaded look and carries out the saves and uploads; the switch and
 * the cards draw from that look and send their edits back through the editor. A finished save
 * updates the look there, which redraws them all.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadLine } from '@/features/staff-content/publications/load-line';
import { closeSettings, SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { Segmented } from '@/ui/controls/segmented';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { AppScreen } from '@/ui/screens/screens';
import { fonts } from '@/ui/theme/tokens';
import { show3dDoneText } from './bike-cards';
import { HomeModelCard, PickerModelCard } from './components/model-cards';
import { saveLook } from './look-calls';
import { LOOK_HOME_MODELS, LOOK_PICKER_MODELS } from './look-models';
import { useLookEditor } from './use-look-editor';

const texts = ru.staffSettings1;

/**
 * `Segmented` works with string keys, so the boolean `show3d` is turned into 'on' or 'off' for it
 * and back again in `onChange`.
 */
const SHOW_3D = [
  { key: 'on', label: texts.show3dOn },
  { key: 'off', label: texts.show3dOff },
] as const;
/**
 * `as const` keeps the keys as the literals 'home' and 'picker'; widened to string, they would not
 * fit the type that `setSection` takes.
 */
const SECTIONS = [
  { key: 'home', label: texts.sectionHome },
  { key: 'picker', label: texts.sectionPicker },
] as const;

export function StaffLookScreen() {
  const editor = useLookEditor();
  // Changing the section only swaps the cards. The editor lives above both, so an upload begun
  // under 'home' goes on and keeps the upload buttons under 'picker' disabled until it ends.
  const [section, setSection] = useState<'home' | 'picker'>('home');
  // Empty until the look has loaded. Until then the 3D switch and the cards are left out, while
  // the section switch, the load line and the close button are there already.
  const look = editor.load.data;

  function show3d(on: boolean) {
    // Pressing the option already chosen sends nothing. The fetched look is not needed here, since
    // the call carries only the new value and cannot overwrite another part with an old copy.
    if (on !== look?.show3d) editor.save(() => saveLook.home(on), show3dDoneText(on));
  }

  return (
    <AppScreen header={<SettingsHeader title={texts.lookTitle} />}>
      <View style={styles.page}>
        {look && (
          <Card style={styles.card}>
            <AppText style={fonts.semibold}>{texts.show3dTitle}</AppText>
            <AppText variant="hint">{texts.show3dHint}</AppText>
            <Segmented
              options={SHOW_3D}
              value={look.show3d ? 'on' : 'off'}
              onChange={(key) => show3d(key === 'on')}
            />
          </Card>
        )}
        <AppText variant="hint">{texts.lookWhere}</AppText>
        <Segmented options={SECTIONS} value={section} onChange={setSection} />
        <LoadLine load={editor.load} />
        {look && section === 'home' && (
          <>
            <AppText variant="hint">{texts.homeSectionHint}</AppText>
            {LOOK_HOME_MODELS.map((model) => (
              <HomeModelCard key={model.id} look={look} model={model} editor={editor} />
            ))}
          </>
        )}
        {look &&
          section === 'picker' &&
          LOOK_PICKER_MODELS.map((model) => (
            <PickerModelCard key={model.id} look={look} model={model} editor={editor} />
          ))}
      </View>
      <SheetButton title={ru.common.close} onPress={closeSettings} style={styles.close} />
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  page: { marginTop: 16, gap: 12 },
  card: { gap: 10 },
  close: { marginTop: 22 },
});
