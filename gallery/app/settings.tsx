/*
 * A sample settings form: header, group title, two fields and a save action that only shows a
 * toast. Nothing is stored.
 */
import { useState } from 'react';

import { AppField, AppScreen, showToast } from '@/ui/kit';
import {
  SettingsActions,
  SettingsGroup,
  SettingsHeader,
} from '@/features/staff/panel/settings-shell';

export default function SettingsScreen() {
  // Held in state because the save action depends on it: the action is disabled while the name is
  // the empty string, as at the start.
  const [name, setName] = useState('');
  return (
    <AppScreen>
      <SettingsHeader title="Шаблоны" hint="Готовые ответы для чата с райдерами" />
      <SettingsGroup>Новый шаблон</SettingsGroup>
      <AppField label="Название" value={name} onChangeText={setName} />
      <AppField multiline label="Текст" />
      <SettingsActions
        primary="Сохранить"
        onPrimary={() => showToast('Шаблон сохранён')}
        disabled={name === ''}
      />
    </AppScreen>
  );
}
