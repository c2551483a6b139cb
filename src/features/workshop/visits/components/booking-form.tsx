/*
 * Lets a rider book a visit: he gives the bike, the reasons, some details and a time, and the form
 * sends them together. What he enters lives in local state, while the busy times, the hours and
 * whether he rents a bike come from the workshop store. On each render the grid is taken first,
 * then the picked time is looked up in it, and the button and its hint follow from that. While the
 * form is on view, a timer keeps the busy times fresh.
 */
import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import { useOnView } from '@/ui/navigation/use-on-view';
import { showToast } from '@/ui/sheets/toast-store';
import { themedStyles } from '@/ui/theme/theme';
import { radii } from '@/ui/theme/tokens';
import { bikeChoice, canSubmit, DETAILS_MAX, submitHint } from '../booking-form-view';
import { bookingGrid, gridRange, pickedTime } from '../booking-grid';
import { rejectedNotice } from '../visit-views';
import { useWorkshop, workshop } from '../visits';
import { workshopFailure } from '../visits-failure';
import { BikeFields } from './bike-fields';
import { ReasonsField } from './reasons-field';
import { SlotPicker } from './slot-picker';

const REFRESH_MS = 30_000;

const texts = ru.workshop;

export function BookingForm({ tickets }: { tickets: readonly RiderTicket[] }) {
  const styles = useStyles();
  const now = useNow(MINUTE_MS);
  const days = useFreshGrid(now);
  // While this is null the bike fields stay hidden, and the booking goes out without a bike.
  const hasRentalBike = useWorkshop((state) => state.hasRentalBike);
  const [bikeDraft, setBikeDraft] = useState({ isOwn: false, model: '', isHuman: false });
  const [reasons, setReasons] = useState<string[]>([]);
  const [details, setDetails] = useState('');
  // Just the id is kept, and pickedTime looks it up in the current grid. If a refresh shows the
  // time as taken, picked turns null while timeId stays, and that difference brings up the warning
  // that the slot is gone.
  const [timeId, setTimeId] = useState<string | null>(null);
  const { busy, run } = useAction();

  const notice = rejectedNotice(tickets, now);
  const picked = pickedTime(days, timeId);
  const { bike, isComplete } = bikeChoice(hasRentalBike, bikeDraft);
  const isReady = canSubmit(reasons, picked);

  // A refusal from create has to throw past the toast, so that the rider isn't told that the
  // booking was sent.
  async function book(slotAt: number) {
    await workshop.create(reasons, details, slotAt, bike);
    showToast(texts.sent);
  }

  // Dropping the time makes the rider choose again instead of sending a refused slot twice. With
  // timeId null the warning about a lost slot stays away too, and the toast alone explains.
  function onFailure(error: unknown) {
    setTimeId(null);
    showToast(workshopFailure(error), 'error');
  }

  // An empty grid doesn't claim that a slot is gone, hence the test on days.length. The test of
  // picked in onPress is there for the type as well, since the disabled button already covers
  // null. The complaint about the rider's own bike waits until reasons and time are both chosen;
  // before that the hint asks for those.
  return (
    <View style={styles.form}>
      {notice !== null && (
        <View role="alert" aria-live="polite" style={styles.notice}>
          <AppText style={styles.warning}>{notice}</AppText>
        </View>
      )}
      {hasRentalBike !== null && (
        <BikeFields
          mayChoose={hasRentalBike}
          isPersonal={bike?.kind === 'personal'}
          draft={bikeDraft}
          onChange={setBikeDraft}
        />
      )}
      <AppText variant="cardTitle">{texts.whatHappened}</AppText>
      <View>
        <ReasonsField reasons={reasons} onChange={setReasons} />
        <AppField
          multiline
          accessibilityLabel={texts.detailsLabel}
          placeholder={texts.detailsPlaceholder}
          hint={texts.detailsCount(details.length, DETAILS_MAX)}
          maxLength={DETAILS_MAX}
          value={details}
          onChangeText={setDetails}
        />
      </View>
      <View style={styles.when}>
        <AppText variant="cardTitle">{texts.when}</AppText>
        <AppText variant="hint">{gridRange(days)}</AppText>
      </View>
      <SlotPicker days={days} timeId={timeId} onPickTime={setTimeId} />
      {timeId !== null && !picked && days.length > 0 && (
        <AppText style={styles.warning}>{texts.slotGone}</AppText>
      )}
      <PrimaryButton
        title={texts.submit}
        busy={busy}
        disabled={!isComplete || !isReady}
        onPress={() => picked && void run(() => book(picked.slot.at.getTime()), { onFailure })}
      />
      <AppText variant="hint" style={styles.hint}>
        {isReady && !isComplete ? texts.ownBikeInvalid : submitHint(reasons, picked)}
      </AppText>
    </View>
  );
}

/** Nobody is told when another rider books, so the free times are asked for again and again. */
function useFreshGrid(now: number) {
  const busy = useWorkshop((state) => state.busy);
  const hours = useWorkshop((state) => state.hours);
  const isOnView = useOnView();

  // The first refresh comes 30 seconds after the form comes on view, not at once. Leaving the view
  // clears the timer, so a hidden form sends no requests.
  useEffect(() => {
    if (!isOnView) return undefined;
    const timer = setInterval(() => void workshop.refreshAvailability(), REFRESH_MS);
    return () => clearInterval(timer);
  }, [isOnView]);

  // Times pass by the minute: a keystroke needn't work out some hundred of them again.
  const minute = Math.ceil(now / MINUTE_MS) * MINUTE_MS;
  // At 20 seconds past 10:00 the minute is rounded up to 10:01, and renders until then reuse the
  // same grid. Rounding up also means that the grid is built as if 10:01 had come, never with a
  // time behind the clock it was given. The saving depends on busy and hours keeping their
  // identity in the store while unchanged.
  return useMemo(() => bookingGrid(minute, busy, hours), [minute, busy, hours]);
}

/**
 * The notice's background adds the alpha 1f to the gold: 31 of 255, about 12%, which needs a
 * six-digit hex colour.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    form: { gap: 12 },
    notice: { padding: 14, borderRadius: radii.m, backgroundColor: `${palette.gold}1f` },
    warning: { fontSize: 14, lineHeight: 20, color: palette.gold },
    when: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'baseline',
      justifyContent: 'space-between',
      columnGap: 10,
      marginTop: 6,
    },
    hint: { textAlign: 'center' },
  }),
);
