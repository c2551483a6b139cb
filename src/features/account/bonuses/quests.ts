import { plural } from '@tavo/domain/calendar';
import { ru } from '@/i18n';

/** The park has announced no contest yet. */
export const QUESTS: readonly never[] = [];

export const questsNote = (count: number) =>
  count > 0 ? ru.quests.note(count, plural(count, ...ru.quests.words)) : ru.quests.emptyTitle;
