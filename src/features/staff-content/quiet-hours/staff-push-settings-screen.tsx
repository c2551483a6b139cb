/*
 * Shows the owner a card with a quiet-hours toggle for each account in the list, and sends other
 * roles to the "more" page. The body creates one model per mount, loads it in an effect and draws
 * straight from its store. A toggle calls `model.set` and keeps its old position until the store
 * holds the confirmed value.
 */
import { Redirect } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { messageFor } from '@/core/messages';
import { useRetry } from '@/core/use-retry';
import { usePanel } from '@/features/staff/panel/panel';
import { SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { Toggle } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { AppScreen } from '@/ui/screens/screens';
import { staffPushSettingsApi } from './push-settings';
import { createStaffPushSettingsModel } from './push-settings-store';

const texts = ru.staffPushSettings;

export function StaffPushSettingsScreen() {
  const role = usePanel(({ me }) => me?.role);
  // While the role is unknown nothing is drawn. A redirect here would throw the owner out before
  // the role has arrived.
  if (role === undefined) return null;
  // `SettingsBody` mounts for the owner only, so the settings aren't requested for another role.
  return role === 'owner' ? <SettingsBody /> : <Redirect href="/more" />;
}

function SettingsBody() {
  // The lazy initializer keeps the same model, and with it the same store, across renders.
  const [model] = useState(() => createStaffPushSettingsModel(staffPushSettingsApi));
  const { items, loading, busyId, error } = useStore(model.store);

  // The hook is given the error only while there are no rows. Once something is listed, a failed
  // save is left to the button in the error card.
  useRetry(items.length === 0 ? error : null, model.retry);

  useEffect(() => {
    void model.load();
    // On unmount this clears the store and makes late answers void.
    return model.reset;
  }, [model]);

  // An error appears above the rows without replacing them. All toggles are disabled while the
  // list loads or any one account is being saved, which matches the single `busyId` in the model.
  return (
    <AppScreen header={<SettingsHeader title={texts.title} hint={texts.hint} />}>
      <View style={styles.cards}>
        {loading && <AppText variant="hint">{ru.common.loading}</AppText>}
        {error !== null && (
          <Card>
            <ErrorLine text={messageFor(error)} />
            <TextButton inline title={ru.common.retry} onPress={() => void model.load()} />
          </Card>
        )}
        {!loading && error === null && items.length === 0 && (
          <AppText variant="hint">{texts.empty}</AppText>
        )}
        {items.map(({ riderId, name, quietHoursEnabled }) => (
          <Card key={riderId}>
            <AppText variant="cardTitle">{name}</AppText>
            <View style={styles.row}>
              <AppText style={styles.window}>{texts.window}</AppText>
              <Toggle
                value={quietHoursEnabled}
                onChange={(value) => void model.set(riderId, value)}
                disabled={loading || busyId !== null}
                accessibilityLabel={`${name}. ${texts.window}`}
              />
            </View>
          </Card>
        ))}
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  cards: { marginTop: 16, gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 10 },
  window: { flex: 1 },
});
