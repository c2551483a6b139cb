/** A new note about a bike, and the record of the work done on it. */
export const noteDraft222 = {
  pointsTitle: 'Пункт (по желанию)',
  textFor: (point: string) => `${point}: что сделать (по желанию)`,
  timerTitle: 'Напомнить (по желанию)',
  didTitle: 'Что сделал',
  didPlaceholder: 'Например: поменял колодки, выпрямил вилку',
  didSave: 'Записать в историю',
  didSaved: 'Записано в историю байка',
  historyTitle: 'История байка',
  historyEmpty: 'Записей пока нет',
};

/** What was done about one note. */
export const noteDone222 = {
  button: 'Что сделано',
  editButton: 'Изменить «что сделано»',
  placeholder: 'Например: выпрямил одну часть вилки, другую заменил',
  save: 'Сохранить',
  clear: 'Стереть',
  saved: 'Записано, ушло в историю байка',
  cleared: 'Текст «что сделано» стёрт',
  shown: (text: string) => `Сделано: ${text}`,
  meta: (when: string) => `записано ${when}`,
  openNotes: 'Пометки байка',
};
