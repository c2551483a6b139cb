/*
 * Lets one try the kit's sheets and toasts from rows of buttons. One state value names the open
 * sheet, so two can't be asked for at once, and each sheet compares itself with that value. A
 * second flag marks a running request. The danger question and the locked sheet share that flag
 * and the same simulated request, which ends in an error toast.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import {
  AppField,
  AppSheet,
  AppText,
  ConfirmSheet,
  GhostButton,
  InfoTable,
  PanelButton,
  PrimaryButton,
  SheetActions,
  showToast,
  TextButton,
} from '@/ui/kit';

import { Row, Sample, Section } from './section';

/**
 * Null means that no sheet is open.
 */
type Open = 'form' | 'long' | 'confirm' | 'danger' | 'locked' | null;

export function Overlays() {
  const [open, setOpen] = useState<Open>(null);
  const [busy, setBusy] = useState(false);
  const close = () => setOpen(null);
  // Given as onDismissed to the form sheet alone; the other four sheets close without this toast.
  const report = () => showToast('Лист закрыт');

  // Simulates a request that fails: busy goes on at once, and after 3000 ms it goes off and the
  // error toast appears. It never touches `open`, so the sheet isn't closed by the failure and the
  // user can try again or cancel.
  function send(): void {
    setBusy(true);
    setTimeout(() => {
      setBusy(false);
      showToast('Не удалось отправить', 'error');
    }, 3000);
  }

  // All five sheets are rendered all the time and only `visible` switches them. While busy is
  // true, the 'locked' sheet also gets `locked` and its cancel button is disabled, so both ways
  // out depend on the timer in `send` putting the flag back.
  return (
    <Section title="Листы и сообщения">
      <Sample name="AppSheet, ConfirmSheet">
        <Row>
          <PanelButton title="Форма" onPress={() => setOpen('form')} />
          <PanelButton title="Длинный лист" onPress={() => setOpen('long')} />
          <PanelButton title="Вопрос" onPress={() => setOpen('confirm')} />
          <PanelButton title="Опасный вопрос" onPress={() => setOpen('danger')} />
          <PanelButton title="С запросом" onPress={() => setOpen('locked')} />
        </Row>
      </Sample>
      <Sample name="showToast">
        <Row>
          <PanelButton title="Сообщение" onPress={() => showToast('Профиль сохранён')} />
          <PanelButton
            title="Ошибка"
            onPress={() => showToast('Не удалось сохранить. Проверьте интернет', 'error')}
          />
        </Row>
      </Sample>

      <AppSheet
        visible={open === 'form'}
        title="Новый адрес"
        onClose={close}
        onDismissed={report}
        footer={
          <SheetActions>
            <GhostButton title="Отмена" onPress={close} style={{ flex: 1 }} />
            <PrimaryButton title="Сохранить" onPress={close} style={{ flex: 1 }} />
          </SheetActions>
        }
      >
        <AppText variant="hint">Куда привезти байк</AppText>
        <AppField label="Улица и дом" placeholder="Красный проспект, 1" />
        <TextButton title="Другой экран поверх листа" onPress={() => router.push('/settings')} />
      </AppSheet>

      <AppSheet scroll visible={open === 'long'} title="Условия" onClose={close}>
        <InfoTable
          rows={Array.from({ length: 40 }, (_row, index) => ({
            label: `Пункт ${index + 1}`,
            value: 'Да',
          }))}
        />
      </AppSheet>

      <ConfirmSheet
        visible={open === 'confirm'}
        title="Отменить бронь?"
        text="Байк снова станет доступен другим."
        confirmTitle="Отменить"
        cancelTitle="Оставить"
        onConfirm={close}
        onCancel={close}
      />
      <ConfirmSheet
        danger
        visible={open === 'danger'}
        title="Удалить профиль?"
        text="Вернуть его будет нельзя."
        confirmTitle="Удалить"
        busy={busy}
        onConfirm={send}
        onCancel={close}
      />

      <AppSheet visible={open === 'locked'} locked={busy} title="Отправить заявку" onClose={close}>
        <AppText style={{ marginBottom: 18 }}>Пока идёт запрос, лист нельзя закрыть.</AppText>
        <SheetActions>
          <GhostButton title="Позже" onPress={close} disabled={busy} style={{ flex: 1 }} />
          <PrimaryButton title="Отправить" onPress={send} busy={busy} style={{ flex: 1 }} />
        </SheetActions>
      </AppSheet>
    </Section>
  );
}
