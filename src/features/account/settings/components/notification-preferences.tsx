/*
 * Shows the switches for advertising and, where it applies, for Google push. A switch sends its
 * change through the profile store and displays the value found in the profile, so it turns only
 * once the store has taken in the server's answer. Until then it is disabled, and a failure is
 * told beneath it.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ADS_CONSENT_URL } from '@/config';
import { useAction } from '@/core/use-action';
import { showsGoogleSwitch } from '@/features/account/consents/consent-update';
import { openDocumentOrTell } from '@/features/account/consents/open-document';
import {
  CONSENT_VERSIONS,
  profile,
  setGooglePush,
  useProfile,
} from '@/features/account/profile/profile';
import { adsPatch, formFailureText } from '@/features/account/profile/profile-form';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { Toggle } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';

const texts = ru.profile;

export function NotificationPreferences() {
  // Both switches draw on this one profile, so a renewal or a change made elsewhere moves them
  // too.
  const me = useProfile((state) => state.me);
  if (!me) return null;
  return (
    <>
      <ConsentSwitch
        title={texts.adsLabel}
        hint={texts.adsHint}
        isOn={me.consents.ads !== null}
        save={(on) => profile.update(adsPatch(on, CONSENT_VERSIONS.ads))}
      >
        <TextButton
          small
          inline
          title={texts.adsConsentLink}
          onPress={() => void openDocumentOrTell(ADS_CONSENT_URL)}
          style={styles.link}
        />
      </ConsentSwitch>
      {showsGoogleSwitch(me.consents.pdn.version, me.googlePush) && (
        <ConsentSwitch
          title={texts.googleLabel}
          hint={texts.googleHint}
          isOn={me.googlePush === true}
          save={setGooglePush}
        />
      )}
    </>
  );
}

interface ConsentSwitchProps {
  title: string;
  hint: string;
  /** What the park holds: the switch moves only with its answer. */
  isOn: boolean;
  /**
   * Has to reject on failure: that is how the switch learns of an error to show.
   */
  save: (on: boolean) => Promise<void>;
  children?: ReactNode;
}

/**
 * Takes the current value from outside and keeps only the last request in its own state, so there
 * is no second copy of the setting that could drift from the profile.
 */
function ConsentSwitch({ title, hint, isOn, save, children }: ConsentSwitchProps) {
  const { busy, error, setError, run } = useAction(formFailureText);
  // Remembers what was last asked for. Say the switch is off and the rider turns it on: `wish` is
  // true, and the call fails while `isOn` is still false, so the error shows. If a later renewal
  // brings true, the two agree and the error goes. Clearing it during render is sound because the
  // condition no longer holds on the next pass.
  const [wish, setWish] = useState(isOn);
  // The answer was lost, but the park holds what was asked for.
  if (error !== null && isOn === wish) setError(null);

  function change(on: boolean) {
    // Set before the call, so that a failure is compared with this request and not with the one
    // before.
    setWish(on);
    void run(() => save(on));
  }

  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <AppText style={fonts.semibold}>{title}</AppText>
          <AppText variant="hint">{hint}</AppText>
        </View>
        <Toggle value={isOn} onChange={change} disabled={busy} accessibilityLabel={title} />
      </View>
      <ErrorLine text={error} />
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  texts: { flex: 1, gap: 2 },
  link: { marginVertical: -10 },
});
