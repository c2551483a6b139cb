/*
 * Offers a button for each settings page that matters for notifications, with a hint below where
 * the step has one. The steps are plain data: a press runs the step's `open` through `useAction`,
 * and a failure shows that step's own text as a toast.
 */
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { showToast } from '@/ui/sheets/toast-store';
import { phoneSettings } from '../phone-settings';

const { push220, push225 } = ru;

interface Step {
  /**
   * Also the React key, so it must differ between steps.
   */
  title: string;
  hint?: string;
  /**
   * Handed over as a bare function, so it must not depend on `this`.
   */
  open: () => Promise<unknown>;
  failure: string;
}

const STEPS: Step[] = [
  {
    title: push220.openNotifications,
    open: phoneSettings.openNotificationSettings,
    failure: push220.openFailed,
  },
  {
    title: push220.openApp,
    hint: push220.stepApp,
    open: phoneSettings.openAppSettings,
    failure: push220.openFailed,
  },
  {
    title: push220.openRuStore,
    hint: push220.stepRuStore,
    open: phoneSettings.openRuStoreSettings,
    failure: push220.noRuStore,
  },
];

const XIAOMI_STEP: Step = {
  title: push225.openAutostart,
  hint: push225.stepAutostart,
  open: phoneSettings.openXiaomiAutostart,
  failure: push225.autostartFailed,
};

export function SettingsSteps() {
  // Android refuses a second page until the user is back from the first: that is no failure.
  const { run } = useAction();
  // The autostart step comes last, and only on a Xiaomi phone. Spreading builds a new array,
  // whereas pushing into the shared one would add the step again on each render.
  const steps = phoneSettings.isXiaomiPhone() ? [...STEPS, XIAOMI_STEP] : STEPS;
  return (
    <View style={styles.steps}>
      {steps.map(({ title, hint, open, failure }) => (
        <View key={title} style={styles.step}>
          <PanelButton
            title={title}
            onPress={() => void run(open, { onFailure: () => showToast(failure, 'error') })}
          />
          {hint !== undefined && <AppText variant="hint">{hint}</AppText>}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ steps: { gap: 14 }, step: { gap: 6 } });
