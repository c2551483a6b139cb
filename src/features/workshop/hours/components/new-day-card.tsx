/*
 * Lets staff pick one of the coming days, mark it as closed or give it its own hours, and add a
 * note. Pressing the button builds the day and passes it to onAdd with a check, which the parent
 * runs on freshly loaded hours before it saves. The check compares them with the hours seen when
 * the day was chosen, so a colleague's newer entry is not overwritten unnoticed.
 */
import type { WorkshopDayRow, WorkshopHours } from '@tavo/contract/schemas/workshop-hours';
import { MINUTE_MS, nskDayKey } from '@tavo/domain/park-time';
import { EXCEPTION_NOTE_MAX } from '@tavo/domain/workshop-hours';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDraft } from '@/core/use-draft';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { CellStrip } from '@/ui/controls/cell-strip';
import { AppField } from '@/ui/controls/field';
import { Segmented } from '@/ui/controls/segmented';
import { Chip } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { checkDay, pickDays } from '../hours-views';
import { HoursSteppers } from './hours-steppers';

interface NewDayCardProps {
  hours: WorkshopHours;
  disabled: boolean;
  busy: boolean;
  /** Has the latest hours checked before it sends, and answers whether the day was saved. */
  onAdd: (day: WorkshopDayRow, check: (latest: WorkshopHours) => void) => Promise<boolean>;
}

const texts = ru.hours208;

const KINDS = [
  { key: 'off', label: texts.kindOff },
  { key: 'hours', label: texts.kindHours },
] as const;

export function NewDayCard({ hours, disabled, busy, onAdd }: NewDayCardProps) {
  const today = nskDayKey(useNow(MINUTE_MS));
  const [picked, setPicked] = useState(today);
  /** As they were when the day was chosen; null once a try has shown the latest. */
  const [seen, setSeen] = useState<WorkshopHours | null>(hours);
  // The card may stand open over midnight.
  const chosen = picked < today ? today : picked;
  const [kind, setKind] = useState<(typeof KINDS)[number]['key']>('off');
  // Starts at 10:00 to 17:00, that is 600 to 1020 minutes. The span is sent for a closed day too,
  // where isOpen is false.
  const [span, setSpan] = useState({ openMin: 10 * 60, closeMin: 17 * 60 });
  const [note, setNote, clearNote] = useDraft('');

  async function add() {
    // Built once per press, so the day that is checked is also the day that is sent, even if
    // midnight passes in between. A note of nothing but spaces becomes null.
    const day = { day: chosen, isOpen: kind === 'hours', ...span, note: note.trim() || null };
    const check = (latest: WorkshopHours) => {
      // Has to come before checkDay, which may throw. This press still compares with the old value
      // of seen, since the state change only shows in the next render. After a refusal the next
      // press falls back to hours, which by then include the colleague's entry, so a deliberate
      // second try can replace it.
      setSeen(null);
      checkDay(day, seen ?? hours, latest);
    };
    // A failed save keeps the note for another try.
    if (await onAdd(day, check)) clearNote(note);
  }

  return (
    <Card>
      <View style={styles.choices}>
        <CellStrip items={pickDays(today)} isChosen={({ day }) => day === chosen} least={98}>
          {({ day, label }, minWidth) => (
            <Chip
              key={day}
              label={label}
              selected={day === chosen}
              onPress={() => {
                setPicked(day);
                // Choosing a day again takes a new snapshot, because the user now decides by the
                // hours on screen.
                setSeen(hours);
              }}
              style={{ minWidth }}
            />
          )}
        </CellStrip>
        <Segmented options={KINDS} value={kind} onChange={setKind} />
        {kind === 'hours' && <HoursSteppers row={span} disabled={disabled} onChange={setSpan} />}
      </View>
      <AppField
        accessibilityLabel={texts.notePlaceholder}
        placeholder={texts.notePlaceholder}
        maxLength={EXCEPTION_NOTE_MAX}
        value={note}
        onChangeText={setNote}
      />
      <PrimaryButton
        title={texts.add}
        disabled={disabled}
        busy={busy}
        onPress={() => void add()}
        style={styles.add}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  choices: { gap: 12 },
  add: { marginTop: 14 },
});
