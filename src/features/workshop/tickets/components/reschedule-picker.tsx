/*
 * Lets staff choose a new day and time for a ticket's booking and hands the start of the slot to
 * the caller, which does the sending. Only the keys of the chosen day and time are kept as state.
 * The grid is rebuilt on each render from the time, the busy slots and the hours, and the keys are
 * looked up in it again, so no outdated slot object is held.
 */
import type { StaffTicket } from '@tavo/contract/schemas/tickets';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoadOf } from '@/core/use-load';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { CellStrip } from '@/ui/controls/cell-strip';
import { Chip, PanelPick } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { dayChipLabel, rescheduleChoice, rescheduleGrid } from '../reschedule-grid';
import { fetchBookingBusy } from '../tickets-calls';

interface ReschedulePickerProps {
  ticket: StaffTicket;
  busy: boolean;
  /**
   * Gets the start of the slot in epoch milliseconds.
   */
  onPick: (slotAt: number) => void;
}

export function ReschedulePicker({ ticket, busy, onPick }: ReschedulePickerProps) {
  const now = useNow(MINUTE_MS);
  const load = useLoadOf(ticket.id, fetchBookingBusy);
  const [dayKey, setDayKey] = useState<string | null>(null);
  const [timeId, setTimeId] = useState<string | null>(null);
  // Stands after all the hooks, so their order is the same before and after the data arrives.
  // Below it, load.data is set.
  if (!load.data) return <ListStatus load={load} rows={null} emptyText="" />;

  const grid = rescheduleGrid(now, load.data.busy, ticket, load.data.hours ?? null);
  // The day chips compare with open by identity, so it has to be an element of this grid. Choosing
  // another day leaves timeId as it was, and rescheduleChoice decides whether that still makes a
  // pick. Until picked is set, the send button stays disabled.
  const { open, picked } = rescheduleChoice(grid, dayKey, timeId);
  return (
    <View style={styles.picker}>
      <AppText variant="hint">{ru.tickets.rescheduleHint}</AppText>
      <View style={styles.days}>
        {grid.map((day) => (
          <PanelPick
            key={day.key}
            label={dayChipLabel(day)}
            selected={day === open}
            disabled={day.free === 0}
            onPress={() => setDayKey(day.key)}
            style={[styles.day, day.free === 0 && styles.full]}
          />
        ))}
      </View>
      {open && (
        <CellStrip
          key={open.key}
          items={open.times.filter(({ state }) => state === 'free')}
          isChosen={({ id }) => id === timeId}
          least={71}
        >
          {({ id, time }, minWidth) => (
            <Chip
              key={id}
              label={time}
              selected={id === timeId}
              onPress={() => setTimeId(id)}
              style={{ minWidth }}
            />
          )}
        </CellStrip>
      )}
      <PrimaryButton
        title={ru.tickets.rescheduleSend}
        busy={busy}
        disabled={!picked}
        onPress={() => picked && onPick(picked.slot.at.getTime())}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { gap: 16 },
  days: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  day: { minWidth: '18%', paddingHorizontal: 4 },
  full: { opacity: 0.4 },
});
