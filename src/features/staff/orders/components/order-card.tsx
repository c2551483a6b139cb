/*
 * Draws one order on the staff desk: the rider's name with a status badge, contact links, age,
 * detail rows, comments and the buttons its status allows. Wording, tones and the choice of
 * buttons come from the order-card-views helpers, so the card itself holds no rules about statuses
 * beyond showing a cancel reason. Presses go to the shared OrderActions object, which either acts
 * at once or opens a sheet drawn elsewhere.
 */
import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { StyleSheet, View } from 'react-native';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { DangerButton, GhostButton, PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { BadgedTitle } from '@/ui/display/badged-title';
import { Card } from '@/ui/display/cards';
import { InfoTable, StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { SteadyCard } from '@/ui/screens/steady-card';
import { themedStyles } from '@/ui/theme/theme';
import { openClientCard } from '../../panel/open-client-card';
import { useCan } from '../../panel/panel';
import { PhoneButton } from '../../panel/phone-button';
import { orderAgoLine, orderButtons, orderRows, orderTone, riderName } from '../order-card-views';
import type { OrderActions } from '../use-order-actions';

interface OrderCardProps {
  order: StaffOrder;
  actions: OrderActions;
}

const texts = ru.staffOrderCard;

export function OrderCard({ order, actions }: OrderCardProps) {
  const styles = useStyles();
  // An empty comment is treated like a missing one and draws no bubble. The cancel reason needs
  // both a text and the cancelled status, so a reason on an order in another status stays hidden.
  const { rider, status, comment, cancelReason } = order;
  const name = riderName(order);
  // A status that has no entry in the texts appears as its raw value, so the badge is not left
  // blank.
  const badge = (
    <StatusBadge tone={orderTone(status)}>{texts.status[status] ?? status}</StatusBadge>
  );

  return (
    <SteadyCard name={name} offer={status}>
      <Card style={styles.card}>
        <View style={styles.head}>
          <BadgedTitle variant="cardTitle" title={name} badge={badge} />
          {rider && <RiderLinks phone={rider.phone} riderId={order.riderId} />}
          <OrderAge order={order} />
        </View>
        <InfoTable rows={orderRows(order)} />
        <AppText variant="hint">{ru.prices5.depositNote}</AppText>
        {comment ? (
          <View style={styles.comment}>
            <AppText>«{comment}»</AppText>
          </View>
        ) : null}
        {status === 'cancelled' && cancelReason ? (
          <AppText>{texts.cancelReason(cancelReason)}</AppText>
        ) : null}
        <OrderButtons order={order} actions={actions} />
      </Card>
    </SteadyCard>
  );
}

/**
 * The phone button is there for anyone who sees the card, while the link to the rider's card also
 * needs the viewRiders permission.
 */
function RiderLinks({ phone, riderId }: { phone: string; riderId: string }) {
  const styles = useStyles();
  const seesCards = useCan('viewRiders');
  return (
    <View style={[styles.line, styles.links]}>
      <PhoneButton phone={phone} />
      {seesCards && <TextButton title={texts.card} onPress={() => openClientCard(riderId)} />}
    </View>
  );
}

/** The desk stays open for hours. */
function OrderAge({ order }: { order: StaffOrder }) {
  // The clock is read here and not in OrderCard, so the passing minute redraws this one line and
  // leaves the table and buttons alone.
  return <AppText variant="hint">{orderAgoLine(order, useNow(MINUTE_MS))}</AppText>;
}

/**
 * Taking an order starts straight from the press, whereas issuing, editing and cancelling first
 * open a sheet that collects the details.
 */
function OrderButtons({ order, actions }: OrderCardProps) {
  const styles = useStyles();
  const { take, issue, edit, cancel } = orderButtons(order.status);
  // Busy is asked per order id, so a request for one order disables the buttons on its own card
  // and not those on its neighbours. All the buttons of the card lock together, which keeps a
  // cancel from starting while a take is under way.
  const disabled = actions.isBusy(order.id);
  return (
    <>
      {take && (
        <PrimaryButton
          title={texts.take}
          disabled={disabled}
          onPress={() => void actions.take(order)}
        />
      )}
      {issue && (
        <PrimaryButton
          title={texts.issued}
          disabled={disabled}
          onPress={() => actions.openIssue(order)}
        />
      )}
      {(edit || cancel) && (
        <View style={styles.line}>
          {edit && (
            <GhostButton
              title={texts.edit}
              disabled={disabled}
              onPress={() => actions.openEdit(order)}
              style={styles.share}
            />
          )}
          {cancel && (
            <DangerButton
              title={texts.cancel}
              disabled={disabled}
              onPress={() => actions.openCancel(order)}
              style={styles.share}
            />
          )}
        </View>
      )}
    </>
  );
}

/**
 * The comment bubble appends 14 as a hexadecimal alpha: 0x14 is 20, and 20 / 255 gives about 8%
 * opacity. This works only while accentInk is a six-digit hex colour; an rgb() string or a short
 * form would make an invalid value. The share style splits the line evenly between edit and
 * cancel, and lets either one fill it when alone.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    card: { gap: 12 },
    head: { gap: 2 },
    line: { flexDirection: 'row', alignItems: 'center', columnGap: 10 },
    links: { flexWrap: 'wrap', justifyContent: 'space-between' },
    share: { flex: 1 },
    comment: { padding: 14, borderRadius: 18, backgroundColor: `${palette.accentInk}14` },
  }),
);
