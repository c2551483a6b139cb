import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { UpdateDecision } from '@/core/updates/update-decision';
import { dismissUpdate, useUpdate } from '@/core/updates/updates';
import { ru } from '@/i18n/first';
import { openLink } from '@/platform/links/links';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { Raised } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { showToast } from '@/ui/sheets/toast-store';
import { themedStyles } from '@/ui/theme/theme';

type Update = Exclude<UpdateDecision, { kind: 'none' }>;

/** Stops a version that no longer works with the park, and offers a newer one to the others. */
export function UpdateGate() {
  const decision = useUpdate((state) => state.decision);
  const dismissed = useUpdate((state) => state.dismissed);
  if (decision.kind === 'required') return <RequiredUpdate update={decision} />;
  if (decision.kind === 'optional' && !dismissed) return <OptionalUpdate update={decision} />;
  return null;
}

function RequiredUpdate({ update }: { update: Update }) {
  const styles = useStyles();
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
        onPress={() => void open(update)}
        style={styles.stopButton}
      />
    </View>
  );
}

function OptionalUpdate({ update }: { update: Update }) {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.offerLayer, { top: insets.top + 8 }]}>
      <Raised style={styles.offer}>
        <AppText>{ru.update225.optionalText(update.name)}</AppText>
        <View style={styles.choices}>
          <TextButton title={ru.update225.later} tone="muted" onPress={dismissUpdate} />
          <TextButton title={openTitle(update)} onPress={() => void open(update)} />
        </View>
      </Raised>
    </View>
  );
}

const openTitle = ({ target }: Update) =>
  target === 'rustore' ? ru.update225.openRuStore : ru.update225.openSite;

async function open({ url }: Update) {
  try {
    await openLink(url);
  } catch {
    showToast(ru.update225.openFailed, 'error');
  }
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
    stopButton: { marginTop: 14 },
    offerLayer: { position: 'absolute', left: 16, right: 16, pointerEvents: 'box-none' },
    offer: { paddingTop: 16, paddingBottom: 6, paddingHorizontal: 18 },
    choices: { flexDirection: 'row', justifyContent: 'flex-end', gap: 20 },
  }),
);
