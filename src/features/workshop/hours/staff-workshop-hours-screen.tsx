/*
 * Lets staff with the right permission edit the workshop's weekly hours and special days. The page
 * loads the hours and reloads them on return; the editor keeps a draft of the week over them.
 * Every change takes the same path through save: load the latest hours, merge or check against
 * them, send, then put the answer in place of the loaded data. One action runs at a time for the
 * whole editor, so its controls are disabled together.
 */
import type { WorkshopDayRow, WorkshopHours } from '@tavo/contract/schemas/workshop-hours';
import { Redirect } from 'expo-router';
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
import { useOnReturn } from '@/ui/navigation/use-on-return';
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
import { changedWeek, checkDay, hoursFailureText, weekDraft } from './hours-views';

const texts = ru.hours208;

/**
 * The keys also define Change, so a new kind of change needs its text here.
 */
const DONE_TEXTS = { week: texts.weekSaved, add: texts.added, remove: texts.removed };
type Change = keyof typeof DONE_TEXTS;

export function StaffWorkshopHoursScreen() {
  // The page is a component of its own, so nothing is loaded for someone who is redirected.
  return useCan('editWorkshopHours') ? <HoursPage /> : <Redirect href="/workshop" />;
}

function HoursPage() {
  const load = useLoad(fetchWorkshopHours, 'workshop-hours');
  useOnReturn(load.reload);
  return (
    <AppScreen header={<SettingsHeader title={texts.title} hint={texts.hint} />}>
      {load.data ? (
        <HoursEditor
          hours={load.data}
          reload={load.reload}
          onLoaded={(hours) => load.updateData(() => hours)}
        />
      ) : (
        <ListStatus load={load} rows={null} emptyText="" />
      )}
      <SettingsActions />
    </AppScreen>
  );
}

interface HoursEditorProps {
  hours: WorkshopHours;
  reload: () => Promise<void>;
  onLoaded: (hours: WorkshopHours) => void;
}

function HoursEditor({ hours, reload, onLoaded }: HoursEditorProps) {
  const [week, setWeek, over] = useRecordDraft(weekDraft(hours));
  const { busy, running, run } = useAction<Change>();

  /** Answers whether it was saved. */
  async function save(name: Change, call: () => Promise<WorkshopHours>) {
    // Serves the whole call, so a failed load or a refused check is reported like a failed save.
    function onFailure(error: unknown) {
      showToast(hoursFailureText(error), 'error');
      // The park may have done it all the same, and only what differs can be saved.
      void reload();
    }
    const saved = await run(call, { name, onFailure });
    if (!saved) return false;
    onLoaded(saved);
    showToast(DONE_TEXTS[name]);
    return true;
  }

  /** A colleague may have changed the hours: they stay, and are shown also when the save fails. */
  async function loadLatest() {
    const latest = await fetchWorkshopHours();
    onLoaded(latest);
    return latest;
  }

  // Compares the draft with the hours on screen. It drives the button and also fixes which
  // weekdays are sent.
  const changed = changedWeek(week, hours).map(({ weekday }) => weekday);

  async function saveWeek() {
    // Puts the user's edits over the latest week, then sends only the weekdays that were changed
    // when the button was pressed. If the user edited Monday and a colleague has meanwhile saved
    // Friday, only Monday goes out and Friday stays as the colleague left it.
    const rows = over(weekDraft(await loadLatest()));
    return saveWorkshopWeek(rows.filter(({ weekday }) => changed.includes(weekday)));
  }

  async function addDay({ day, ...body }: WorkshopDayRow, check: (latest: WorkshopHours) => void) {
    // The check throws to stop the save, so it has to run before the request. It belongs to the
    // card, which knows what the user saw when choosing the day.
    check(await loadLatest());
    return saveWorkshopDay(day, body);
  }

  async function removeDay(day: string) {
    // Here hours are those on screen at the press, even though loadLatest has just replaced the
    // loaded data. A day that a colleague has already removed passes the check, and the removal is
    // still sent.
    checkDay({ day }, hours, await loadLatest());
    return removeWorkshopDay(day);
  }

  return (
    <View style={styles.editor}>
      <SettingsGroup>{texts.weekTitle}</SettingsGroup>
      <WeekCard week={week} durationMin={hours.durationMin} disabled={busy} onChange={setWeek} />
      <PrimaryButton
        title={changed.length > 0 ? texts.saveWeek : texts.noChanges}
        disabled={busy || changed.length === 0}
        busy={running === 'week'}
        onPress={() => void save('week', saveWeek)}
      />

      <SettingsGroup>{texts.daysTitle}</SettingsGroup>
      <AppText variant="hint">{texts.daysHint}</AppText>
      <DayExceptions
        hours={hours}
        disabled={busy}
        onRemove={(day) => save('remove', () => removeDay(day))}
      />

      <SettingsGroup>{texts.addTitle}</SettingsGroup>
      <NewDayCard
        hours={hours}
        disabled={busy}
        busy={running === 'add'}
        onAdd={(day, check) => save('add', () => addDay(day, check))}
      />
    </View>
  );
}

const styles = StyleSheet.create({ editor: { gap: 10 } });
