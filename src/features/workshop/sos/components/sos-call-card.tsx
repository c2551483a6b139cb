/*
 * Draws one emergency call for the staff: who called, how to reach them, where they are and what
 * can be done next. The card keeps no state of its own; the call, the current time and the steps
 * come from the parent. Texts, colours and the offered steps are worked out by the view helpers,
 * mostly from the call's status, so a new status has to be handled there first. Taps go out either
 * to the phone and the map or to the shared steps object.
 */
import type { StaffSos } from '@tavo/contract/schemas/sos';
import { formatRussianMobile, telLink } from '@tavo/domain/phones';
import { StyleSheet, View } from 'react-native';
import { openClientCard } from '@/features/staff/panel/open-client-card';
import { useCan } from '@/features/staff/panel/panel';
import { ru } from '@/i18n';
import { PanelButton, TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { InfoTable, StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { SteadyCard } from '@/ui/screens/steady-card';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import {
  callerName,
  sosBadge,
  sosCalledLine,
  sosCardFrame,
  sosCardSteps,
  sosCoords,
  sosDetailRows,
  sosHasPlace,
  sosMapLabel,
  sosMapUrl,
  sosNoPlaceText,
} from '../staff-sos-views';
import type { SosSteps } from '../use-sos-steps';
import { CopyButton } from './copy-button';
import { dial, openMap } from './outside';
import { SosStepButton } from './sos-step-button';

interface SosCallCardProps {
  call: StaffSos;
  /**
   * Passed in, not read from the clock here, so the parent decides when the line about the time of
   * the call is refreshed.
   */
  now: number;
  steps: SosSteps;
}

/**
 * The status picks the badge, the frame and the steps, and is also handed to SteadyCard as what
 * the card offers at the moment.
 */
export function SosCallCard({ call, now, steps }: SosCallCardProps) {
  const badge = sosBadge(call.status);
  const name = callerName(call);
  return (
    <SteadyCard name={name} offer={call.status}>
      <Card style={[styles.card, useFrames()[sosCardFrame(call.status)]]}>
        <View>
          <View style={styles.head}>
            <AppText variant="cardTitle" style={styles.name}>
              {name}
            </AppText>
            <StatusBadge tone={badge.tone}>{badge.text}</StatusBadge>
          </View>
          <Contacts call={call} />
          <AppText variant="hint">{sosCalledLine(call, now)}</AppText>
        </View>
        <InfoTable rows={sosDetailRows(call)} />
        <Place call={call} />
        <Steps call={call} steps={steps} />
      </Card>
    </SteadyCard>
  );
}

/**
 * The rider's data may be missing, and then there is no number to dial. The client card needs just
 * riderId, so its button can remain, but it depends on the right to view riders.
 */
function Contacts({ call: { rider, riderId } }: { call: StaffSos }) {
  const canOpenClient = useCan('viewRiders');
  return (
    <View style={styles.line}>
      {rider && (
        <TextButton
          title={formatRussianMobile(rider.phone)}
          onPress={() => dial(telLink(rider.phone))}
        />
      )}
      {canOpenClient && (
        <TextButton
          small
          tone="muted"
          title={ru.sosPanel.card}
          onPress={() => openClientCard(riderId)}
        />
      )}
    </View>
  );
}

/**
 * The map and the coordinates show together or not at all. If the call has no usable place, or
 * either text can't be made, a hint explains it instead. The null checks also narrow both values
 * for the buttons below.
 */
function Place({ call }: { call: StaffSos }) {
  const coords = sosCoords(call);
  const url = sosMapUrl(call);
  if (!sosHasPlace(call) || coords === null || url === null) {
    return <AppText variant="hint">{sosNoPlaceText(call)}</AppText>;
  }
  return (
    <>
      <View style={styles.line}>
        <AppText style={styles.coords}>{coords}</AppText>
        <CopyButton label={ru.sosPanel.copy} text={coords} doneText={ru.sosPanel.copied} />
      </View>
      <PanelButton title={sosMapLabel(call)} onPress={() => openMap(url)} />
    </>
  );
}

/**
 * Steps that need confirming go to steps.ask with the whole call; the others go straight to
 * steps.take with its id and the new status.
 */
function Steps({ call, steps }: Omit<SosCallCardProps, 'now'>) {
  const offered = sosCardSteps(call.status);
  // Busy belongs to the call and not to one button, so while a step is being sent all the buttons
  // of this card are disabled and a second step can't overlap it. Just those without a
  // confirmation show the busy look.
  const busy = steps.isBusy(call.id);
  // With no steps to offer, the row is left out whole, so the card's gap isn't spent on an empty
  // view.
  if (offered.length === 0) return null;
  return (
    <View style={styles.steps}>
      {offered.map(({ status, label, tone, confirm }) => (
        <SosStepButton
          key={status}
          title={label}
          tone={tone}
          busy={busy && !confirm}
          disabled={busy}
          onPress={() => (confirm ? steps.ask(call, status) : steps.take(call.id, status))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
  name: { flexShrink: 1 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  coords: { ...fonts.medium, flexShrink: 1, fontVariant: ['tabular-nums'] },
  steps: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});

/**
 * The keys are what sosCardFrame returns; a new frame name there needs a style here. The frames
 * follow the palette, which is why they aren't in the static styles above.
 */
const useFrames = themedStyles((palette) =>
  StyleSheet.create({
    new: { borderWidth: 2, borderColor: palette.danger },
    work: { borderWidth: 1, borderColor: palette.accentInk },
    closed: { borderWidth: 1, borderColor: inkAlpha(palette, 0.18) },
  }),
);
