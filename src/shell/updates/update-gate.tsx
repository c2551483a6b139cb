/*
 * Covers the app while it is stopped for a required update, and draws nothing otherwise.
 * UpdateGate reads the decision and the stop, and passes the decision on to RequiredUpdate. That
 * layer offers no way to close it: its one button opens the update's link, and the layer stays
 * until the state behind it changes.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useIsStopped, useUpdate } from '@/core/updates/updates';
import { ru } from '@/i18n/first';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { themedStyles } from '@/ui/theme/theme';
import { openTitle, openUpdate, type Update } from './open-update';

/** Stops a version that no longer works with the park. */
export function UpdateGate() {
  const decision = useUpdate((state) => state.decision);
  const isStopped = useIsStopped();
  // Both must hold. The check of `kind` also narrows the decision to one that has a name and a
  // link to show.
  return isStopped && decision.kind === 'required' ? <RequiredUpdate update={decision} /> : null;
}

function RequiredUpdate({ update }: { update: Update }) {
  const styles = useStyles();
  // The layer reaches the very edges of its parent, so the insets come back as padding.
  const insets = useSafeAreaInsets();
  return (
    <View
      role="dialog"
      aria-modal
      aria-label={ru.update225.requiredTitle}
      style={[styles.stop, { paddingTop: insets.top, paddingBottom: insets.bottom }]}
    >
      <AppText variant="heading">{ru.update225.requiredTitle}</AppText>
      <AppText>{ru.update225.requiredText(update.name)}</AppText>
      <PrimaryButton
        large
        title={openTitle(update)}
        onPress={() => void openUpdate(update)}
        style={styles.button}
      />
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    stop: {
      position: 'absolute',
      inset: 0,
      justifyContent: 'center',
      gap: 14,
      paddingHorizontal: 24,
      backgroundColor: palette.bg,
    },
    button: { marginTop: 14 },
  }),
);
