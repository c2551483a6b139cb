/*
 * Adds three starting templates in the order written; the list route shows the newest first, so
 * the last one here comes out on top.
 */
import type { Park } from '../../park';
import { addTemplate } from './records';

const TEMPLATES = {
  'Ждём вас': 'Приезжайте в выбранное время, мастер будет на месте.',
  'Нет детали': 'Нужной детали нет на складе. Напишем, как только она придёт.',
  'Байк готов': 'Ремонт закончен, байк можно забирать до 19:00.',
};

export function seedTemplates(park: Park) {
  for (const [title, text] of Object.entries(TEMPLATES)) addTemplate(park, { title, text });
}
