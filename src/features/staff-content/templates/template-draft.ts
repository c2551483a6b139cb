/*
 * Trims and checks the two texts of a reply template for the form and the cards.
 */
import { ru } from '@/i18n';

export interface TemplateDraft {
  title: string;
  text: string;
}

export const TEMPLATE_TITLE_MAX = 40;

export const trimmedDraft = ({ title, text }: TemplateDraft): TemplateDraft => ({
  title: title.trim(),
  text: text.trim(),
});

/**
 * Returns the first problem as text to show, or null when the draft can be sent. The title is
 * checked before the text.
 */
export function templateProblem(title: string, text: string): string | null {
  if (title.trim() === '') return ru.broadcasts.needTemplateTitle;
  // Spreading counts code points and not UTF-16 units, so an emoji whose `length` is 2 counts as
  // one of the 40.
  if ([...title.trim()].length > TEMPLATE_TITLE_MAX) return ru.broadcasts.templateTitleLong;
  return text.trim() === '' ? ru.broadcasts.needText : null;
}
