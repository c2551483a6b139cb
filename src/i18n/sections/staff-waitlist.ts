/** Who waits for which bike model, beside the orders on the staff's orders tab. */
export const staffWaitlist = {
  segment: 'Ожидание моделей',
  loading: 'Загружаем ожидания…',
  loadFailed: 'Не удалось загрузить ожидания.',
  hint: 'Уведомление о наличии получают все ожидающие. Ожидание не резервирует байк.',
  empty: 'Пока никто не ожидает поступления.',

  // A count of people waiting at present, not to be mixed with newIn90Days, which covers a period.
  waitingNow: (count: number) => `Сейчас ожидают: ${count}`,
  // The period is written into the text here and in trendTitle, so the figure passed in must cover
  // 90 days, and both strings change together if the period does.
  newIn90Days: (count: number) => `Новые ожидания за 90 дней: ${count}`,
  expand: 'Клиенты и динамика спроса',
  collapse: 'Скрыть список и динамику',

  trendTitle: 'Новые ожидания по дням · 90 дней',
  trendEmpty: 'Новых ожиданий за этот период нет.',

  waitingSince: (when: string) => `Ожидает с ${when}`,
  openCard: 'Открыть карточку клиента',
  retryClients: 'Повторить загрузку клиентов',
  more: 'Показать ещё',
  loadingMore: 'Загружаем…',
  moreFailed: 'Не удалось загрузить следующую страницу.',
};
