import type { StaffTicket } from '@tavo/contract/schemas/tickets';
import { BOOKING_DURATIONS_MIN, BOOKING_LIMITS } from '@tavo/domain/booking-machine';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { DangerButton, PrimaryButton } from '@/ui/controls/buttons';
import { AppField, type AppFieldProps } from '@/ui/controls/field';
import { Chip } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { AppSheet } from '@/ui/sheets/sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { CLIENT_NOTE_MAX, finishAction, techDeclineAction } from '../ticket-actions';
import { durationText } from '../ticket-card-view';
import { ticketName } from '../ticket-lines';
import type { TicketAction } from '../tickets-calls';

export type TicketSheet = 'reply' | 'confirm' | 'start' | 'reject' | 'decline' | 'done' | 'noShow';

interface BodyProps {
  ticket: StaffTicket;
  busy: boolean;
  run: (action: TicketAction) => void;
}

interface TicketSheetsProps extends BodyProps {
  sheet: TicketSheet | null;
  close: () => void;
}

const REPLY_MAX = 1000;
const REPORT_MIN = 2;

const texts = ru.tickets;

const FORMS = {
  reply: { title: texts.replyTitle, Body: ReplyBody },
  confirm: { title: texts.durationTitle, Body: ConfirmBody },
  start: { title: texts.durationTitle, Body: StartBody },
  reject: { title: texts.rejectTitle, Body: RejectBody },
  done: { title: texts.doneTitle, Body: DoneBody },
};

const QUESTIONS = {
  decline: {
    title: ru.workshop5.declineTitle,
    text: ru.workshop5.declineText,
    confirmTitle: ru.workshop5.decline,
    action: techDeclineAction(),
  },
  noShow: {
    title: texts.noShow,
    text: texts.noShowConfirm,
    confirmTitle: texts.noShow,
    action: { type: 'booking', body: { type: 'noShow' } } satisfies TicketAction,
  },
};

/** Each body keeps what is typed in it for as long as its sheet is up. */
export function TicketSheets({ sheet, close, ...body }: TicketSheetsProps) {
  const shown = useLastShown(sheet);
  if (!shown) return null;

  const visible = sheet !== null;
  const subject = ticketName(body.ticket);
  if (shown === 'decline' || shown === 'noShow') {
    const { action, ...question } = QUESTIONS[shown];
    return (
      <ConfirmSheet
        {...question}
        cancelTitle={texts.cancel}
        visible={visible}
        subject={subject}
        danger
        busy={body.busy}
        onConfirm={() => body.run(action)}
        onCancel={close}
      />
    );
  }

  const { title, Body } = FORMS[shown];
  return (
    <AppSheet
      visible={visible}
      title={title}
      subject={subject}
      onClose={close}
      locked={body.busy}
      scroll
    >
      <Body {...body} />
    </AppSheet>
  );
}

function LongField(props: AppFieldProps) {
  return <AppField multiline accessibilityLabel={props.label ?? props.placeholder} {...props} />;
}

function ReplyBody({ busy, run }: BodyProps) {
  const [text, setText] = useState('');
  return (
    <>
      <LongField
        placeholder={texts.replyPlaceholder}
        maxLength={REPLY_MAX}
        value={text}
        onChangeText={setText}
      />
      <PrimaryButton
        title={texts.send}
        busy={busy}
        disabled={text.trim() === ''}
        onPress={() => run({ type: 'reply', text })}
        style={styles.send}
      />
    </>
  );
}

function RejectBody({ busy, run }: BodyProps) {
  const [text, setText] = useState('');
  const reason = text.trim();
  return (
    <>
      <LongField
        placeholder={texts.rejectPlaceholder}
        maxLength={BOOKING_LIMITS.rejectReasonMax}
        value={text}
        onChangeText={setText}
      />
      <DangerButton
        title={texts.reject}
        busy={busy}
        disabled={reason === ''}
        onPress={() => run({ type: 'booking', body: { type: 'reject', reason } })}
        style={styles.send}
      />
    </>
  );
}

function DoneBody({ ticket, busy, run }: BodyProps) {
  const { crmBike } = ticket;
  const [report, setReport] = useState('');
  const [note, setNote] = useState('');
  return (
    <>
      <LongField
        placeholder={texts.finishPlaceholder}
        hint={crmBike ? texts.finishWhere(unitDisplayTitle(crmBike.title)) : texts.finishNoBike}
        maxLength={BOOKING_LIMITS.reportMax}
        value={report}
        onChangeText={setReport}
      />
      <LongField
        {...ru.ticketClientNote}
        maxLength={CLIENT_NOTE_MAX}
        value={note}
        onChangeText={setNote}
      />
      <PrimaryButton
        title={texts.finish}
        busy={busy}
        disabled={report.trim().length < REPORT_MIN}
        onPress={() => run(finishAction(ticket, report, note))}
        style={styles.send}
      />
    </>
  );
}

function ConfirmBody(props: BodyProps) {
  const hint = `${props.ticket.booking.slotLabel}. ${texts.durationHint}`;
  return <Durations type="confirm" hint={hint} {...props} />;
}

function StartBody(props: BodyProps) {
  return <Durations type="start" hint={texts.startHint} {...props} />;
}

function Durations({
  type,
  hint,
  busy,
  run,
}: BodyProps & { type: 'confirm' | 'start'; hint: string }) {
  return (
    <>
      <AppText variant="hint">{hint}</AppText>
      <View style={[styles.chips, busy && styles.waiting]}>
        {BOOKING_DURATIONS_MIN.map((durationMin) => (
          <Chip
            key={durationMin}
            label={durationText(durationMin)}
            selected={false}
            onPress={() => run({ type: 'booking', body: { type, durationMin } })}
            style={styles.chip}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  send: { marginTop: 18 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 14 },
  chip: { flexGrow: 1, flexBasis: '40%' },
  waiting: { opacity: 0.45 },
});
