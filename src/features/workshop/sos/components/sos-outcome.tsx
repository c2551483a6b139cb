/*
 * Shows how an emergency call ended up, either failed with a way to retry or sent with its live
 * status and the data that went with it. Both outcomes share one page, which asks the store for
 * the call's state on opening and at a steady interval, so what they show can change while the
 * rider reads. State is read from the sos, session and profile stores, and nothing is copied into
 * the components. Voice calls stay in the footer in both cases.
 */
import { isSosClosed } from '@tavo/domain/sos-machine';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSession } from '@/core/session/session';
import { useProfile } from '@/features/account/profile/profile';
import { ru } from '@/i18n';
import { backButton } from '@/platform/back-button/back-button';
import { GhostButton } from '@/ui/controls/buttons';
import { CrossIcon } from '@/ui/controls/cross-icon';
import { FreshButtons, useIsFresh } from '@/ui/controls/fresh-buttons';
import { IconButton } from '@/ui/controls/icon-button';
import { Card } from '@/ui/display/cards';
import { InfoTable } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { AppScreen } from '@/ui/screens/screens';
import { HOLD_MS } from '@/ui/screens/steady-places';
import { useTheme } from '@/ui/theme/theme';
import { brand } from '@/ui/theme/tokens';
import { sos, useSos } from '../sos';
import { personOf, shareText, sosFailureText, sosRows, statusText } from '../sos-views';
import { CopyButton } from './copy-button';
import { SosBadge } from './sos-badge';
import { VoiceCalls } from './voice-calls';

/** For a rider whose event stream is down. */
const SOS_REFRESH_MS = 30_000;

interface OutcomeProps {
  onClose: () => void;
}

export function SosFailed({ onClose }: OutcomeProps) {
  const error = useSos((state) => state.error);
  // When signed out the whole button becomes false, which React draws as nothing, so the page then
  // leaves the voice calls and the close button.
  const isSignedIn = useSession(({ status }) => status === 'signedIn');
  // The page may come just when the countdown's "Отмена" is pressed in the same place.
  const retry = isSignedIn && (
    <FreshButtons>
      <GhostButton title={ru.sos.retry} onPress={() => void sos.retry()} style={styles.retry} />
    </FreshButtons>
  );
  return (
    <Page onClose={onClose} lastButton={retry}>
      <AppText variant="title" color={brand.sos}>
        {ru.sos.failedTitle}
      </AppText>
      <AppText>{sosFailureText(error)}</AppText>
    </Page>
  );
}

/**
 * The status may not be known yet. The request to stay is shown then too, and it is dropped just
 * when a known status is a closed one.
 */
export function SosSent({ onClose }: OutcomeProps) {
  const { accentInk, textMuted } = useTheme();
  const status = useSos((state) => state.sos?.status);

  return (
    <Page onClose={onClose}>
      <AppText variant="title">{ru.sos.sentTitle}</AppText>
      <AppText color={textMuted}>
        {status && isSosClosed(status) ? ru.sos.received : `${ru.sos.received} ${ru.sos.stay}`}
      </AppText>
      {status && (
        <View aria-live="polite">
          <AppText variant="cardTitle" color={accentInk}>
            {statusText(status)}
          </AppText>
        </View>
      )}
      <CallData />
    </Page>
  );
}

/**
 * Shows the rider the data of the call and lets them copy it as text, for passing on by other
 * means. The table and the copied text are built from the same person and place, so they agree.
 */
function CallData() {
  const me = useProfile((state) => state.me);
  const isKept = useProfile((state) => state.isKept);
  const geo = useSos((state) => state.geo);
  const startedAt = useSos((state) => state.startedAt);
  // Nothing can be shown without the profile and the starting time. The return comes after all the
  // hooks, whose order must not change between renders.
  if (me === null || startedAt === null) return null;
  const person = personOf(me);
  return (
    <Card style={styles.data}>
      <View style={styles.line}>
        <AppText variant="eyebrow">{ru.sos.dataLabel}</AppText>
        <CopyButton label={ru.sos.copy} text={shareText(person, geo)} doneText={ru.sos.copied} />
      </View>
      <InfoTable rows={sosRows(person, geo, startedAt, isKept)} style={styles.table} />
    </Card>
  );
}

interface PageProps extends OutcomeProps {
  lastButton?: ReactNode;
  children: ReactNode;
}

/**
 * The frame of both outcomes. A failed call is asked about as well, so the store may learn here
 * that it did arrive.
 */
function Page({ onClose, lastButton, children }: PageProps) {
  const { text } = useTheme();

  // A call whose answer got lost may have arrived all the same.
  useEffect(() => {
    // The interval first fires after 30 seconds, so without this call the page would show an old
    // state for that long.
    void sos.refresh();
    const timer = setInterval(() => void sos.refresh(), SOS_REFRESH_MS);
    // Closing the page ends the polling; otherwise each visit would leave one more timer running.
    return () => clearInterval(timer);
  }, []);

  // It can open by itself, just when the rider presses something else: then he hasn't read it.
  const isFresh = useIsFresh(HOLD_MS);
  // While the page is fresh, a handler that answers true takes the back press, so it doesn't close
  // the page. When isFresh turns false the effect's cleanup drops the handler and back works as
  // usual.
  useEffect(() => (isFresh ? backButton.subscribe(() => true) : undefined), [isFresh]);

  // The close button stays deaf for the same HOLD_MS as the back press, so neither way out works
  // before the other.
  const header = (
    <View style={[styles.line, styles.top]}>
      <SosBadge size={46} />
      <FreshButtons deafMs={HOLD_MS}>
        <IconButton size={46} accessibilityLabel={ru.sos.close} onPress={onClose}>
          <CrossIcon color={text} />
        </IconButton>
      </FreshButtons>
    </View>
  );
  const footer = (
    <View style={styles.foot}>
      <VoiceCalls />
      {lastButton}
    </View>
  );
  return (
    <AppScreen header={header} footer={footer}>
      <View style={styles.body}>{children}</View>
    </AppScreen>
  );
}

/**
 * The retry height of 58 matches the cancel button of the countdown, which stood in the same place
 * at the bottom.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  top: { paddingTop: 12 },
  body: { marginTop: 20, gap: 12 },
  foot: { gap: 10, paddingTop: 10 },
  retry: { height: 58 },
  data: { marginVertical: 4, paddingTop: 12, paddingBottom: 6 },
  table: { paddingHorizontal: 0, backgroundColor: 'transparent' },
});
