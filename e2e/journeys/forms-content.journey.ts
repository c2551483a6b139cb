/*
 * Gives `sweepForms` the staff forms for publications, built-in stories, the look of the app,
 * social links and prices. Entries begin from one of three screens held in constants, save the
 * social links, and reach a form by steps. Those on built-in stories build up their own state: a
 * story is reworded before it is reset, and hidden before it is brought back. Where a picture is
 * needed, `alwaysPickPicture` stands ahead of the press that asks for a file.
 */
import type { Page } from '@playwright/test';
import { CONTENT_PATHS } from '@tavo/contract/content';
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { LOOK_PATHS } from '@tavo/contract/look';
import {
  checkbox,
  finds,
  first,
  onSmallPhone,
  press,
  radio,
  shows,
  type Step,
  sweepForms,
  toggle,
} from '../support/form-sweep';
import { alwaysPickPicture } from '../support/gallery';
import { button } from '../support/locators';
import { PHONES } from '../support/seeds';

const CONTENT = { as: PHONES.manager, at: '/staff-content' };
const LOOK = { as: PHONES.manager, at: '/staff-look' };
const PRICES = { as: PHONES.manager, at: '/staff-prices' };
/**
 * Either beginning counts as the failure text of a photo upload.
 */
const PHOTO_FAILURE = /^Сервер не принял фото|^Не удалось загрузить/;
/**
 * Names the publication's button in the list. Entries that open its editor press it; the one that
 * deletes from the list starts from it and climbs to its parent, to reach the `Удалить` beside it.
 */
const WINTER = 'История: Как беречь заряд зимой';
/**
 * Matches only the start of the name, so text after the sum does not matter.
 */
const BUILT_IN = /^Приведи друга 1000/;

/**
 * The list has buttons of the same name, so the search is limited to the part of the screen with
 * this label. For `Удалить` it finds the home card's button and not one beside a publication.
 */
const onHomeCard = (name: string) =>
  press((page) => button(page.getByLabel('На главной у клиентов'), name));
/**
 * Picks the story, opens its editor from the home card and types a new title without saving.
 * Resetting goes on from here: it saves, and then has to look for `Зови своих`, since `BUILT_IN`
 * no longer matches the title.
 */
const REWORD: Step[] = [BUILT_IN, onHomeCard('Изменить'), { Заголовок: 'Зови своих' }];
/**
 * A picture counts whether it comes from a `/media/` address or is embedded as JPEG data. Hidden
 * images are left out, so a match means that it can be seen.
 */
const picture = (page: Page) =>
  page.locator('img[src*="/media/"], img[src^="data:image/jpeg"]').filter({ visible: true });

onSmallPhone();

