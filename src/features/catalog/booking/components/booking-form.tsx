/*
 * Lays out the booking form from the top down: equipment, errors and waitlist, batteries and term,
 * gear, day and time, comment, and last the sums with a hint. It holds no draft state: values come
 * from `draft`, what follows from them comes from `view`, and the parts report back through the
 * one `change`. Sections without content are left out, so the form gets shorter when the park has
 * no model, no window is left or no sum is known.
 */
import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import { modelWaitable } from '@tavo/domain/waitlist';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type PickupDayChip, pickupSlotChips } from '@/features/catalog/orders/pickup-days';
import { pickerEquipment } from '@/features/catalog/picker/bike-equipment';
import { EquipmentList } from '@/features/catalog/picker/equipment-list';
import type { PickerModel } from '@/features/catalog/picker/picker-models';
import { WaitlistButton } from '@/features/catalog/waitlist/waitlist-button';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { KeepInView } from '@/ui/screens/keep-in-view';
import type { BookingDraft, ChangeDraft } from '../booking-draft';
import { pickedDayText } from '../booking-texts';
import type { BookingView } from '../booking-view';
import { ExtraBatteryChoice, MainBatteryChoice } from './battery-choice';
import { BOOKING_BAR_SPACE } from './booking-bar';
import { Calculation } from './calculation';
import { CommentChoice } from './comment-choice';
import { DayChoice } from './day-choice';
import { GearChoice } from './gear-choice';
import { SlotChoice } from './slot-choice';
import { TermChoice } from './term-choice';

interface BookingFormProps {
  draft: BookingDraft;
  change: ChangeDraft;
  /** The shown card; null while the park shows no model. */
  model: PickerModel | null;
  /**
   * Worked out from the same draft, days and stock that are passed beside it; a view from an older
   * draft would put notes under the wrong choice.
   */
  view: BookingView;
  days: readonly PickupDayChip[];
  now: number;
  availability: AvailabilityResponse;
  /**
   * False also hides the booking bar on the screen, so the form has to give the reason.
   */
  canOrderMore: boolean;
  /** Why the last booking failed. */
  error: string | null;
  /** What the park will rent out soon. */
  soon: ReactNode;
}

/** The margin of the screen, which rows that scroll sideways run across. */
export const SCREEN_MARGIN = 16;

/** Comes into view with a failure, or the bar would cover it and the waitlist button below it. */
const BELOW_ERROR = BOOKING_BAR_SPACE + 120;

/** The sheet closes when its bike is gone; any other failure has been read in it. */
const isNews = (error: string) => error === ru.waitlist.taken || error === ru.orders.stockTaken;

export function BookingForm(props: BookingFormProps) {
  const { draft, change, model, view, days, now, availability, canOrderMore, error, soon } = props;
  const { modelId, term, startDate, pickupSlot, extraBattery, helmet, gloves, comment } = draft;
  const { dayIndex, stockBlock, extraAh, calculation, hint } = view;
  // Depends on the day and on `now`, which the screen cuts to the minute, so the chips last
  // through a minute of typing. An empty list hides the whole time section.
  const slots = useMemo(() => pickupSlotChips(startDate, now), [startDate, now]);
  // A new object on each render, but it is spread into the parts, so their memo compares the four
  // values and not this object. It is null without a model, which drops batteries and term
  // together.
  const choice = model && { model, modelId, term, change };

  // KeepInView gets a message for the two stock failures and null for the rest, though the text is
  // drawn either way. It asks for 96 + 120 = 216 below the error, enough for the bar and the
  // button. The waitlist part is keyed by line, so another bike gets a new button and not the
  // state of the last one. Too many open orders outrank the hint, because filling in what is
  // missing wouldn't help then.
  return (
    <View>
      <EquipmentList items={pickerEquipment(model)} />
      {error !== null && (
        <KeepInView message={isNews(error) ? error : null} roomBelow={BELOW_ERROR}>
          <AppText variant="hint" style={styles.note}>
            {error}
          </AppText>
        </KeepInView>
      )}
      {model && modelWaitable(model.line, availability) && (
        <View key={model.line} style={styles.part}>
          <WaitlistButton modelId={model.line} modelName={model.name} />
        </View>
      )}
      {soon}

      {choice && (
        <>
          <MainBatteryChoice {...choice} isOut={stockBlock === 'model'} />
          <TermChoice {...choice} />
          {extraAh !== null && (
            <View style={styles.part}>
              <ExtraBatteryChoice
                {...choice}
                isOn={extraBattery}
                extraAh={extraAh}
                isOut={stockBlock === 'extra'}
              />
            </View>
          )}
        </>
      )}
      <GearChoice helmet={helmet} gloves={gloves} change={change} />

      <View style={styles.when}>
        <SectionLabel>{ru.orders.whenLabel}</SectionLabel>
        <AppText variant="hint" style={styles.picked}>
          {pickedDayText(startDate, dayIndex)}
        </AppText>
      </View>
      <DayChoice days={days} picked={startDate} margin={SCREEN_MARGIN} change={change} />
      <AppText variant="hint" style={styles.note}>
        {ru.picker5.dayOffHint}
      </AppText>
      {slots.length > 0 && (
        <>
          <SectionLabel>{ru.picker5.timeLabel}</SectionLabel>
          <SlotChoice slots={slots} picked={pickupSlot} change={change} />
        </>
      )}
      <View style={styles.comment}>
        <CommentChoice comment={comment} change={change} />
      </View>

      {calculation && <Calculation {...calculation} />}
      {(!canOrderMore || hint !== null) && (
        <AppText variant="hint" style={styles.note}>
          {canOrderMore ? hint : ru.orders.tooManyOpen}
        </AppText>
      )}
      <View style={styles.barSpace} />
    </View>
  );
}

/**
 * `barSpace` ends the form with the height that the floating bar covers, so the last hint can be
 * scrolled clear of it. `when` wraps, which lets a long day text move below its label on a narrow
 * screen.
 */
const styles = StyleSheet.create({
  part: { marginTop: 14 },
  comment: { marginTop: 8 },
  note: { marginTop: 10, marginHorizontal: 4 },
  when: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
  },
  picked: { marginHorizontal: 4, marginBottom: 6 },
  barSpace: { height: BOOKING_BAR_SPACE },
});
