/*
 * Shows cards, raised and inset boxes, list states, a QR code, the header and the offline pill.
 * The handlers passed here all lead to one toast, so a press changes nothing else. The states are
 * written in as props: a failed list or a lost connection can be seen without causing one. The
 * theme is read only for the colours of the striped card.
 */
import { StyleSheet, View } from 'react-native';

import {
  AppHeader,
  AppText,
  Card,
  Inset,
  ListStatus,
  QrCode,
  Raised,
  showToast,
  stripesStyle,
} from '@/ui/kit';
import { QR_PAPER } from '@/ui/display/qr-code';
import { OfflinePill } from '@/ui/screens/offline-banner';
import { useTheme } from '@/ui/theme/theme';

import { Row, Sample, Section } from './section';

/**
 * Shared by the card, the retry of the failed list and the three header buttons.
 */
const press = () => showToast('Нажато');

/**
 * The props that both headers have in common. Each header adds its own unread flags after the
 * spread, and the second one also mutes SOS.
 */
const header = {
  onSos: press,
  sosLabel: 'Экстренный вызов',
  onBell: press,
  bellLabel: 'Уведомления',
  onChat: press,
  chatLabel: 'Чат с парком',
};

export function Surfaces() {
  const { surface, stripe } = useTheme();
  // ListStatus gets three pairs of load and rows: null rows while loading, an empty array when
  // ready, and an empty array with an error. Only the last is given onRetry.
  return (
    <Section title="Поверхности">
      <Sample name="Card, нажимается">
        <Card onPress={press} accessibilityLabel="Заявка">
          <AppText variant="cardTitle">Электробайк U5</AppText>
          <AppText variant="hint">Выдача завтра с 12:00 до 15:00</AppText>
        </Card>
      </Sample>
      <Sample name="Card со stripesStyle">
        <Card style={stripesStyle(surface, stripe)}>
          <AppText>Плановое обслуживание</AppText>
        </Card>
      </Sample>
      <Sample name="Raised, Inset">
        <Row>
          <Raised style={styles.box}>
            <AppText>Raised</AppText>
          </Raised>
          <Inset style={styles.box}>
            <AppText>Inset</AppText>
          </Inset>
        </Row>
      </Sample>
      <Sample name="ListStatus">
        <ListStatus load={{ status: 'loading' }} rows={null} emptyText="Здесь пока пусто" />
        <ListStatus load={{ status: 'ready' }} rows={[]} emptyText="Здесь пока пусто" />
        <ListStatus load={{ status: 'error' }} rows={[]} emptyText="" onRetry={press} />
      </Sample>
      <Sample name="QrCode">
        <View style={styles.paper}>
          <QrCode value="https://example.org/app/?ref=R-1" size={180} accessibilityLabel="QR-код" />
        </View>
      </Sample>
      <Sample name="AppHeader с SosButton">
        <AppHeader {...header} hasUnread chatUnread={false} />
      </Sample>
      <Sample name="OfflineBanner: со временем над шапкой (SOS muted), без времени">
        <View style={styles.screenTop}>
          <AppHeader {...header} sosMuted hasUnread={false} chatUnread />
          <OfflinePill title="Нет связи" detail="данные на 25.12, 14:05" label="Нет связи" />
        </View>
        <View style={styles.screenTop}>
          <OfflinePill title="Нет связи" detail={null} label="Нет связи" />
        </View>
      </Sample>
    </Section>
  );
}

/**
 * In `screenTop` the margin of -16 and the padding of 16 belong together: the box grows by 16 on
 * both sides while its content keeps its place. Change one and the other must follow. In `box`,
 * flex 1 shares the row equally between Raised and Inset.
 */
const styles = StyleSheet.create({
  paper: { alignSelf: 'center', padding: 24, borderRadius: 20, backgroundColor: QR_PAPER },
  box: { flex: 1, padding: 20, alignItems: 'center' },
  // The banner counts its place from the screen's edges.
  screenTop: { minHeight: 48, marginHorizontal: -16, paddingHorizontal: 16 },
});
