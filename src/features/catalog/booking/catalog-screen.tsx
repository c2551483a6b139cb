/*
 * Runs the booking screen: it gathers orders, stock, prices and content from their stores, holds
 * the draft, and shows the picker and form or, after a booking, its recap. Data goes one way: the
 * stores and the draft go into bookingView, its `ready` goes into useSendBooking, and the children
 * change the draft through `setDraft`. The loads start in an effect after the first render, so the
 * screen begins with an empty frame. Hooks stand above the early returns, because React needs the
 * same hooks in the same order on each render.
 */
import { resolveHiddenLines } from '@tavo/domain/bikes';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useLocalSearchParams } from 'expo-router';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { API_URL } from '@/config';
import type { LoadedState } from '@/core/loaded-store';
import { messageFor } from '@/core/messages';
import { useNow } from '@/core/use-now';
import { useRetry } from '@/core/use-retry';
import { canOrderMore } from '@/features/catalog/orders/order-views';
import { orders, useOrders } from '@/features/catalog/orders/orders';
import type { OrdersState } from '@/features/catalog/orders/orders-store';
import { pickupDayChips } from '@/features/catalog/orders/pickup-days';
import { ModelPicker } from '@/features/catalog/picker/model-picker';
import { pickerModels, unpricedModels } from '@/features/catalog/picker/picker-models';
import { activeIndex, pickerSlides } from '@/features/catalog/picker/picker-slides';
import { UnpricedModels } from '@/features/catalog/picker/unpriced-models';
import { usePrices } from '@/features/catalog/prices/prices';
import { stock, useStock } from '@/features/catalog/stock/stock';
import { waitlist } from '@/features/catalog/waitlist/waitlist';
import { content, useContent } from '@/features/content/publications/content';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { goBackOr } from '@/ui/navigation/go-back';
import { useUnfinished } from '@/ui/navigation/unfinished';
import { AppScreen } from '@/ui/screens/screens';
import { bookingView } from './booking-view';
import { BookingBar } from './components/booking-bar';
import { BookingForm, SCREEN_MARGIN } from './components/booking-form';
import { BookingSent } from './components/booking-sent';
import { CatalogHeader } from './components/catalog-header';
import { ConfirmBookingSheet } from './components/confirm-booking-sheet';
import { useBookingDraft, useKeptDraft } from './use-booking-draft';
import { useSendBooking } from './use-send-booking';

