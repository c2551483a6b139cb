/*
 * Shows the rider's current ticket: its reasons, his own bike if he brings one, the booked time,
 * the progress so far and a button to cancel. The progress comes from the ticket's timeline where
 * there is one and from the older steps otherwise. Cancelling goes through a confirmation sheet
 * before the request is sent.
 */
import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { DangerButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { BookingIcon } from '@/ui/navigation/tab-icons';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { themedStyles, useTheme } from '@/ui/theme/theme';
import { fonts, radii } from '@/ui/theme/tokens';
import { TicketTimeline } from '../ticket-timeline';
import { timelineRows } from '../timeline-rows';
import { cancelKind } from '../visit-views';
import { workshop } from '../visits';
import { workshopFailure } from '../visits-failure';
import { LegacyProgress } from './legacy-progress';

const texts = ru.workshop;

export function ActiveTicket({ ticket }: { ticket: RiderTicket }) {
  const styles = useStyles();
  const { accentInk } = useTheme();
  // The cancel button depends on booking.repairStartedAt. Its loose comparison with null takes
  // undefined as not started too, while a start time, even 0, removes the button.
  const { reasons, personalBikeModel, text, booking } = ticket;
  // Rows that are null or undefined lead to LegacyProgress. An empty array is truthy and would
  // still draw the timeline.
  const rows = timelineRows(ticket);
  return (
    <View style={styles.ticket}>
      <View style={styles.head}>
        <AppText variant="cardTitle">{reasons.join(', ')}</AppText>
        {personalBikeModel ? (
          <AppText variant="hint">{texts.ownBikeLine(personalBikeModel)}</AppText>
        ) : null}
        {text ? <AppText>{text}</AppText> : null}
      </View>
      <View style={styles.when}>
        <BookingIcon color={accentInk} />
        <AppText style={styles.whenText}>{texts.ticketFor(booking.slotLabel)}</AppText>
      </View>
      {rows ? <TicketTimeline rows={rows} /> : <LegacyProgress ticket={ticket} />}
      {booking.repairStartedAt == null && <CancelButton ticket={ticket} />}
    </View>
  );
}

function CancelButton({ ticket }: { ticket: RiderTicket }) {
  const [isAsking, setIsAsking] = useState(false);
  const { busy, run } = useAction();
  // This one key picks the button's title, the sheet's title and, with Confirm added, the sheet's
  // text. A new kind from cancelKind needs both entries in the texts.
  const kind = cancelKind(ticket);

  async function cancel() {
    // The sheet closes after the wait, not before it, so its busy state can be seen while the
    // request runs. A failure is told in a toast, which doesn't depend on the sheet.
    await run(() => workshop.cancel(ticket.id), {
      onFailure: (error) => showToast(workshopFailure(error), 'error'),
    });
    setIsAsking(false);
  }

  return (
    <>
      <DangerButton title={texts[kind]} busy={busy} onPress={() => setIsAsking(true)} />
      <ConfirmSheet
        visible={isAsking}
        title={texts[kind]}
        text={texts[`${kind}Confirm`]}
        confirmTitle={texts[kind]}
        cancelTitle={texts.keep}
        danger
        busy={busy}
        onConfirm={() => void cancel()}
        onCancel={() => setIsAsking(false)}
      />
    </>
  );
}

/**
 * The 14 after the colour is its alpha in hex: 20 of 255, about 8%. This works while accentInk is
 * a six-digit hex colour.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    ticket: { gap: 16 },
    head: { gap: 4 },
    when: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 10,
      padding: 14,
      borderRadius: radii.m,
      backgroundColor: `${palette.accentInk}14`,
    },
    whenText: { ...fonts.medium, flex: 1, fontSize: 14.5 },
  }),
);
