import { StyleSheet } from 'react-native';

import {
  AppHeader,
  AppText,
  Card,
  Inset,
  Raised,
  showToast,
  SosButton,
  stripesStyle,
} from '@/ui/kit';
import { OfflinePill } from '@/ui/offline-banner';
import { useTheme } from '@/ui/theme';

import { Row, Sample, Section } from './section';

const press = () => showToast('Нажато');

export function Surfaces() {
  const { surface, stripe } = useTheme();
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
      <Sample name="AppHeader, SosButton muted">
        <AppHeader
          onSos={press}
          sosLabel="Экстренный вызов"
          onBell={press}
          bellLabel="Уведомления"
          hasUnread
          onChat={press}
          chatLabel="Чат с парком"
          chatUnread={false}
        />
        <SosButton muted onPress={press} label="Экстренный вызов недоступен" />
      </Sample>
      <Sample name="OfflineBanner">
        <Card style={styles.stage}>
          <OfflinePill title="Нет связи" detail="данные на 14:05" label="Нет связи" />
        </Card>
      </Sample>
    </Section>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, padding: 20, alignItems: 'center' },
  stage: { height: 80 },
});
