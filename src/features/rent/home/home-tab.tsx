/*
 * Draws the home tab and leads from it to the catalogue, the rent and the bonuses. HomeTab starts
 * the loads tied to focus and draws nothing until the profile is there. MyBike then joins the
 * profile, the orders and the clock into one home model, which its cards share, so they cannot
 * disagree about the rider's state. The two sheets, for the invitation and for the bike's specs,
 * are opened by local state that lives beside them.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { API_URL } from '@/config';
import { useNow } from '@/core/use-now';
import { outcomeOf, useUnknown } from '@/core/use-unknown';
import { PromoSheet } from '@/features/account/bonuses/promo-sheet';
import { promoSheet } from '@/features/account/bonuses/promo-views';
import { useProfile } from '@/features/account/profile/profile';
import { MoreBike } from '@/features/catalog/orders/more-bike';
import { openOrders, orderCard, pickBikeBlockedHint } from '@/features/catalog/orders/order-views';
import { orders, useOrders } from '@/features/catalog/orders/orders';
import { bikePhotoOf } from '@/features/catalog/picker/bike-photos';
import { prices } from '@/features/catalog/prices/prices';
import { homeHeroMedia } from '@/features/content/look/bike-media';
import { content, useContent } from '@/features/content/publications/content';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { useDoubleBackExit } from '@/ui/navigation/use-double-back-exit';
import { useFresh } from '@/ui/navigation/use-fresh';
import { useOnFocus } from '@/ui/navigation/use-on-focus';
import { AppScreen } from '@/ui/screens/screens';
import { ClientHeader } from '../header/client-header';
import { BikeHero } from './components/bike-hero';
import { SpecsSheet } from './components/bike-specs-sheet';
import { HomeTiles } from './components/home-tiles';
import { ParkNews } from './components/park-news';
import { RentBarCard, RentUnitsCard } from './components/rent-cards';
import { VerifyCard } from './components/verify-card';
import { type HomeModel, homeModel } from './home-model';

/**
 * These stand outside the components, so the children get the same function on every render.
 */
const openCatalog = () => openScreen('/catalog');
const openRent = () => openScreen('/rent');
const openBonuses = () => openScreen('/bonuses');

export function HomeTab() {
  const me = useProfile((state) => state.me);
  useDoubleBackExit();
  useOnFocus(orders.load);
  useOnFocus(prices.load);
  useFresh(content);
  // Stays below the hooks: React needs the same hooks in the same order on each render, with a
  // profile or without. The loads above are therefore set up even while `me` is empty.
  if (!me) return null;
  return (
    <AppScreen tabBar header={<ClientHeader />}>
      <ParkNews />
      <Invitation code={me.riderCode} />
      <MyBike me={me} />
    </AppScreen>
  );
}

/**
 * The sheet stays mounted and is closed by a null `sheet`; its content is worked out only while it
 * is open.
 */
function Invitation({ code }: { code: string }) {
  const look = useContent((state) => state.look);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <TextButton small inline title={ru.referrals.title} onPress={() => setIsOpen(true)} />
      <PromoSheet
        sheet={isOpen ? promoSheet(look, 'friend') : null}
        code={code}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
}

function MyBike({ me }: { me: Me }) {
  const look = useContent((state) => state.look);
  const ownOrders = useOrders((state) => state.orders);
  // Kept here because the hero opens the sheet while the sheet itself is drawn as the hero's
  // sibling at the end of the cards.
  const [specsOpen, setSpecsOpen] = useState(false);

  // Goes into the model so that, while the orders are unknown, a rider without a bike reads the
  // neutral title and not the one for having none.
  const areOrdersUnknown = useUnknown(useOrders(outcomeOf));
  // The time is asked for in minute steps, which is fine enough for texts that count in days.
  const model = homeModel(me, useNow(MINUTE_MS), areOrdersUnknown);
  // Only the first open order reaches the hero. With no open orders the name is undefined and the
  // hero gets null.
  const [openOrder] = openOrders(ownOrders);
  // One hint serves both places that offer a bike, the hero and MoreBike, so both are blocked for
  // the same reason.
  const blockedHint = pickBikeBlockedHint(ownOrders);
  // The two title lines are joined by a line break into one text. BikeLine and MoreBike appear
  // only with a bike; the other cards get the model in either case and decide for themselves what
  // to show.
  return (
    <View style={styles.cards}>
      <AppText variant="title">{`${model.titleTop}\n${model.titleBottom}`}</AppText>
      {model.hasBike && <BikeLine model={model} />}
      <BikeHero
        model={model}
        media={homeHeroMedia(look, me.bikeId, API_URL)}
        photo={bikePhotoOf(me.bikeId)}
        openOrder={openOrder ? orderCard(openOrder) : null}
        onPickBike={openCatalog}
        pickBlockedHint={blockedHint}
        onOpenOrder={openRent}
        onOpenCalendar={openRent}
        onOpenSpecs={() => setSpecsOpen(true)}
      />
      <RentUnitsCard model={model} onOpen={openRent} />
      {model.hasBike && <MoreBike onPick={openCatalog} blockedHint={blockedHint} />}
      <VerifyCard verified={model.verified} hasBike={model.hasBike} />
      <HomeTiles model={model} onBooking={openRent} onBonuses={openBonuses} />
      <RentBarCard model={model} />
      <SpecsSheet me={me} visible={specsOpen} onClose={() => setSpecsOpen(false)} />
    </View>
  );
}

/**
 * bikeSub is empty when the bike is not found among the models; the badge then stands alone,
 * without an empty text before it.
 */
function BikeLine({ model: { bikeSub, verified } }: { model: HomeModel }) {
  return (
    <View style={styles.bikeLine}>
      {bikeSub !== '' && <AppText variant="hint">{bikeSub}</AppText>}
      <StatusBadge tone={verified ? 'accent' : 'gold'}>
        {verified ? ru.home.statusVerified : ru.home.statusUnverified}
      </StatusBadge>
    </View>
  );
}

/**
 * The line wraps, so a long description pushes the badge to the next row instead of squeezing it.
 */
const styles = StyleSheet.create({
  cards: { gap: 12 },
  bikeLine: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
});
