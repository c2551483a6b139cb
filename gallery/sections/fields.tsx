/*
 * Shows the kit's text field in its states: controlled, with a hint, with a hint and an error,
 * multiline and inside a card. Only the name field keeps its text in React state; the others get
 * no value, so what is typed there never reaches this component.
 */
import { useState } from 'react';

import { AppField, Card } from '@/ui/kit';

import { Sample, Section } from './section';

export function Fields() {
  const [name, setName] = useState('Анна Петрова');
  return (
    <Section title="Поля">
      <Sample name="AppField: подпись, подсказка, ошибка">
        <AppField label="Имя и фамилия" value={name} onChangeText={setName} />
        <AppField label="Почта" placeholder="anna@mail.ru" hint="Сюда придёт чек" />
        <AppField
          label="Телефон"
          defaultValue="+7 913"
          hint="Номер из России"
          error="Введите номер полностью"
        />
        <AppField multiline label="Комментарий" placeholder="Что случилось с байком?" />
      </Sample>
      <Sample name="AppField в карточке">
        <Card>
          <AppField label="Заметка" placeholder="Что нужно помнить" />
        </Card>
      </Sample>
    </Section>
  );
}
