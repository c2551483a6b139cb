/*
 * Shows the kit's buttons in their variants and states, so that they can be compared side by side.
 * Enabled samples share one handler that raises a toast, which proves the press got through.
 * Ghost, panel and danger buttons go through one helper, since they are shown in the same three
 * states; the others are laid out by hand because their sets of states or options differ.
 */
import { StyleSheet } from 'react-native';
import { Path, Svg } from 'react-native-svg';

import {
  DangerButton,
  GhostButton,
  IconButton,
  OutlineButton,
  PanelButton,
  PrimaryButton,
  SheetButton,
  showToast,
  TextButton,
} from '@/ui/kit';
import { useTheme } from '@/ui/theme/theme';
import { brand } from '@/ui/theme/tokens';

import { Row, Sample, Section } from './section';

/**
 * Disabled and busy samples are given no handler at all, so a toast can only come from an enabled
 * one.
 */
const press = () => showToast('Нажато');

export function Buttons() {
  return (
    <Section title="Кнопки">
      <Sample name="PrimaryButton">
        <PrimaryButton title="Забронировать" onPress={press} />
        <Row>
          <PrimaryButton title="Недоступна" disabled style={styles.half} />
          <PrimaryButton title="Отправляем" busy style={styles.half} />
        </Row>
      </Sample>
      <Sample name="PrimaryButton large">
        <PrimaryButton large title="Войти" onPress={press} />
        <Row>
          <PrimaryButton large title="Недоступна" disabled style={styles.half} />
          <PrimaryButton large title="Входим…" busy style={styles.half} />
        </Row>
      </Sample>
      <Sample name="OutlineButton">
        <Row>
          <OutlineButton title="По звонку" onPress={press} style={styles.half} />
          <OutlineButton title="Недоступна" disabled style={styles.half} />
        </Row>
      </Sample>
      <Trio name="GhostButton" Button={GhostButton} title="Отмена" />
      <Trio name="PanelButton" Button={PanelButton} title="Обновить" />
      <Trio name="DangerButton" Button={DangerButton} title="Удалить" />
      <Sample name="SheetButton">
        <Row>
          <SheetButton title="Понятно" onPress={press} style={styles.half} />
          <SheetButton title="Недоступна" disabled style={styles.half} />
        </Row>
      </Sample>
      <Sample name="TextButton: accent, danger, muted, disabled">
        <Row>
          <TextButton title="Подробнее" onPress={press} />
          <TextButton title="Выйти" tone="danger" onPress={press} />
          <TextButton title="Закрыть" tone="muted" onPress={press} />
          <TextButton title="Позже" disabled />
        </Row>
        <Row>
          <TextButton small title="Подробнее" onPress={press} />
          <TextButton small title="Выйти" tone="danger" onPress={press} />
          <TextButton small title="Закрыть" tone="muted" onPress={press} />
        </Row>
      </Sample>
      <Sample name="IconButton: dim, accent, surface, без нажатия">
        <Row>
          <IconButton accessibilityLabel="Добавить" onPress={press}>
            <Plus />
          </IconButton>
          <IconButton tone="accent" accessibilityLabel="Добавить" onPress={press}>
            <Plus onAccent />
          </IconButton>
          <IconButton tone="surface" size={46} accessibilityLabel="Добавить" onPress={press}>
            <Plus />
          </IconButton>
          <IconButton size={56}>
            <Plus />
          </IconButton>
        </Row>
      </Sample>
    </Section>
  );
}

interface TrioProps {
  name: string;
  title: string;
  /**
   * Typed by `GhostButton`, so any component passed here must accept the same props; `PanelButton`
   * and `DangerButton` do.
   */
  Button: typeof GhostButton;
}

/**
 * Draws the enabled button on a line of its own, then the disabled and busy ones sharing a row,
 * all with the same title so that only the state differs.
 */
function Trio({ name, title, Button }: TrioProps) {
  return (
    <Sample name={name}>
      <Button title={title} onPress={press} />
      <Row>
        <Button title={title} disabled style={styles.half} />
        <Button title={title} busy style={styles.half} />
      </Row>
    </Sample>
  );
}

/**
 * The icon carries no text, so the pressable samples around it pass an `accessibilityLabel`. Set
 * `onAccent` when it lies on the accent tone: the stroke then takes the brand's colour for that
 * background instead of the theme's text colour.
 */
function Plus({ onAccent = false }: { onAccent?: boolean }) {
  const { text } = useTheme();
  // The 24-unit view box is drawn at 18, so lengths shrink by a quarter: the stroke of 2.2 comes
  // out at 1.65.
  return (
    <Svg width={18} height={18} viewBox="0 0 24 24">
      <Path
        d="M12 5v14M5 12h14"
        stroke={onAccent ? brand.onAccent : text}
        strokeWidth={2.2}
        strokeLinecap="round"
      />
    </Svg>
  );
}

/**
 * With `flex: 1` on both buttons of a row, they split its width evenly, whatever the length of
 * their titles.
 */
const styles = StyleSheet.create({ half: { flex: 1 } });
