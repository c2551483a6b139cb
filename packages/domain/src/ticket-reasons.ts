/** What a rider can tick when asking the workshop for service; tickets keep the texts themselves. */
export const ISSUES = [
  'Сдувает колёса',
  'Не работает электроника',
  'Проблемы с приборкой',
  'Не заряжается АКБ',
  'Тормоза',
  'Цепь и привод',
  'Другое',
] as const;
