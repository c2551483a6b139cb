/*
 * Shows the one sheet that is open for a ticket and turns what staff enter into a TicketAction.
 * The steps object holds which kind of sheet is up and for which ticket. The kind leads either to
 * a yes-or-no question in QUESTIONS or to a form in FORMS, and the result goes back through
 * steps.take with the ticket's id. The sheets do not close themselves after sending; they leave
 * that to steps.
 */
import type { StaffTicket } from '@tavo/contract/schemas/tickets';
import { BOOKING_DURATIONS_MIN, BOOKING_LIMITS } from '@tavo/domain/booking-machine';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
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
import { fetchTicket, type TicketAction } from '../tickets-calls';
import type { TicketSteps } from '../use-ticket-steps';

/**
 * What each form receives. Its run is already tied to the ticket, so a body builds only the
 * action.
 */
interface BodyProps {
  ticket: StaffTicket;
  busy: boolean;
  run: (action: TicketAction) => void;
}

const REPLY_MAX = 1000;
/**
 * Counted after trimming: "ok" is enough, while "a" with spaces around it is not.
 */
const REPORT_MIN = 2;

const texts = ru.tickets;

/**
 * Together with QUESTIONS this has to cover every SheetKind, since TicketSheets looks up here
 * whatever is not a question. The bodies are declared further down, which works only because
 * function declarations are hoisted; as const arrow functions they would throw when the module
 * loads.
 */
const FORMS = {
  reply: { title: texts.replyTitle, Body: ReplyBody },
  confirm: { title: texts.durationTitle, Body: ConfirmBody },
  start: { title: texts.durationTitle, Body: StartBody },
  reject: { title: texts.rejectTitle, Body: RejectBody },
  done: { title: texts.doneTitle, Body: DoneBody },
};

/**
 * Questions need no input, so their actions are fixed and built once at load. TicketSheets takes
 * the action out and spreads the remaining texts into ConfirmSheet.
 */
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

/** Once per screen. Each body keeps what is typed in it for as long as its sheet is up. */
export function TicketSheets({ steps }: { steps: TicketSteps }) {
  // When a sheet closes, steps.sheet turns null, but its kind and ticket are still needed to draw
  // it on its way out. Visibility is therefore read from steps.sheet and the content from shown,
  // which is empty only before the first sheet.
  const shown = useLastShown(steps.sheet);
  if (!shown) return null;

  const { kind, ticket } = shown;
  const visible = steps.sheet !== null;
  const subject = ticketName(ticket);
  const busy = steps.isBusy(ticket.id);
  const run = (action: TicketAction) => steps.take(ticket.id, action);
  if (kind === 'decline' || kind === 'noShow') {
    const { action, ...question } = QUESTIONS[kind];
    return (
      <ConfirmSheet
        {...question}
        cancelTitle={texts.cancel}
        visible={visible}
        subject={subject}
        danger
        busy={busy}
        onConfirm={() => run(action)}
        onCancel={steps.close}
      />
    );
  }

  // Keyed by the ticket's id, so text typed for one ticket cannot turn up in the same form for
  // another. While a step is under way the sheet is locked.
  const { title, Body } = FORMS[kind];
  return (
    <AppSheet
      visible={visible}
      title={title}
      subject={subject}
      onClose={steps.close}
      locked={busy}
      scroll
    >
      <Body key={ticket.id} ticket={ticket} busy={busy} run={run} />
    </AppSheet>
  );
}

/** The rider or a colleague may change it meanwhile, and then it may have left the list. */
function useAsItIsNow(opened: StaffTicket): StaffTicket {
  // Until the fetch brings data, the ticket as it was opened stands in, so the form can be drawn
  // at once.
  return useLoad(() => fetchTicket(opened.id), useLiveTick('ticket.updated')).data ?? opened;
}

/**
 * The placeholder doubles as the accessibility label where there is no visible label. The props
 * are spread last, so a caller can override both defaults.
 */
function LongField(props: AppFieldProps) {
  return <AppField multiline accessibilityLabel={props.label ?? props.placeholder} {...props} />;
}

/**
 * Trimming only decides whether the button is enabled: spaces alone cannot be sent, but a real
 * reply goes out exactly as typed.
 */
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
  // Unlike the reply, the reason is sent in its trimmed form, the same one that enables the
  // button.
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

function DoneBody({ ticket: opened, busy, run }: BodyProps) {
  // The hint about the bike and finishAction both use the refreshed ticket, so a bike linked while
  // the sheet is up is taken into account. The report and the note are separate state, and a
  // refresh does not clear them.
  const ticket = useAsItIsNow(opened);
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
  // Read from the refreshed ticket, because the booking may move to another slot while staff are
  // choosing how long it takes.
  const { slotLabel } = useAsItIsNow(props.ticket).booking;
  const hint = `${slotLabel}. ${texts.durationHint}`;
  return <Durations type="confirm" hint={hint} {...props} />;
}

/**
 * Its hint names no slot, so it has no need to fetch the ticket again.
 */
function StartBody(props: BodyProps) {
  return <Durations type="start" hint={texts.startHint} {...props} />;
}

/**
 * A tap on a chip sends the action at once with that chip's minutes; there is no separate send
 * button, which is why no chip is ever drawn as selected. The type decides whether the same choice
 * confirms the booking or starts the work.
 */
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