// A `*` in a path takes the place of an id or a price line, so an entry need not know which one
// the park gives. Names that occur more than once on a screen are narrowed with `first` or
// `onHomeCard`.
sweepForms({
  'a new publication': {
    ...CONTENT,
    steps: [
      'Новая публикация',
      press(radio('Акция')),
      alwaysPickPicture,
      'Выберите файл',
      { Заголовок: 'Неделя дешевле', 'Цена была': '4300', 'Цена стала': '3900' },
      press(checkbox('Уведомить клиентов')),
    ],
    send: 'Опубликовать',
    call: `POST ${CONTENT_PATHS.staff}`,
    once: true,
    done: shows('Опубликовано — клиенты увидят'),
  },
  "a publication's photo": {
    ...CONTENT,
    steps: ['Новая публикация', alwaysPickPicture, { Заголовок: 'Неделя дешевле' }],
    send: 'Выберите файл',
    call: `POST ${CONTENT_PATHS.upload}`,
    followUps: 1,
    failure: PHOTO_FAILURE,
    done: finds(picture),
  },
  'an edit of a publication': {
    ...CONTENT,
    steps: [WINTER, { Заголовок: 'Заряд зимой' }],
    send: 'Сохранить',
    call: `PATCH ${CONTENT_PATHS.staffOne('*')}`,
    done: shows('Сохранено — клиенты увидят'),
  },
  'removing a publication in its editor': {
    ...CONTENT,
    steps: [WINTER, { Заголовок: 'Заряд зимой' }, 'Снять с показа'],
    send: 'Снять',
    call: `POST ${CONTENT_PATHS.remove('*')}`,
    again: ['Снять с показа'],
    done: shows('Снято с показа'),
  },
  'removing a publication from the list': {
    ...CONTENT,
    steps: [press((page) => button(button(page, WINTER).locator('..'), 'Удалить'))],
    send: 'Да, удалить',
    call: `POST ${CONTENT_PATHS.remove('*')}`,
    done: shows('Публикация удалена'),
  },
  'removing a publication from the home row': {
    ...CONTENT,
    steps: [onHomeCard('Удалить')],
    send: 'Да, удалить',
    call: `POST ${CONTENT_PATHS.remove('*')}`,
    done: shows('Публикация удалена'),
  },
  'restoring a publication': {
    ...CONTENT,
    steps: ['Сняты', 'Вернуть в показ', press(radio('До даты')), 'пт, 13 мар'],
    send: 'Вернуть в показ',
    call: `POST ${CONTENT_PATHS.restore('*')}`,
    done: shows('Публикация снова в показе'),
  },
  'news of a move': {
    ...CONTENT,
    steps: ['Новость о переезде', { 'Новый адрес': 'улица Фрунзе, 80' }],
    send: 'Сохранить',
    call: `POST ${CONTENT_PATHS.staff}`,
    once: true,
    done: shows('Черновик сохранён'),
  },
  'the photo of a move': {
    ...CONTENT,
    steps: ['Новость о переезде', alwaysPickPicture, { 'Новый адрес': 'улица Фрунзе, 80' }],
    send: 'Выбрать фото',
    call: `POST ${CONTENT_PATHS.relocationUpload}`,
    followUps: 1,
    failure: PHOTO_FAILURE,
    done: finds(picture),
  },

  'rewording a built-in story': {
    ...CONTENT,
    steps: REWORD,
    send: 'Сохранить',
    call: `POST ${LOOK_PATHS.story}`,
    done: shows('Сохранено — клиенты увидят'),
  },
  'resetting a built-in story': {
    ...CONTENT,
    steps: [...REWORD, 'Сохранить', /^Зови своих/, onHomeCard('Изменить')],
    send: 'Вернуть как было',
    call: `POST ${LOOK_PATHS.story}`,
    done: shows('Акция снова как в приложении'),
  },
  'hiding a built-in story': {
    ...CONTENT,
    steps: [BUILT_IN, onHomeCard('Удалить')],
    send: 'Да, удалить',
    call: `POST ${LOOK_PATHS.storyHidden}`,
    done: shows('Акция удалена с главной'),
  },
  'bringing a built-in story back': {
    ...CONTENT,
    steps: [BUILT_IN, onHomeCard('Удалить'), 'Да, удалить'],
    send: 'Вернуть',
    call: `POST ${LOOK_PATHS.storyHidden}`,
    done: shows('Акция снова на главной'),
  },

  'turning 3D on': {
    ...LOOK,
    send: radio('3D включён'),
    call: `POST ${LOOK_PATHS.home}`,
    done: shows('3D включён у всех'),
  },
  'a photo for the home screen': {
    ...LOOK,
    steps: [alwaysPickPicture],
    send: first('Выберите файл'),
    call: `POST ${LOOK_PATHS.homeBike}`,
    done: shows('Фото на главной обновлено'),
  },
  "the upload of a model's photo": {
    ...LOOK,
    steps: [alwaysPickPicture, press(radio('Выбор байка'))],
    send: first('Выберите файл'),
    call: `POST ${CONTENT_PATHS.upload}`,
    followUps: 1,
    failure: PHOTO_FAILURE,
    done: shows('Фото модели сохранены'),
  },
  "hiding a model's built-in photo": {
    ...LOOK,
    steps: [press(radio('Выбор байка'))],
    send: first('Скрыть встроенное фото'),
    call: `POST ${LOOK_PATHS.bike}`,
    done: shows('Встроенное фото скрыто'),
  },
  'the social links': {
    as: PHONES.manager,
    at: '/staff-socials',
    steps: [{ Telegram: 't.me/tavo_city' }],
    send: 'Сохранить',
    call: `POST ${LOOK_PATHS.social}`,
    done: shows('Ссылки на соцсети сохранены'),
  },
  'the prices': {
    ...PRICES,
    steps: [{ 'ZEVOVO U5 45ah, Неделя': '5200' }],
    send: 'Сохранить',
    call: `POST ${FINANCE_PATHS.prices}`,
    done: shows('Цены сохранены'),
  },
  'offering a line of bikes': {
    ...PRICES,
    send: toggle('ZEVOVO U9 52ah'),
    call: `PATCH ${FINANCE_PATHS.priceLine.replace(':line', '*')}`,
    done: shows('клиенты видят модель'),
  },
});
