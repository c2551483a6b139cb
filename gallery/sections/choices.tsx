/*
 * Shows the kit's controls for choosing: segments, toggles, chips, picks and check rows. Every
 * control takes its value from state held here, and several samples share one state on purpose of
 * display, so a press in one also moves another. Nothing outlives the mounted section.
 */
import { useState } from 'react';

import { CheckRow, Chip, PanelPick, Segmented, Toggle } from '@/ui/kit';

import { Row, Sample, Section } from './section';

/**
 * `sub` is a second line of text for a segment; the other option lists do without it.
 */
const terms = [
  { key: 'week', label: 'Неделя', sub: '4 800 ₽' },
  { key: 'fortnight', label: 'Две недели', sub: '8 900 ₽' },
  { key: 'month', label: 'Месяц', sub: '16 000 ₽' },
];
const lists = [
  { key: 'new', label: 'Новые' },
  { key: 'work', label: 'В работе' },
  { key: 'done', label: 'Закрытые' },
  { key: 'all', label: 'Все' },
];

/**
 * The label doubles as the key, so labels must be unique, and the starting value of `unit` must
 * repeat one of them letter for letter.
 */
const units = ['Все', 'Свободны', 'В аренде', 'В мастерской', 'Отменены'].map((label) => ({
  key: label,
  label,
}));

export function Choices() {
  const [unit, setUnit] = useState('В мастерской');
  const [term, setTerm] = useState('fortnight');
  // Two controls write this, but only the first shows it. The one with the unknown value stays on
  // 'waiting', which no option has, so a press there moves the selection in the first.
  const [list, setList] = useState('new');
  // The first two toggles mirror each other: one shows `on`, the other its opposite, and pressing
  // either flips both.
  const [on, setOn] = useState(true);
  // Chips and picks share this. '45 Ач' is disabled among the picks but not among the chips, so
  // choosing it there shows a pick that is both selected and disabled.
  const [battery, setBattery] = useState('20 Ач');
  // The second check row shows the opposite and stores the opposite: ticking it passes true, which
  // saves false and clears the first row.
  const [agreed, setAgreed] = useState(true);
  return (
    <Section title="Выбор">
      <Sample name="Segmented: длинной подписи — ячейка шире и шрифт мельче">
        <Segmented options={lists} value={list} onChange={setList} />
        <Segmented options={units} value={unit} onChange={setUnit} />
        <Segmented options={terms} value={term} onChange={setTerm} />
      </Sample>
      <Sample name="Segmented с неизвестным значением">
        <Segmented options={lists} value="waiting" onChange={setList} />
      </Sample>
      <Sample name="Toggle">
        <Row>
          <Toggle value={on} onChange={setOn} accessibilityLabel="Уведомления" />
          <Toggle value={!on} onChange={() => setOn(!on)} accessibilityLabel="Тишина" />
          <Toggle disabled value onChange={setOn} accessibilityLabel="Недоступен, включён" />
          <Toggle
            disabled
            value={false}
            onChange={setOn}
            accessibilityLabel="Недоступен, выключен"
          />
        </Row>
      </Sample>
      <Sample name="Chip">
        <Row>
          {['20 Ач', '30 Ач', '45 Ач'].map((label) => (
            <Chip
              key={label}
              label={label}
              selected={label === battery}
              onPress={() => setBattery(label)}
            />
          ))}
        </Row>
      </Sample>
      <Sample name="PanelPick, последняя недоступна">
        <Row>
          {['20 Ач', '30 Ач', '45 Ач'].map((label) => (
            <PanelPick
              key={label}
              label={label}
              selected={label === battery}
              onPress={() => setBattery(label)}
              disabled={label === '45 Ач'}
              style={{ flex: 1 }}
            />
          ))}
        </Row>
      </Sample>
      <Sample name="CheckRow">
        <CheckRow
          label="Согласен на обработку персональных данных и принимаю условия проката электробайков"
          checked={agreed}
          onChange={setAgreed}
        />
        <CheckRow
          label="Хочу узнавать об акциях"
          checked={!agreed}
          onChange={(value) => setAgreed(!value)}
        />
      </Sample>
    </Section>
  );
}
