/** The park's page name in the examples under the link fields. */
const PARK_HANDLE = 'tavo_park';

/**
 * Two short lines that are completed by the caller, who supplies the model or network name already
 * fit for display.
 */
export const look = {
  // The capacity is printed as JavaScript writes the number, so 17.5 keeps its decimal point and
  // is not given the comma usual in Russian.
  model: (name: string, ah: number) => `${name} · ${ah} А·ч`,
  // Says only that the link is of the wrong kind; socialBad below also shows a sample of the
  // expected form.
  badLink: (network: string) => `Ссылка на ${network} не подходит — нужна страница в самой соцсети`,
};

/** The bike pictures that riders see, the social links, and the forms of a publication. */
export const staffSettings1 = {
  lookTitle: 'Картинки',
  lookWhere: 'Где поменять:',
  sectionHome: 'Центральная картинка',
  sectionPicker: 'Выбор байка',
  homeSectionHint:
    'Центральная картинка — байк в середине главной у клиентов, которые уже взяли аренду.',
  show3dTitle: '3D-модель',
  show3dHint:
    'Выключен — 3D нет нигде и ни у кого: ни на приветствии, ни на главной, ни в выборе байка. Своё фото модели всегда важнее 3D; без него при выключенном 3D — встроенная картинка.',
  show3dOn: '3D включён',
  show3dOff: '3D выключен',
  show3dOnDone: '3D включён у всех',
  show3dOffDone: '3D выключен везде — показываем картинки',
  capOwn: 'своё фото',
  capEmblem: 'эмблема',
  capBuiltIn: 'встроенное',
  capBuiltIn3d: 'встроенное · 3D',
  capCover: 'обложка',
  // The position is printed unchanged, so a zero-based array index has to be raised by one first:
  // index 0 should arrive as 1 to read "фото 1".
  capPhoto: (position: number) => `фото ${position}`,

  homePhotoSet: 'Поставить своё фото',
  homePhotoReplace: 'Заменить фото',
  homePhotoDone: 'Фото на главной обновлено',
  removeOwn: 'Убрать своё фото',
  ownRemoved: 'Своё фото убрано',
  hideBuiltIn: 'Скрыть встроенную картинку',
  builtInHidden: 'Встроенная картинка скрыта',
  restoreBuiltIn: 'Вернуть встроенную',
  builtInBack: 'Встроенная картинка вернулась',

  // Shows both figures without comparing them; with 2 and 5 it reads "Своих фото: 2 из 5". The
  // limit itself is not kept here.
  pickerOwn: (count: number, max: number) => `Своих фото: ${count} из ${max}`,
  pickerNow: 'Сейчас показывается:',
  pickerAdd: 'Добавить фото',
  pickerDone: 'Фото модели сохранены',
  // Takes the limit as an argument, as pickerOwn does. Pass the same value to both, or the counter
  // and the refusal will disagree on one screen.
  pickerMax: (max: number) => `Не больше ${max} фото у модели.`,
  removePhoto: 'Убрать фото',
  pickerRemoved: 'Фото убрано',
  hideBuiltInPicker: 'Скрыть встроенное фото',
  pickerHidden: 'Встроенное фото скрыто',
  pickerRestore: 'Вернуть встроенное',
  pickerBack: 'Встроенное фото вернулось',

  chooseFile: 'Выберите файл',
  uploading: 'Загружаем фото…',
  loading: 'Загружаем…',

  socialTitle: 'Соцсети',
  socialExample: {
    instagram: `instagram.com/${PARK_HANDLE}`,
    telegram: `t.me/${PARK_HANDLE}`,
    vk: `vk.com/${PARK_HANDLE}`,
  },
  // The example is meant to match the network named before it. Samples are split over two tables:
  // three networks in socialExample of this object, and max and tiktok in content208. A lookup
  // covering all five has to use both, and every sample is built from PARK_HANDLE, so changing
  // that constant changes them together.
  socialBad: (network: string, example: string) =>
    `Нужна ссылка на ${network}, например ${example}`,
  socialClear: 'Стереть',
  socialSave: 'Сохранить',
  socialSaved: 'Ссылки на соцсети сохранены',

  offerChanged: 'изменена в панели',
  offerBuiltIn: 'как в приложении',
  offerLocked: 'условия задаёт владелец — не редактируется',
  offerReset: 'Вернуть как было',
  offerResetDone: 'Акция снова как в приложении',
  offerUnknown: 'Такой акции нет или её нельзя править — откройте список заново',

  editStory: 'Изменить историю',
  editPromo: 'Изменить акцию',
  editBanner: 'Изменить баннер',
  photoLabel: 'Фото (обложка и превью)',
  newPhotoLabel: 'Новое фото (если не выбрать — останется прежнее)',
  termLabel: 'Срок показа',
  notify: 'Уведомить клиентов — в ленте и пушем (только тем, кто согласился на акции и новости)',
  removeAsk: 'Снять с показа?',
  // The template adds the quotation marks, so the title should come bare; an empty title would
  // leave an empty pair of marks. The sentence tells staff that removal cannot be undone, so it
  // belongs before the action, together with removeAsk and removeYes.
  removeText: (title: string) =>
    `«${title}» пропадёт у клиентов. Вернуть нельзя — только создать заново.`,
  removeYes: 'Снять',
};

/** Two more networks of the social links, and what can go wrong with a photo. */
export const content208 = {
  socialNames: { max: 'MAX', tiktok: 'TikTok' },
  socialExample: {
    max: `max.ru/${PARK_HANDLE}`,
    tiktok: `tiktok.com/@${PARK_HANDLE}`,
  },
  socialHint:
    'Все пять кнопок всегда есть в профиле клиента в разделе «Мы в соцсетях»: пустое поле — кнопка ответит «Скоро здесь будет наша страница».',
  photoNoAccess: 'Нужен доступ к фото. Разрешите его приложению в настройках телефона',
  photoPickFailed: 'Не удалось открыть галерею. Попробуйте ещё раз',
  photoReadFailed: 'Не удалось прочитать фото. Выберите другое',
  photoTooBig: 'Фото слишком большое даже после сжатия. Выберите другое',
  photoBadFile: 'Сервер не принял файл как фото. Выберите другое (JPEG или PNG)',
  photoNetwork: 'Не удалось загрузить — проверьте интернет и попробуйте ещё раз',
  photoServer: 'Сервер не принял фото. Попробуйте ещё раз чуть позже',
};