/** The rider picks a bike, its batteries and a time, and books. */
export function CatalogScreen() {
  // A parameter repeated in the address arrives as an array; such a value is ignored further down
  // and counts as no wish.
  const { modelId: wantedLine } = useLocalSearchParams<{ modelId?: string | string[] }>();
  const park = useOrders(wholeState);
  const look = useContent((state) => state.look);
  const { firstRentDiscount } = park;
  const { availability, status: stockStatus, error: stockError } = useStock();

  const { models, unpriced, arePricesKnown } = useShownModels();
  // Rebuilt when one of these three changes, so typing a comment or picking a day doesn't make new
  // slides.
  const slides = useMemo(
    () => pickerSlides(models, look, availability, API_URL),
    [models, look, availability],
  );

  // `isLoaded` tells the hook whether `models` already reflects the park's prices and hidden lines
  // or is still the list shown before they arrive.
  const [draft, setDraft] = useBookingDraft({
    models,
    isLoaded: arePricesKnown,
    wantedLine: typeof wantedLine === 'string' ? wantedLine : null,
  });
  const selectedIndex = activeIndex(models, draft.modelId);
  // With no models the lookup finds nothing, and null stands for an empty park in the view and the
  // form.
  const model = models[selectedIndex] ?? null;
  // What can be booked changes by the minute: within one, all that follows from it stays the same.
  const now = Math.floor(useNow(MINUTE_MS) / MINUTE_MS) * MINUTE_MS;
  // `now` is cut to the full minute: 10:07:42 becomes 10:07:00. It is equal for all renders within
  // that minute, so the chips are kept.
  const days = useMemo(() => pickupDayChips(now), [now]);
  const view = bookingView({
    draft,
    model,
    days,
    availability,
    firstRentDiscount,
    arePricesKnown,
    now,
  });
  const booking = useSendBooking(view.ready, draft.modelId);
  // Once there is a recap the draft has become an order, so null is passed in place of a draft to
  // keep.
  useKeptDraft(booking.recap ? null : draft);
  // The time is what a rider picks last.
  useUnfinished(draft.pickupSlot !== null && !booking.recap);

  /** The app may end before the answer: its next run has to know what to look for. */
  function send() {
    // These ids are noted before sending, so an order that turns up later can be told from those
    // that were there already.
    const known = park.orders.map(({ id }) => id);
    // `...current` comes last, so a list from an earlier attempt wins. If the first try noted
    // ["a"] and a retry finds ["a", "b"], the draft keeps ["a"], and "b" still counts as new.
    // Swapping the two would lose that.
    setDraft((current) => ({ sentBeside: known, ...current }));
    void booking.send();
  }

  // useState holds on to the draft of the first render, so this is the list kept from an earlier
  // run. The one that send() adds later doesn't change it, and so doesn't start the effect and its
  // loads again.
  const [{ sentBeside }] = useState(draft);
  // The four calls don't wait for each other, and a slow one doesn't delay the rest.
  // `orders.begin` gets the kept list, which lets it look for a booking whose answer was missed.
  useEffect(() => {
    void orders.begin(sentBeside);
    void stock.load();
    void content.load();
    void waitlist.load();
  }, [sentBeside]);
  useRetry(stockError, stock.retry);

  // Waits for orders and stock to finish, not to succeed. Failed orders take over the screen with
  // a retry button, while failed stock lets the form through and is retried by the hook above.
  if (isPending(park.status) || isPending(stockStatus)) return <Frame />;
  if (park.status === 'error') {
    return (
      <Frame>
        <View style={styles.failure}>
          <AppText variant="heading">{ru.orders.loadFailed}</AppText>
          <AppText variant="hint">{messageFor(park.error)}</AppText>
          <PrimaryButton title={ru.common.retry} onPress={() => void orders.load()} />
        </View>
      </Frame>
    );
  }

  // With too many open orders the form stays readable, but the bar goes and the form tells why.
  const isOpenForMore = canOrderMore(park.orders);
  // The two frames have different keys, so React builds a new one for the recap and doesn't reuse
  // the form's, with its scroll position. An error shows in one place at a time: in the sheet
  // while it is open, otherwise in the form. The sheet stays mounted and is switched by `visible`.
  return (
    <View style={styles.fill}>
      {booking.recap ? (
        <Frame key="sent">
          <BookingSent recap={booking.recap} isEarlier={booking.isEarlier} onDone={close} />
        </Frame>
      ) : (
        <Frame key="form">
          {slides.length > 0 && (
            <View style={styles.bleed}>
              <ModelPicker slides={slides} selectedIndex={selectedIndex} change={setDraft} />
            </View>
          )}
          <BookingForm
            draft={draft}
            change={setDraft}
            model={model}
            view={view}
            days={days}
            now={now}
            availability={availability}
            canOrderMore={isOpenForMore}
            error={booking.isSheetOpen ? null : booking.error}
            soon={<UnpricedModels models={unpriced} look={look} apiUrl={API_URL} />}
          />
        </Frame>
      )}
      {isOpenForMore && !booking.recap && (
        <BookingBar disabled={view.ready === null} onPress={booking.openSheet} />
      )}
      <ConfirmBookingSheet
        visible={booking.isSheetOpen}
        view={booking.confirm}
        sending={booking.isSending}
        error={booking.isSheetOpen ? booking.error : null}
        onConfirm={send}
        onClose={booking.closeSheet}
      />
    </View>
  );
}

function Frame({ children }: { children?: ReactNode }) {
  return <AppScreen header={header}>{children}</AppScreen>;
}

function close() {
  goBackOr('/home');
}

/**
 * One element for all renders, so React sees the same header and can skip it. `close` can be used
 * here because it is a hoisted function and needs nothing from the screen.
 */
const header = <CatalogHeader onBack={close} />;

const isPending = (status: LoadedState['status']) => status === 'idle' || status === 'loading';

/**
 * Kept outside the component so that the selector is the same function on each render.
 */
const wholeState = (state: OrdersState) => state;

function useShownModels() {
  const prices = usePrices();
  // The result changes together with `prices` and not with each render; the slides memo relies on
  // `models` staying the same array. Before prices arrive, the lines are resolved from an empty
  // list.
  return useMemo(() => {
    const hidden = resolveHiddenLines(prices?.lines ?? []);
    return {
      models: pickerModels(hidden),
      unpriced: unpricedModels(hidden),
      arePricesKnown: prices !== null,
    };
  }, [prices]);
}

/**
 * `bleed` takes back the screen's margin on both sides, so the picker runs from edge to edge.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bleed: { marginHorizontal: -SCREEN_MARGIN },
  failure: { gap: 14, paddingTop: 40 },
});
