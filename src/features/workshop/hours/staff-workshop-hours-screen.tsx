import type { WorkshopHours } from '@tavo/contract/schemas/workshop-hours';
import { Redirect } from 'expo-router';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { useLoad } from '@/core/use-load';
import { useRecordDraft } from '@/core/use-record-draft';
import { useCan } from '@/features/staff/panel/panel';
import {
  SettingsActions,
  SettingsGroup,
  SettingsHeader,
} from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { showToast } from '@/ui/sheets/toast-store';
import { DayExceptions } from './components/day-exceptions';
import { NewDayCard } from './components/new-day-card';
import { WeekCard } from './components/week-card';
import {
  fetchWorkshopHours,
  removeWorkshopDay,
  saveWorkshopDay,
  saveWorkshopWeek,
} from './hours-calls';
import { changedWeek, hoursFailureText, weekDraft } from './hours-views';

const texts = ru.hours208;

const DONE_TEXTS = { week: texts.weekSaved, add: texts.added, remove: texts.removed };
type Change = keyof typeof DONE_TEXTS;

export function StaffWorkshopHoursScreen() {
  return useCan('editWorkshopHours') ? <HoursPage /> : <Redirect href="/workshop" />;
}

function HoursPage() {
  const load = useLoad(fetchWorkshopHours, 'workshop-hours');
  return (
    <AppScreen header={<SettingsHeader title={texts.title} hint={texts.hint} />}>
      {load.data ? (
        <HoursEditor hours={load.data} onSaved={(hours) => load.updateData(() => hours)} />
      ) : (
        <ListStatus load={load} rows={null} emptyText="" />
      )}
      <SettingsActions />
    </AppScreen>
  );
}

interface HoursEditorProps {
  hours: WorkshopHours;
  onSaved: (hours: WorkshopHours) => void;
}

function HoursEditor({ hours, onSaved }: HoursEditorProps) {
  const [week, setWeek] = useRecordDraft(useMemo(() => weekDraft(hours), [hours]));
  const { busy, running, run } = useAction<Change>();

  /** Answers whether it was saved. */
  async function save(name: Change, call: () => Promise<WorkshopHours>) {
    const onFailure = (error: unknown) => showToast(hoursFailureText(error), 'error');
    const saved = await run(call, { name, onFailure });
    if (!saved) return false;
    onSaved(saved);
    showToast(DONE_TEXTS[name]);
    return true;
  }

  const changed = changedWeek(week, hours);
  return (
    <View style={styles.editor}>
      <SettingsGroup>{texts.weekTitle}</SettingsGroup>
      <WeekCard week={week} durationMin={hours.durationMin} disabled={busy} onChange={setWeek} />
      <PrimaryButton
        title={changed.length > 0 ? texts.saveWeek : texts.noChanges}
        disabled={busy || changed.length === 0}
        busy={running === 'week'}
        onPress={() => void save('week', () => saveWorkshopWeek(changed))}
      />

      <SettingsGroup>{texts.daysTitle}</SettingsGroup>
      <AppText variant="hint">{texts.daysHint}</AppText>
      <DayExceptions
        hours={hours}
        disabled={busy}
        onRemove={(day) => save('remove', () => removeWorkshopDay(day))}
      />

      <SettingsGroup>{texts.addTitle}</SettingsGroup>
      <NewDayCard
        disabled={busy}
        busy={running === 'add'}
        onAdd={(day, body) => save('add', () => saveWorkshopDay(day, body))}
      />
    </View>
  );
}

const styles = StyleSheet.create({ editor: { gap: 10 } });
